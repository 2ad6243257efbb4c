/*
 * Puts the names of the stored profiles into a text for the player, and wipes the profiles, the
 * consent and the account's values before the menu starts afresh.
 */
#include "game/dialogs/personal_data.hpp"

#include "game/shared/app.hpp"

namespace game {

std::string personal_data(const App& app) {
    std::string names;
    for (const std::string& name : app.profiles.names()) names += (names.empty() ? "" : ", ") + name;
    const std::string params[] = {names, app.folders.profiles.string()};
    return app.engine.texts.find(names.empty() ? "str_personal_data_none" : "str_personal_data", params);
}

bool delete_personal_data(App& app) {
    // Comes first: if it fails, consent and account values stay untouched.
    if (!app.profiles.remove_all()) return false;
    app.platform.set_consent(false);
    for (const char* key : {"account.mail", "account.birthday", "account.sex"}) app.platform.set(key, "");
    app.ProfileInit();
    app.Start("menu");  // not a switch, which would save the record once more
    return true;
}

}  // namespace game
