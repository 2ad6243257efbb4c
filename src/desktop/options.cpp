/*
 * Turns the words of the command line into Options, beginning with defaults that later words
 * replace. `exit_code` carries the outcome: 0 after help or version, 2 after a mistake, and
 * otherwise its default, with which `main` goes on. What hangs on several options together is
 * checked after the loop, once all words are read.
 */
#include "desktop/options.hpp"
#include "engine/assets.hpp"

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <set>

namespace desktop {

namespace {
constexpr const char* help =
    "adventure - a hidden-object adventure\n"
    "  --profiles DIR      where the players' games are kept\n"
    "  --assets DIR        where texts, pictures and sounds lie\n"
    "  --size WxH          size of the window, such as 1366x768\n"
    "  --screenshot FILE   saves a picture of the window as PNG and ends\n"
    "  --after SECONDS     how long to wait for that (1)\n"
    "  --developer         tells what happens, and takes the developers' keys (Alt+F1 shows the console);\n"
    "                      with --set bot.start=1 a bot plays the first chapter, and tells how that went\n"
    "  --platform NAME     behaves as on pc, mac, ios or android; on android, Escape is the back key\n"
    "  --set KEY=VALUE     overrides a line of config.txt among the assets\n"
    "  --version           the game's version\n"
    "  -h, --help          this text\n"
    "F11 or Alt+Enter switches to the full screen and back.\n";

std::filesystem::path usual_profiles() {
    const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
    // An empty XDG_DATA_HOME counts as unset. Without HOME the games go below the current
    // directory.
    if (data && *data) return std::filesystem::path(data) / "adventure";
    return std::filesystem::path(home ? home : ".") / ".local/share/adventure";
}
}  // namespace

Options read_options(int count, char** words) {
    Options options;
    options.assets = engine::assets();
    options.profiles = usual_profiles();
    // Tells the mistake on stderr and hands back the options with exit code 2, so that callers can
    // return it in one step.
    const auto wrong = [&](const std::string& what) {
        std::fprintf(stderr, "%s\nTry --help.\n", what.c_str());
        options.exit_code = 2;
        return options;
    };
    bool version = false;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--help" || word == "-h") {
            std::fputs(help, stdout);
            options.exit_code = 0;
            return options;
        }
        if (word == "--version") {
            // Only noted here, since the version is read from the assets and --assets may still
            // follow.
            version = true;
            continue;
        }
        if (word == "--developer") {
            options.developer = true;
            continue;
        }
        // From here on each option takes a value. A new one has to be named here and also get a
        // branch below: what no branch knows ends up in the last, which reads seconds.
        if (word != "--profiles" && word != "--assets" && word != "--size" && word != "--screenshot" &&
            word != "--after" && word != "--platform" && word != "--set")
            return wrong("There is no option \"" + word + "\".");
        if (++i == count) return wrong(word + " needs a value.");
        const char* value = words[i];
        // Takes a character left over after the number. "1366x768" fills two fields, but
        // "1366x768p" fills three and is refused.
        char rest = 0;
        if (word == "--profiles") options.profiles = value;
        else if (word == "--assets") options.assets = value;
        else if (word == "--screenshot") options.screenshot = value;
        else if (word == "--platform") options.configuration["platform"] = value;
        else if (word == "--set") {
            // The first equals sign divides: "a=b=c" sets a to "b=c". An empty value is allowed,
            // an empty key is not.
            const char* equals = std::strchr(value, '=');
            if (!equals || equals == value) return wrong("--set needs KEY=VALUE, not \"" + std::string(value) + "\".");
            options.configuration[std::string(value, equals)] = equals + 1;
        } else if (word == "--size") {
            if (std::sscanf(value, "%dx%d%c", &options.width, &options.height, &rest) != 2 || options.width < 320 ||
                options.height < 240 || options.width > 16384 || options.height > 16384)
                return wrong("\"" + std::string(value) + "\" is no window size. It should look like 1366x768.");
        } else if (std::sscanf(value, "%lf%c", &options.after, &rest) != 1 || !(options.after >= 0)) {
            // The test is "not at least 0" because "nan", which sscanf also reads, fails every
            // comparison and would slip past "less than 0".
            return wrong("\"" + std::string(value) + "\" is no number of seconds.");
        }
    }
    // Checked here, the name is held to the same list whether it came by --platform or by --set
    // platform=NAME; the later of the two counts.
    if (const auto name = options.configuration.find("platform"); name != options.configuration.end())
        if (!std::set<std::string>{"pc", "mac", "ios", "android"}.contains(name->second))
            return wrong("There is no platform \"" + name->second + "\"; known are pc, mac, ios and android.");
    // The player would see nothing but a blank window.
    if (const auto needed = options.assets / "config.txt"; !std::filesystem::exists(needed))
        return wrong("The game's pictures and words are missing: there is no " + needed.string() + ".");
    if (version) {
        // The check above has made sure that config.txt is there. The overrides from --set are not
        // handed over.
        std::puts(("adventure " + game::Platform(options.assets / "config.txt", {}, {}).value("version")).c_str());
        options.exit_code = 0;
    }
    return options;
}

}  // namespace desktop
