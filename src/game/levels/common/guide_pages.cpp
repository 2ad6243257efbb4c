#include "game/levels/common/guide_pages.hpp"

#include "game/levels/common/chapter.hpp"
#include "game/levels/common/story/names.hpp"

#include <algorithm>
#include <cctype>
#include <utility>

namespace game {

namespace {
constexpr std::size_t steps_on_a_page = 7;

struct Deed {
    std::string event;
    std::string room, place;  // the place is the room itself, a zone, a scene, a mini-game or an item that opens
    std::string words;
};

class Author {
public:
    Author(GuideDocument& guide, const story::Chapter& chapter, int number, const engine::Texts& texts)
        : guide_(guide), chapter_(chapter), number_(number), texts_(texts) {}

    void write(const std::filesystem::path& file) {
        if (std::error_code none; std::filesystem::exists(file, none)) engine::read_table(file, given_);
        for (const story::Room* room : chapter_.rooms)
            for (const story::Zone& zone : room->zones) note_deeds(*room, zone);
        for (const story::Venue* venue : chapter_.venues) note_deed(*venue);

        std::string section = name_of(chapter_.start_room);
        std::vector<Deed> steps;
        for (const story::Walk& walk : chapter_.walkthrough()) {
            if (walk.event == chapter_.goal) break;
            if (const std::string room = room_reached_by(walk.event); !room.empty()) {
                add_section(section, std::exchange(steps, {}));
                section = given(walk.event.text, name_of(room));
            } else if (const auto deed = deeds_.find(walk.event.text); deed != deeds_.end()) {
                steps.push_back(deed->second);
            }
        }
        add_section(section, steps);
        add_section(say("collectibles"), collectibles_);
    }

private:
    std::string given(const std::string& key, const std::string& otherwise = {}) const {
        const auto found = given_.find(key);
        return found == given_.end() ? otherwise : found->second;
    }
    std::string say(const std::string& what, const std::string& first = {}, const std::string& second = {}) const {
        return texts_.find("str_guide_" + what, std::array{first, second});
    }
    std::string name_of(std::string_view place) const {
        const std::string id = "pop_" + story::short_name(place);
        for (const std::string& known : {chapter_.progress == "ext" ? id + "_ce" : id, id})
            if (texts_.has(known)) return texts_.find(known);
        return story::short_name(place);
    }
    std::string item_name(std::string_view item) const {
        std::string name = name_of("deploy_" + std::string(item));
        for (char& c : name) c = static_cast<char>(std::toupper(static_cast<unsigned char>(c)));
        return name;
    }
    std::string room_reached_by(std::string_view event) const {
        for (const story::Room* room : chapter_.rooms)
            if (event == "opn_" + story::short_name(room->name)) return room->name.text;
        return {};
    }

    void note_deeds(const story::Room& room, const story::Zone& zone) {
        const auto deed = [&](const std::string& event, const std::string& plain) {
            return Deed{event, room.name.text, zone.name.text, given(event, plain)};
        };
        const auto note = [&](const std::string& event, const std::string& plain) {
            deeds_[event] = deed(event, plain);
        };
        for (const story::Click& row : zone.clicks) note(row.event.text, row.waits_for.always() ? say("click") : "-");
        for (const story::PickUp& row : zone.pick_ups) note(row.event.text, say("take", item_name(piece_or(row))));
        if (zone.search.event)
            note(zone.search.event.text, say("search") + " " + say("prize", item_name(item_of(zone.search))));
        for (const story::Use& row : zone.uses) note(row.event.text, say("use", item_name(story::item_of(row))));
        if (zone.puzzle.name) note("win_" + std::string(zone.puzzle.name.text), say("puzzle"));
        for (const story::Collectible& row : zone.collectibles) {
            const std::string_view event = row.event;
            const char* kind = event.starts_with("get_collect2_")        ? "piece"
                               : event.starts_with("get_collect_morph_") ? "morph"
                                                                         : "vase";
            collectibles_.push_back(deed(row.event.text, say(kind)));
        }
    }

    std::string piece_or(const story::PickUp& row) const {
        for (const story::PieceItem& whole : chapter_.pieces)
            for (const story::Name event : whole.events)
                if (event == row.event) return whole.item.text;
        return story::item_of(row);
    }

    void note_deed(const story::Venue& venue) {
        std::string plain = say(GetObjectPrefix(venue.name) == "ho" ? "search" : "puzzle");
        if (venue.gives) plain += " " + say("prize", item_name(venue.gives));
        const std::string event = story::win_of(venue);
        deeds_[event] = {event, venue.room.text, venue.name.text, given(event, plain)};
        if (venue.taken_by)
            deeds_[venue.taken_by.text] = {venue.taken_by.text, venue.room.text, venue.name.text,
                                           given(venue.taken_by.text, "-")};
    }

    // A step says where it is done as far as that differs from the step before.
    std::string with_place(const Deed& step, const Deed* before) const {
        if (before && before->place == step.place) return step.words;
        std::string place = name_of(step.place);
        if (story::is_item(step.place)) place = say("in_the_bar", place);
        else if (step.place != step.room && (!before || before->room != step.room))
            place = say("in_the_room", name_of(step.room), place);
        return say("step", place, step.words);
    }

    GuideDocument::Image picture_of(const Deed& step) const {
        return {"place:untouched/" + step.place, name_of(step.place)};
    }

    void add_section(const std::string& name, std::vector<Deed> steps) {
        std::erase_if(steps, [](const Deed& step) { return step.words == "-"; });
        if (steps.empty()) return;
        guide_.toc.push_back(say("header", say("chapter_" + std::to_string(number_)), name));
        auto& pages = guide_.chapters.emplace_back(GuideDocument::Chapter{guide_.toc.back()}).pages;
        const std::size_t count = (steps.size() + steps_on_a_page - 1) / steps_on_a_page;
        for (std::size_t i = 0; i < count; ++i) {  // evenly, so that the last one is not left with a single step
            const std::span some(steps.data() + i * steps.size() / count,
                                 steps.data() + (i + 1) * steps.size() / count);
            GuideDocument::Page& page = pages.emplace_back();
            const Deed* before = nullptr;
            for (const Deed& step : some) {
                const bool answered = given_.contains(step.event + ".answer");
                page.add_item(with_place(step, std::exchange(before, &step)) +
                              (answered ? " " + say("answer_follows") : ""));
                page.add_image(picture_of(step));
            }
            for (const Deed& step : some) add_answer(pages, step);
        }
    }

    void add_answer(std::vector<GuideDocument::Page>& pages, const Deed& step) const {
        std::string text = given(step.event + ".answer");
        if (text.empty()) return;
        GuideDocument::Image image = picture_of(step);
        image.src = given(step.event + ".picture", image.src);
        pages.push_back({std::move(text), {image}});
    }

    GuideDocument& guide_;
    const story::Chapter& chapter_;
    const int number_;
    const engine::Texts& texts_;
    engine::Table given_;
    std::map<std::string, Deed, std::less<>> deeds_;
    std::vector<Deed> collectibles_;
};
}  // namespace

void add_guide_pages(GuideDocument& guide, const story::Chapter& chapter, int number, const engine::Texts& texts,
                     const std::filesystem::path& assets) {
    Author(guide, chapter, number, texts).write(assets / "levels" / chapter.name.text / "guide.txt");
}

}  // namespace game
