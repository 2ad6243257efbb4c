// The words in which a room's story is written: one row per event, read at a glance.
//
// Whatever a row's event, its zone or its gate already say is not repeated. In "zz_stand", "use_cork" takes
// "inv_cork" on "obj_stand_use_cork" to the sound "aud_use_cork", and "get_knob2" takes "spr_stand_knob2" as
// "inv_knob2"; a field is there for the rows that differ. Subscribers, hints, bindings, the places that a dropped
// item tries, sparkles and the first state of every object follow from the rows.
//
// All types are literal, so that a table is `constexpr`: it compiles at once, and the compiler refuses a list that
// would dangle.
#pragma once

#include "game/shared/scene/flags.hpp"

#include <array>
#include <concepts>
#include <initializer_list>
#include <memory>
#include <stdexcept>
#include <string_view>

namespace game {
class Level;
class StoryRoom;
class Challenge;
class Puzzle;
struct Owner;
}  // namespace game

namespace game::story {

template <class T> using List = std::initializer_list<T>;

struct Name {
    const char* text = "";
    constexpr Name() = default;
    constexpr Name(const char* t) : text(t) {}
    constexpr operator std::string_view() const { return text; }
    constexpr explicit operator bool() const { return *text; }
    // Of names and texts alike; were either converted first, two names would compare in two ways.
    constexpr bool operator==(const std::convertible_to<std::string_view> auto& other) const {
        return std::string_view(text) == std::string_view(other);
    }
};

// ---- Conditions are tested at the moment when a change runs, so the order of play never matters.

// Puts a name into the first free place. In a table of rows, one too many does not compile.
template <std::size_t places> constexpr void append(std::array<Name, places>& names, Name name) {
    if (!name) return;
    for (Name& place : names)
        if (!place) return void(place = name);
    throw std::length_error("a condition has too many events");
}

struct Condition {
    std::array<Name, 6> all{};   // done events, and collectibles that were taken
    std::array<Name, 4> none{};  // events that are not done
    Name started = {};
    constexpr bool always() const { return !all[0] && !none[0] && !started; }
    constexpr Condition but_not(Name event) const { return with({.none = {event}}); }
    constexpr Condition with(Condition other) const {
        Condition both = *this;
        for (Name event : other.all) append(both.all, event);
        for (Name event : other.none) append(both.none, event);
        if (started && other.started) throw std::length_error("a condition has two started events");
        if (other.started) both.started = other.started;
        return both;
    }
};
constexpr Condition done(auto... events) { return {.all = {Name(events)...}}; }
constexpr Condition not_done(auto... events) { return {.none = {Name(events)...}}; }
constexpr Condition started(Name event) { return {.started = event}; }

// ---- Changes last. They are made in play and again after a load.

struct Change {
    enum Kind : unsigned char {
        Erase,
        Raise,
        Lower,
        Replace,
        Frame,
        Picture,
        Place,
        Light,
        Loop,
        Shade,
        Attach,
        Tilt,
        Depth
    } kind = Erase;
    unsigned flags = 0;
    std::array<Name, 8> objects{};
    int frame = 0;
    float x = 0, y = 0;
    Name picture = {};  // or clip, or parent
    Condition only = {};
    constexpr Change when(Condition c) const {
        Change copy = *this;
        copy.only = only.with(c);
        return copy;
    }
};
constexpr int last = 99999;  // a frame past the end: the finished state

constexpr Change erase(auto... objects) { return {.kind = Change::Erase, .objects = {Name(objects)...}}; }
constexpr Change raise(unsigned flags, auto... objects) {
    return {.kind = Change::Raise, .flags = flags, .objects = {Name(objects)...}};
}
constexpr Change lower(unsigned flags, auto... objects) {
    return {.kind = Change::Lower, .flags = flags, .objects = {Name(objects)...}};
}
// The first gives way to the others: `replace(Opaque, "anm_hh_box", "anm_use_key")`.
constexpr Change replace(unsigned flags, Name gone, auto... instead) {
    return {.kind = Change::Replace, .flags = flags, .objects = {gone, Name(instead)...}};
}
constexpr Change frame(int frame, auto... objects) {
    return {.kind = Change::Frame, .objects = {Name(objects)...}, .frame = frame};
}
constexpr Change place(Name object, float x, float y) {
    return {.kind = Change::Place, .objects = {object}, .x = x, .y = y};
}
constexpr Change attach(Name object, Name parent) {
    return {.kind = Change::Attach, .objects = {object}, .picture = parent};
}
constexpr Change tilt(Name object, float angle) { return {.kind = Change::Tilt, .objects = {object}, .x = angle}; }
constexpr Change depth(Name object, float z) { return {.kind = Change::Depth, .objects = {object}, .x = z}; }
constexpr Change picture(Name object, Name p) { return {.kind = Change::Picture, .objects = {object}, .picture = p}; }
constexpr Change loop(Name object, Name clip = {}) {
    return {.kind = Change::Loop, .objects = {object}, .picture = clip};
}
constexpr Change shade(Name object, float brightness) {
    return {.kind = Change::Shade, .objects = {object}, .x = brightness};
}  // 0 is black
constexpr Change light(Name gate) {
    return {.kind = Change::Light, .objects = {gate}};
}  // the blinking light of a way that has opened

// ---- Steps take time, or happen once on the way. They are never replayed.

struct Key {
    float time = 0, x = 0, y = 0;
};

struct Step {
    enum Kind : unsigned char {
        Clip,
        Video,
        Film,
        Talk,
        Fade,
        Move,
        MoveBy,
        Grow,
        Turn,
        Emerge,
        Wait,
        Fly,  // the next step waits for these
        Do,
        Sound,
        Voice,
        Ambience,
        Silence,
        OnlyAmbience,
        Score,
        Music,
        Theme,
        NoMusic,
        Caption,  // these are over at once
        Take,
        Play,
        PassOver,
        Lock,
        Unlock,
        Rate,
        CloseZone,
        LeaveZone,
        OpenZone,
        GoTo,
        NextChapter,
        Announce,
        KeyTask,
        Tutorial,
        Call
    } kind = Do;
    Name object = {}, clip = {};
    std::array<Key, 4> keys{};
    int key_count = 0;
    int curve = 0;  // of all its keys: 1 starts slowly, 2 ends slowly, 3 does both
    float seconds = 0;
    Change change = {};
    void (*call)(StoryRoom&) = nullptr;
    Condition only = {};
    float beside = -1;  // starts that long after the step before it, which does not wait for it

