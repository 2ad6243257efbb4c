/*
 * Answers the game's questions from a table of configured values and notes its requests in a
 * bounded list of calls. Analytics events depend on the consent: without it they wait in a second
 * list, until set_consent passes them on to ask or drops them. On a device the consent is a file,
 * and the constructor takes its presence for a yes.
 */
#include "game/platform/platform.hpp"

#include "engine/report.hpp"
#include "engine/texts.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fstream>
#include <utility>

namespace game {

namespace {
constexpr std::size_t most_calls = 2000;
constexpr std::string_view lang_array[] = {"en", "ja", "ru", "de", "fr"};
}  // namespace

Platform::Platform(const std::filesystem::path& configuration, std::filesystem::path folder,
                   const Configuration& overrides)
    : consent_file_(std::move(folder) / "consent") {
    std::error_code missing;
    if (std::filesystem::exists(configuration, missing)) engine::read_table(configuration, values_);
    for (const auto& [key, value] : overrides) values_[key] = value;
    // emplace leaves an existing key alone, so "pc" stands only where neither the file nor the
    // overrides name a platform. It has to precede inDevices(), which reads it.
    values_.emplace("platform", "pc");
    consent_ = inDevices() && std::filesystem::is_regular_file(consent_file_, missing);
}

std::string Platform::value(std::string_view key) const {
    const auto found = values_.find(key);
    return found == values_.end() ? "" : found->second;
}

double Platform::number(std::string_view key, double otherwise) const {
    const std::string text = value(key);
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be a finite number: "12px" ends too early, and "inf" is parsed but
    // refused.
    if (error == std::errc{} && end == text.data() + text.size() && std::isfinite(number)) return number;
    if (!text.empty())
        engine::report("the configuration's \"" + std::string(key) + "\" should be a number, not \"" + text + "\"");
    return otherwise;
}

std::string Platform::ios_lang() const {
    const std::string language = value("device.language");
    return inDevices() && std::ranges::count(lang_array, language) ? language : "en";
}

void Platform::ask(Request request, std::string what) {
    // At 2000 calls the oldest 1000 go at once, and the rest keep their order.
    if (calls_.size() == most_calls) calls_.erase(calls_.begin(), calls_.begin() + most_calls / 2);
    calls_.push_back({request, std::move(what)});
}

void Platform::analytics(int event, const std::string& value) {
    const std::string words = std::to_string(event) + (value.empty() ? "" : " " + value);
    if (consent_) ask(Analytics, words);
    else if (held_events_.size() < most_calls) held_events_.push_back(words);
}

void Platform::placement(const std::string& name, const std::string& parameter) {
    if (consent_ && value("marketing") == "1") ask(Placement, name + (parameter.empty() ? "" : " " + parameter));
}

bool Platform::open_address(const std::string& address) {
    constexpr std::string_view scheme = "https://";
    // A byte beyond ASCII fails whether char is signed or not: it is either negative or above 127.
    const bool plain = std::ranges::all_of(address, [](char c) { return c > ' ' && c < 127; });
    if (!address.starts_with(scheme) || address.size() == scheme.size() || !plain) return false;
    ask(Browser, address);
    return browser && browser(address);
}

void Platform::set_consent(bool given) {
    consent_ = given;
    if (!given) std::erase_if(calls_, [](const Call& call) { return call.request == Analytics; });
    // The list is emptied either way; the events are sent in their order or dropped.
    for (std::string& event : std::exchange(held_events_, {}))
        if (given) ask(Analytics, std::move(event));
    if (!inDevices()) return;
    std::error_code unkept;  // then the question comes again, which does no harm
    if (!given) return void(std::filesystem::remove(consent_file_, unkept));
    std::filesystem::create_directories(consent_file_.parent_path(), unkept);
    std::ofstream(consent_file_) << "given\n";
}

}  // namespace game
