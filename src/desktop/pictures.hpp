// All pictures that are shown, made once at the size they are shown in, ahead of time and by helpers.
//
// What an object's picture may say:
//   🔑  🔑🗝️ (a group)  🔒 🔓 (states)     of the font, aged; "fresh:🔑" keeps its colours
//   shape:NAME key=value            a painted one (paint/shapes.hpp)
//   shape:jane pose=sits face=glad   somebody (paint/people/portraits.cpp); without a pose, the portrait
//   spr_window_cane                 a name: a file of that name, else its word in assets/pictures.txt
//   assets/levels/x/cane.png        that file, which must be there; without ".png" it is a name like any other
//   place:rm_hall                   a room, zone or scene of any level, or a film's still; it fills the object
//   place:untouched/rm_hall         the same as the player first finds it, whatever has happened since
//   A | B | none                    states of any kind, first to last
//   imprint:A  dark:A  ghost:A      its hollow; a dark figure with a rim of light; pale and see-through
//   carved:A  drawn:A  shadow:A     an ornament cut into what it lies on, in its colour; one in lines of the `light`'s
//                                   colour; its shadow alone
//   photo:A  framed:A               an old photograph of it; a painting of it in a gilt frame
//   note:ID  print:ID  news:ID      the words of a text by hand; printed; as a newspaper, headline first
//   sign:ID  plate:ID               painted on a board; cut into brass. " / " breaks the line, and
//                                   "note:=4 7 1" gives the words themselves
#pragma once

#include "desktop/layers.hpp"
#include "desktop/letters.hpp"
#include "desktop/paint/emoji.hpp"
#include "desktop/paint/vocabulary.hpp"
#include "engine/texts.hpp"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <list>
#include <mutex>
#include <string>
#include <thread>
#include <unordered_map>

namespace desktop {

class Pictures {
public:
    // Throws when the picture font is missing.
    Pictures(std::filesystem::path assets, const engine::Texts&);
    ~Pictures();

    struct Size {
        int w = 0, h = 0;  // window pixels, without the shadow's margin
        int shadow = 0;    // 0 casts none; else 1 to 8 for the eighth of a turn by which the thing is turned
        engine::Pose pose = {};
        float zoom = 1;  // of the place that it is seen in, where that is a small still
        bool operator==(const Size&) const = default;
    };
    struct Variant {
        Size size;
        Picture picture;
        long asked = 0;  // the frame in which it was last wanted
        bool ordered = false;
        long planned = 0;  // the last plan that it was a part of
    };
    // One picture in all its sizes. Named "shape:...", "effect:...", "file:...", "tag:...", "@..." or by its emoji.
    // The helpers read all but its variants while they draw it, so nothing else of it ever changes.
    struct State {
        std::string name, read_from;  // what it is, and the picture that first said so
        bool fill = false, effect = false, place = false, backdrop = false, casts_shadow = false;
        std::vector<Variant> variants;
        std::atomic_flag checked = {};
    };
    State& state(const std::string& name) { return state(name, name); }
    // What an object's picture means: its several states, first to last. They stay where they are.
    const std::vector<State*>& states(const std::string& picture);
    // Reports what cannot be shown: an unknown shape or word, a colour that is none, what the font lacks. This takes
    // too long for a frame, so the helper who first draws it does it.
    void check(State&);
    bool knows(const std::string& picture) const { return meanings_.contains(picture); }  // the first time takes longer

    // The state at that size, or else the best there is until it is made; none while there is nothing yet.
    // A size that is only `passing`, within a movement, gets no picture of its own while another will do.
    Picture find(State&, Size, bool passing);
    // Has it made when nothing urgent is waiting, and keeps it, as far as there is room in the present plan.
    void prepare(State&, Size);
    void new_plan();  // what was to be prepared and has not been begun is no longer wanted
    // Draws one at once, without keeping it; from any thread.
    Pixels draw(const std::string& state, Size, float scale);

    // Waits until what was missed is there, but not for longer than that. False when nothing was missing.
    bool wait(double seconds);
    void next_frame();
    bool busy();  // with anything, urgent or not

    // The number of window pixels in a design pixel. What was ordered for another one is no longer wanted.
    void set_scale(float);
    const std::filesystem::path& assets() const { return assets_; }
    float scale() const { return scale_; }

private:
    enum Need { Sketch, Thing, Backdrop, Later };  // in the order in which they are served
    struct Job {
        State* state;
        Size size;
        float scale;
        Need need;
        bool again;  // it was ordered before
    };
    struct Made {
        State* state;
        Size size;
        Picture picture;
    };

    State& state(const std::string& name, const std::string& read_from);
    std::vector<std::string> read(const std::string& picture) const;
    Pixels plain(const std::string& state, int w, int h, float scale);
    std::string fault_of(const std::string& state);
    void order(State&, Variant&, Need);
    void pass_on_orders();
    void work(std::stop_token, bool urgent_only);
    void take_over();
    void forget_old();

    std::filesystem::path assets_;
    Letters letters_;  // of its own, so that no frame waits for a helper who writes a note
    const engine::Texts& texts_;
    Vocabulary vocabulary_;
    Emoji emoji_;
    std::unordered_map<std::string, std::vector<State*>> meanings_;
    std::unordered_map<std::string, State> states_;
    float scale_ = 1;
    long frame_ = 1, plan_ = 1;
    std::size_t bytes_ = 0, planned_ = 0;
    std::vector<Job> orders_;

    std::mutex lock_;  // for all below
    std::condition_variable_any wake_, made_one_;
    std::deque<Job> jobs_;
    std::list<Job> begun_;
    std::vector<Made> made_;
    std::vector<Picture> forgotten_;  // giving their memory back takes too long for a frame
    int urgent_ = 0;                  // wanted at once and not made yet
    std::vector<std::jthread> helpers_;
};

}  // namespace desktop