    constexpr Step when(Condition c) const {
        Step copy = *this;
        copy.only = only.with(c);
        return copy;
    }
    constexpr Step eased(int how = 3) const {
        Step copy = *this;
        copy.curve = how;
        return copy;
    }
    // Any step, also one that is over at once: `take("get_cork").with_it(3.2f)` comes 3.2 s after its neighbour's
    // start. It goes with that neighbour, also when that is left out.
    constexpr Step with_it(float after = 0) const {
        Step copy = *this;
        copy.beside = after;
        return copy;
    }
};

constexpr Step clip(Name object, Name clip) { return {.kind = Step::Clip, .object = object, .clip = clip}; }
constexpr Step video(Name object) { return {.kind = Step::Video, .object = object}; }
constexpr Step film(Name object) {
    return {.kind = Step::Film, .object = object};
}  // over the whole screen; can be skipped
// A conversation of so many phrases, "str_<room>_<speaker>_1" and on. The speaker's figure in the room gives way to the
// close-up "dlg_<room>_<speaker>" (in the scene file, `off visible`); the event of that name is done at its end.
constexpr Step talk(Name speaker, int phrases, Name figure = {}) {
    return {.kind = Step::Talk, .object = figure, .clip = speaker, .key_count = phrases};
}
constexpr Step fade(Name object, float from, float to, float seconds, float after = 0) {
    return {.kind = Step::Fade,
            .object = object,
            .keys = {Key{0, from}, Key{after, from}, Key{after + seconds, to}},
            .key_count = 3};
}
constexpr Step blink(Name object) {  // gives way to a reaction, then is back
    return {.kind = Step::Fade,
            .object = object,
            .keys = {Key{0, 1}, Key{.2f, 0}, Key{.6f, 0}, Key{.8f, 1}},
            .key_count = 4};
}
constexpr Step move(Name object, float x, float y, float to_x, float to_y, float seconds) {
    return {.kind = Step::Move, .object = object, .keys = {Key{0, x, y}, Key{seconds, to_x, to_y}}, .key_count = 2};
}
constexpr Step slide(Name object, float by_x, float by_y, float seconds) {  // from where it stands
    return {.kind = Step::MoveBy, .object = object, .keys = {Key{}, Key{seconds, by_x, by_y}}, .key_count = 2};
}
constexpr Step shake(Name object, float by_x = 2, float by_y = -4, float seconds = .4f) {
    return {.kind = Step::MoveBy,
            .object = object,
            .keys = {Key{}, Key{seconds / 2, by_x, by_y}, Key{seconds}},
            .key_count = 3};
}
constexpr Step grow(Name object, float from, float to, float seconds) {
    return {.kind = Step::Grow, .object = object, .keys = {Key{0, from, from}, Key{seconds, to, to}}, .key_count = 2};
}
// Comes near, stays so, and is back at the end. The times count from the start.
constexpr Step zoom(Name object, float scale, float near, float until, float back) {
    return {.kind = Step::Grow,
            .object = object,
            .keys = {Key{0, 1, 1}, Key{near, scale, scale}, Key{until, scale, scale}, Key{back, 1, 1}},
            .key_count = 4,
            .curve = 3};
}
constexpr Step emerge(Name object, Name out_of, float seconds) {  // grows from the other's place to its own
    return {.kind = Step::Emerge, .object = object, .clip = out_of, .seconds = seconds};
}
constexpr Step turn(Name object, float from, float to, float seconds) {  // radians, counter-clockwise
    return {.kind = Step::Turn, .object = object, .keys = {Key{0, from}, Key{seconds, to}}, .key_count = 2};
}
constexpr Step wait(float seconds) { return {.kind = Step::Wait, .seconds = seconds}; }
constexpr Step fly(Name object) { return {.kind = Step::Fly, .object = object}; }  // appears in its place

constexpr Step now(Change change) { return {.kind = Step::Do, .change = change}; }
constexpr Step sound(Name path) { return {.kind = Step::Sound, .object = path}; }
constexpr Step voice(Name path) { return {.kind = Step::Voice, .object = path}; }
constexpr Step ambience(Name path, float fade = 0) { return {.kind = Step::Ambience, .object = path, .seconds = fade}; }
// Of an ambience, or of a track that plays by turns.
constexpr Step silence(Name path, float fade = .2f) { return {.kind = Step::Silence, .object = path, .seconds = fade}; }
constexpr Step only_ambience(Name path) { return {.kind = Step::OnlyAmbience, .object = path}; }  // the others fade
// Ends all music, and what comes by turns; then this track plays again and again, if there is one.
constexpr Step score(Name path = {}, float fade = 0) { return {.kind = Step::Score, .object = path, .seconds = fade}; }
constexpr Step music(Name path = {}, float seconds = 0) {
    return {.kind = Step::Music, .object = path, .seconds = seconds};
}  // then what comes by turns
constexpr Step theme(Name path, float seconds = 0) {
    return {.kind = Step::Theme, .object = path, .seconds = seconds};
}  // again and again
constexpr Step no_music() { return {.kind = Step::NoMusic}; }
constexpr Step caption(Name text) { return {.kind = Step::Caption, .object = text}; }
constexpr Step take(Name event) { return {.kind = Step::Take, .object = event}; }  // runs another row's pick-up
constexpr Step play(Name event) {
    return {.kind = Step::Play, .object = event};
}  // another row's click or scene; in `then`, when nothing else plays
// The story has overtaken a scene that nobody watched: it counts as seen, and leaves things as its end does.
constexpr Step pass_over(Name event) { return {.kind = Step::PassOver, .object = event}; }
constexpr Step lock() { return {.kind = Step::Lock}; }  // on the way into a trap, which frees the input again
constexpr Step unlock() { return {.kind = Step::Unlock}; }
constexpr Step rate() { return {.kind = Step::Rate}; }  // the platform may ask how the player likes the game
constexpr Step close_zone() { return {.kind = Step::CloseZone}; }
constexpr Step leave_zone() {
    return {.kind = Step::LeaveZone};
}  // waits until it has flown out; the input stays locked
constexpr Step open_zone(Name zone) { return {.kind = Step::OpenZone, .object = zone}; }
constexpr Step go(Name room) { return {.kind = Step::GoTo, .object = room}; }
constexpr Step next_chapter() { return {.kind = Step::NextChapter}; }
constexpr Step announce(Name puzzle) { return {.kind = Step::Announce, .object = puzzle}; }
constexpr Step key_task(Name task) { return {.kind = Step::KeyTask, .object = task}; }  // the next goal of the story
constexpr Step tutorial(Name page) { return {.kind = Step::Tutorial, .object = page}; }
constexpr Step call(void (*own)(StoryRoom&)) { return {.kind = Step::Call, .call = own}; }  // true oddities

// ---- The rows

struct PickUp {
    Name event;
    Name object = {}, item = {};  // what is pressed, what it becomes
    List<Change> changes = {};    // in the room, besides the sparkle that goes with it
    List<Step> play = {};         // something happens as it is lifted, and only then it counts as taken
    List<Change> end = {};
    List<Step> then = {};
};

// What is lacking first, said instead of the place's own remark until that event.
struct Lack {
    Name until, caption;
};

// Pressing a place with empty hands: a remark and a small reaction. Uses that answer alike share one of these.
struct Feedback {
    List<Name> places = {};  // in a use: further places that are no use's own
    Name caption = {}, sound = {};
    List<Step> play = {};
    Condition needs = {};  // without it there is only the remark
    bool quiet = false;    // no sound, and the player goes on meanwhile
    Name item = {};        // answers this item dropped there, not a press: a near miss
    List<Lack> lacks = {};
};

struct Use {
    Name event;
    Name item = {}, place = {};
    Condition needs = {};  // for the place and for the zone's gate alike
    bool keeps_item = false;
    Name sound = {};
    List<Change> begin = {};
    List<Step> play = {};
    List<Change> end = {};
    List<Step> then = {};  // input is free again
    Feedback without = {};
};

// Something that is pressed and changes for good, or a scene that is watched.
struct Click {
    Name event = {};  // none: can be played again and again
    Name place = {};
    Condition waits_for = {};  // nobody presses it: plays once this has happened and the player is there
    Condition needs = {};      // before that, a press is only answered with `too_early`
    Name too_early = {};
    bool for_fun = false;       // no hint leads to it
    bool seen_at_once = false;  // its event is done as it begins
    Name sound = {};
    bool locks = true;       // else the player goes on meanwhile
    bool again = false;      // one that waits plays at every arrival, also when it has been seen
    bool on_return = false;  // one that waits lets the first visit pass
    List<Change> begin = {};
    List<Step> play = {};
    List<Change> end = {};
    List<Step> then = {};
};

struct Collectible {
    Name event;
    List<Change> changes = {};
};

// A small picture that opens into a big one. A row that takes the press of the big one for itself keeps it.
struct Note {
    Name small, big = {}, sound = {};
};

// The last of these leaves nothing to do here.
struct LastOf {
    List<Name> events = {};
    bool closes_zone = true, erases_gate = true;
};

// Uses that finish one mechanism between them, in any order: whoever comes last adds this to its own row.
struct Together {
    List<Name> events = {};
    List<Change> begin = {};
    List<Step> play = {};
    List<Change> end = {};
    List<Step> then = {};
};

struct PuzzleRow {
    Name name = {};               // "symbol" is won with "win_symbol"
    Condition uncovered_by = {};  // takes no press before; needless where the zone holds nothing else
    std::unique_ptr<Puzzle> (*make)(Level&, const Owner&) = nullptr;
    Name board = {};
    List<Step> play = {};  // how the board goes when it is solved
    List<Change> end = {};
    List<Step> then = {};
};

// A few things are looked for in a zone, while a tag counts them. It shows "spr_<zone>_panel"; the prize is
// "spr_<zone>_win". Where the scene has "anm_photos_xray1", that plays when "spr_photos_xray1" is found.
struct SmallSearch {
    Name event = {};  // "get_canepart"
    Name item = {};
    List<Name> pieces = {};
    Name whole = {};      // what they make up: it comes once they are all found, and is the last find
    Name from_afar = {};  // what the room shows of the pieces, followed by "_" and their number
    List<Change> changes = {};
    List<Step> then = {};
};

struct At {
    float x = 0, y = 0;
    constexpr explicit operator bool() const { return x != 0 || y != 0; }
};

struct Zone {
    Name name;  // the room's own name: what lies in the room itself
    Name gate = {};
    Name inside = {};  // another zone, when the gate lies there
    Name look = {};    // of the frame: "over_frame", "under_frame" or "not_frame"
    At from = {}, to = {}, button = {};
    List<Click> clicks = {};
    List<PickUp> pick_ups = {};
    SmallSearch search = {};
    List<Use> uses = {};
    List<Together> together = {};
    List<Feedback> feedback = {};
    List<Collectible> collectibles = {};
    List<Note> notes = {};
    LastOf last_of = {};
    PuzzleRow puzzle = {};
    // The room's own zone has none of these:
    List<Step> opening = {}, closing = {};  // each time
};

// A room; or an item that opens, whose close-up "deploy_inv_postcard" is a place of its own behind "inv_postcard". The
// last of its events puts it away and takes the item out of the bar.
struct Room {
    Name name;
    Name ambience = {};         // "level1/env/aud_<room>_env" when not given
    bool silent_start = false;  // no caption at the first visit
    bool trap = false;          // nobody leaves it before the chapter's end, not even by the map
    bool no_way_back = false;   // once it is reached, the chapter's rooms before it are closed for good
    bool plus_lit = false;      // of an item that needs no part: its "+" invites from the start
    bool plus_dark = false;     // it never does
    List<Name> ways = {};       // gates that are open from the start
    List<Name> decor = {};      // moves for beauty only; stands still in the fast mode
    List<Zone> zones = {};
    List<Step> entering = {};  // each time, before it is seen
    List<Step> first_visit = {};
    List<Step> opening = {}, closing = {};                              // each time
    std::unique_ptr<StoryRoom> (*make)(Level&, const Room&) = nullptr;  // rooms with code of their own
};

// A hidden-object scene ("ho_sparoom") or a mini-game ("mg_light") that is a place of its own, behind a gate of a room.
// It is won with "win_sparoom"; then its prize flies from "spr_sparoom_win" into the bar, and the gate goes.
struct Venue {
    Name name;
    Name room;              // where its gate lies, and where its exit leads
    Name leads_to = {};     // another room than that, after the win
    Name gives = {};        // an item
    Name taken_by = {};     // the prize has to be picked up after the win: "get_key" takes "spr_<name>_key"
    List<Change> end = {};  // in the room, besides the gate that goes
    // The chapter ends here. The gate stays, and this scene follows the win; or the next visit, when it was cut short.
    Click finale = {};
    std::unique_ptr<Challenge> (*make)(Level&, const Owner&) = nullptr;
};

// An item gathered piece by piece: shows what is there, and can be used when all is.
struct PieceItem {
    Name item;
    List<Name> events;  // in the order of the pieces
    Name marks;         // "inv_hotelsymbol_" is followed by the piece's number
    Name counter;
    Name pictures;          // what flies into the bar, followed by the number
    Name flies_as = {};     // one picture for all pieces on their way there
    List<Name> files = {};  // real pictures that each piece flies as, once they are there
    Name whole = {};        // takes the place of the pieces at the end
};

// A step of the way through a chapter. The order decides what a hint serves and what a load replays first.
struct Walk {
    Name event;
    Name room = {};  // where the map marks it
    std::array<Name, 5> needs{};
};

}  // namespace game::story
