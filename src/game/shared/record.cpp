/*
 * Turns a profile into JSON text and back, and refuses numbers outside their limits. Each record
 * type has an each_field list that hands a visitor the JSON name, the member pointer and, for
 * numbers, the upper limit. to_json and from_json run their own visitor over that list, and the
 * JSON library calls them again for nested records, so write and read only start the chain at
 * ProfileRecord. Reading throws on a bad value, and read turns the exception into an empty result.
 */
#include "game/shared/record.hpp"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <stdexcept>

namespace game {

namespace {

using Json = nlohmann::json;
constexpr std::size_t most_text = 4 << 20;  // a finished story takes about a twentieth
constexpr double many = 1e9;

// Each field is named once, a number with the most it can be; writing and reading both go by these lists.
void each_field(const ProgressEntry&, auto field) {
    // The record argument only selects the overload. The fields go out as member pointers, so one
    // list serves a const record when writing and a mutable one when reading. A number listed
    // without a limit gets 0 as its most: it would be saved as 0, and a larger value would be
    // refused.
    field("done", &ProgressEntry::done);
    field("start", &ProgressEntry::start);
    field("found", &ProgressEntry::found);
    field("unmark", &ProgressEntry::unmark);
    field("time_passing", &ProgressEntry::time_passing, many);
    field("skiptimer", &ProgressEntry::skiptimer, 1);
    field("skip_clk", &ProgressEntry::skip_clk);
    field("hint_clk", &ProgressEntry::hint_clk);
    field("state", &ProgressEntry::state);
}

void each_field(const ProgressCommon&, auto field) {
    field("gamestart", &ProgressCommon::gamestart);
    field("gamewin", &ProgressCommon::gamewin);
    field("chapter", &ProgressCommon::chapter);
    field("currentroom", &ProgressCommon::currentroom);
    field("task_current", &ProgressCommon::task_current);
    field("hinttimer", &ProgressCommon::hinttimer, 1);
    field("power", &ProgressCommon::power, many);
    field("diary_note", &ProgressCommon::diary_note);
    field("diary_new", &ProgressCommon::diary_new);
}

void each_field(const Progress&, auto field) {
    field("common", &Progress::common);
    field("events", &Progress::events);
}

void each_field(const GameModeCustom&, auto field) {
    field("skip", &GameModeCustom::skip);
    field("hint", &GameModeCustom::hint);
    field("cursor", &GameModeCustom::cursor);
    field("plus_inv", &GameModeCustom::plus_inv);
    field("sparkle_area", &GameModeCustom::sparkle_area);
    field("sparkle_ho", &GameModeCustom::sparkle_ho);
    field("tutorial", &GameModeCustom::tutorial);
    field("tasks", &GameModeCustom::tasks);
    field("text", &GameModeCustom::text);
    field("hint_value", &GameModeCustom::hint_value, many);
    field("skip_value", &GameModeCustom::skip_value, many);
}

void each_field(const AchievementRecord&, auto field) {
    field("count", &AchievementRecord::count, many);
    field("custom", &AchievementRecord::custom, many);
    field("done", &AchievementRecord::done);
    field("show", &AchievementRecord::show);
}

void each_field(const SecretRecord&, auto field) {
    field("game", &SecretRecord::game);
    field("best_time", &SecretRecord::best_time, many);
    field("curr_time", &SecretRecord::curr_time, many);
    field("curren_task", &SecretRecord::curren_task);
    field("curren_object", &SecretRecord::curren_object);
    field("achiev", &SecretRecord::achiev);
    field("lost", &SecretRecord::lost);
    field("found", &SecretRecord::found);
}

void each_field(const ProfileRecord&, auto field) {
    field("project_name", &ProfileRecord::project_name);
    field("project_version", &ProfileRecord::project_version);
    // Custom is 3, the last GameMode, so a save that holds 4 is refused.
    field("gamemode", &ProfileRecord::gamemode, Custom);
    field("gamemode_custom", &ProfileRecord::gamemode_custom);
    field("inventory_autohide", &ProfileRecord::inventory_autohide);
    field("currentprogress", &ProfileRecord::currentprogress);
    field("progress", &ProfileRecord::progress);
    field("bbt", &ProfileRecord::bbt, many);
    field("wrongapply", &ProfileRecord::wrongapply, many);
    field("collectibles", &ProfileRecord::collectibles);
    field("collectibles2", &ProfileRecord::collectibles2);
    field("morph", &ProfileRecord::morph);
    field("secret", &ProfileRecord::secret);
    field("bonusunlock", &ProfileRecord::bonusunlock);
    field("secretunlock", &ProfileRecord::secretunlock);
    field("strategy_guide_page", &ProfileRecord::strategy_guide_page, many);
    field("investigation", &ProfileRecord::investigation, many);
    field("achievements", &ProfileRecord::achievements);
}

template <class T> constexpr bool is_number = std::is_same_v<T, int> || std::is_same_v<T, double>;

// A value of the wrong JSON type becomes -1 and fails the same range test as a negative one. For
// an int field even 3.0 is wrong, since the library holds it as a floating number.
template <class Number> void read_number(const Json& json, Number& number, double most) {
    const bool right = std::is_same_v<Number, int> ? json.is_number_integer() : json.is_number();
    const double value = right ? json.get<double>() : -1;
    if (!(value >= 0 && value <= most)) throw std::out_of_range("number");
    number = static_cast<Number>(value);
}

bool known(const std::string& progress) {
    return std::find(progress_types.begin(), progress_types.end(), progress) != progress_types.end();
}

}  // namespace

// The JSON library finds these two by their names, also for the values of a map.
template <class Record>
requires requires(const Record& record) {
    each_field(record, [](auto...) {});
}
// The constraint keeps this to types that have an each_field list; strings, sets and maps stay
// with the library's own conversions.
void to_json(Json& json, const Record& record) {
    // Shows what a field starts as. hint_value starts at 60, so a 0 in it must be written: left
    // out, it would come back as 60. An event's done starts false and can be dropped when false.
    static const Record first;
    json = Json::object();
    each_field(record, [&]<class Field>(const char* name, Field Record::*field, double most = 0) {
        // A copy, so clamping changes the text but not the live record: a skiptimer of 1.0000001
        // is saved as 1.
        Field value = record.*field;
        // A rounding error must not make a save that is refused later. Not a number becomes 0.
        if constexpr (is_number<Field>) value = value > 0 ? std::min(value, static_cast<Field>(most)) : 0;
        // Most fields of most events are empty. Only what also starts empty can be left out for good.
        if (value != Field{} || first.*field != Field{}) json[name] = value;
    });
}

template <class Record>
requires requires(const Record& record) {
    each_field(record, [](auto...) {});
}
void from_json(const Json& json, Record& record) {
    if (!json.is_object()) throw std::invalid_argument("record");
    each_field(record, [&]<class Field>(const char* name, Field Record::*field, double most = 0) {
        const auto found = json.find(name);
        // A missing field keeps what the record already holds, which is its starting value when
        // the library makes a new record for get. This is what lets to_json leave empty fields
        // out.
        if (found == json.end()) return;
        if constexpr (is_number<Field>) read_number(*found, record.*field, most);
        else if constexpr (std::is_same_v<Field, decltype(ProfileRecord::bbt)>)
            for (const auto& [caption, variant] : found->get_ref<const Json::object_t&>())
                read_number(variant, (record.*field)[caption], most);
        else found->get_to(record.*field);
    });
}

std::string write(const ProfileRecord& record) {
    // Bytes that are not valid UTF-8 are replaced; with the library's default handler they would
    // throw and there would be no text to save.
    return Json(record).dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::optional<ProfileRecord> read(const std::string& text) try {
    if (text.size() > most_text) return {};
    auto record = Json::parse(text).get<ProfileRecord>();
    // Must come before the count: once unknown names are gone, four entries can only be the four
    // known types. Those four and a strange one are accepted without the strange one; three known
    // ones are refused.
    std::erase_if(record.progress, [](const auto& progress) { return !known(progress.first); });
    if (record.progress.size() != progress_types.size() || !known(record.currentprogress)) return {};
    return record;
} catch (const std::exception&) {
    return {};
}

}  // namespace game
