// By which names the pictures and words of each achievement go.
#pragma once

#include <string_view>

namespace game {

// The table below has the same 18 ids in the same order as the list in achievements.cpp, and an
// achievement added there needs a row here to have its looks and title. The fields are views of
// string literals, so a row owns nothing and the table can be constexpr.
struct Award {
    // Spelt as Achievement::name, which Event_Achievement_Earned carries.
    std::string_view id;
    std::string_view suffix;  // of its looks and its title on the board; always begins with "fin_"
    // Not to be worked out from the suffix: the three quick-find rows drop its "fin_", and
    // ho_one_min ends in "1minute" where the suffix has "1minutes". In the other rows both are
    // alike.
    std::string_view icon;    // in the pop-up
};

// clang-format off
inline constexpr Award awards[] = {
    {"not_skip_mg_1",      "fin_3_mg_withoutskip",        "fin_3_mg_withoutskip"},
    {"not_skip_mg_2",      "fin_5_mg_withoutskip",        "fin_5_mg_withoutskip"},
    {"not_skip_mg_3",      "fin_10_mg_withoutskip",       "fin_10_mg_withoutskip"},
    {"not_skip_mg_4",      "fin_all_mg_withoutskip",      "fin_all_mg_withoutskip"},
    {"not_skip_ho_1",      "fin_3_ho_withouthint",        "fin_3_ho_withouthint"},
    {"not_skip_ho_2",      "fin_5_ho_withouthint",        "fin_5_ho_withouthint"},
    {"not_skip_ho_3",      "fin_10_ho_withouthint",       "fin_10_ho_withouthint"},
    {"not_skip_ho_4",      "fin_all_ho_withouthint",      "fin_all_ho_withouthint"},
    {"ho_three_1",         "fin_3ho_3minutes",            "fin_3ho_3minutes"},
    {"ho_three_2",         "fin_5ho_3minutes",            "fin_5ho_3minutes"},
    {"ho_three_3",         "fin_10ho_3minutes",           "fin_10ho_3minutes"},
    {"ho_three_obj_three", "fin_get3object_ho_3seconds",  "get3object_ho_3seconds"},
    {"ho_five_obj_five",   "fin_get3object_ho_5seconds",  "get3object_ho_5seconds"},
    {"ho_ten_obj_ten",     "fin_get3object_ho_10seconds", "get3object_ho_10seconds"},
    {"ho_ten_min",         "fin_1ho_10minutes",           "fin_1ho_10minutes"},
    {"ho_one_min",         "fin_1ho_1minutes",            "fin_1ho_1minute"},
    {"mg_one_min",         "fin_1mg_1minutes",            "fin_1mg_1minutes"},
    {"getsecretroom",      "fin_secretroom",              "fin_secretroom"},
};
// clang-format on

}  // namespace game
