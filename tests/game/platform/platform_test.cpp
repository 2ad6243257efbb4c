/*
 * Tests the platform layer: consent, web addresses and language. Each test has a folder of its
 * own, and on() builds a new Platform over it, so a second call acts like a restart that knows
 * only what the folder kept. The calls and the browser are recorded instead of carried out.
 */
#include "game/platform/platform.hpp"

#include "engine/assets.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using game::Platform;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct PlatformTest : testing::Test {
    const std::filesystem::path folder = fresh_folder();
    Platform on(const char* name, game::Configuration more = {}) const {
        // Set last, so the name given wins over a "platform" entry in the extra settings.
        more["platform"] = name;
        return {engine::assets() / "config.txt", folder, more};
    }
    ~PlatformTest() override { std::filesystem::remove_all(folder); }
};
}  // namespace

TEST_F(PlatformTest, NothingIsSentBeforeConsentAndOnlyADeviceRemembersIt) {
    for (const char* name : {"pc", "android"}) {
        Platform platform = on(name, {{"marketing", "1"}});
        platform.analytics(2);
        platform.placement("unlock_new_location", "hall");
        EXPECT_THAT(platform.calls(), IsEmpty());
        platform.set_consent(true);
        platform.analytics(13, "hall");
        // The analytics from before the consent were held back and now come first; the placement
        // from that time is not sent later.
        EXPECT_THAT(platform.calls(), ElementsAre(Platform::Call{Platform::Analytics, "2"},
                                                  Platform::Call{Platform::Analytics, "13 hall"}));
        // A new Platform over the same folder: the consent is still there on a device and gone
        // elsewhere.
        EXPECT_EQ(on(name).consent(), platform.inDevices());
        platform.set_consent(false);
        EXPECT_FALSE(on(name).consent());
    }
}

TEST_F(PlatformTest, OnlyHttpsAddressesReachTheBrowser) {
    Platform platform = on("pc");
    std::vector<std::string> opened;
    // Notes the address and reports success, so a refusal below can come only from open_address().
    platform.browser = [&](const std::string& address) { return opened.push_back(address), true; };
    // Near misses as well: no host, a space within, and a character before the scheme.
    for (const char* address :
         {"", "empty", "http://example.org", "file:///etc/passwd", "https://", "https://a b", "-https://x"})
        EXPECT_FALSE(platform.open_address(address)) << address;
    EXPECT_TRUE(platform.open_address("https://example.org/guide"));
    EXPECT_THAT(opened, ElementsAre("https://example.org/guide"));
}

// German is taken over on android, Italian falls back to English, and on pc the device's language
// is not used.
TEST_F(PlatformTest, TheLanguageIsTheDevicesWhereTheGameHasIt) {
    EXPECT_EQ(on("android", {{"device.language", "de"}}).ios_lang(), "de");
    EXPECT_EQ(on("android", {{"device.language", "it"}}).ios_lang(), "en");
    EXPECT_EQ(on("pc", {{"device.language", "de"}}).ios_lang(), "en");
}
