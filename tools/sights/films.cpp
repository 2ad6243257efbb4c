// The stills of every film with their captions: "vid_top_outro_2_3" is its third. All of a chapter's: --all FOLDER
// vid_top
#include "game/levels/common/talks.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// One row makes as many sights as it has stills, spread evenly over its seconds. Keep seconds /
// stills above about 1.7, or the wait for the first still, worked out below, is no longer
// positive.
const struct {
    const char* video;
    const char* event;  // of its chapter
    int stills;
    double seconds;
} films[] = {
    {"vid_hotelroom_intro", "get_postcard", 5, 20},
    {"vid_strangeroom_opn", "get_postcard", 3, 12},
    {"vid_separatesell_outro", "get_postcard", 4, 16},
    {"vid_releasefrompressurechamber_intro_2", "dlg_adjacentward_doctor_1", 3, 14},
    {"vid_adjacentward_2", "dlg_adjacentward_doctor_1", 3, 11},
    {"vid_top_outro_2", "dlg_adjacentward_doctor_1", 10, 22},
    {"vid_adjacentward2_intro_3", "see_outro_3", 4, 16},
    {"vid_creepycarousel_see_1", "see_outro_3", 4, 16},
    {"vid_creepycarousel_outro_3", "see_outro_3", 12, 30},
    {"vid_porch_intro_4", "win_spirit", 4, 16},
    {"vid_depths_ghost", "win_spirit", 3, 12},
    {"vid_spirit_outro_lvl4", "win_spirit", 8, 20},
};

// The bool exists for its initialiser, which adds the sights while the program starts.
const bool listed = [] {
    // The rows are taken by reference, since the sights keep a reference to their row; the table
    // is static, so it outlives them.
    for (const auto& film : films)
        for (int still = 1; still <= film.stills; ++still)
            sights().push_back({film.video + ("_" + std::to_string(still)), [&film, still](const Stage& stage) {
                                    stage.play({}, film.event);
                                    stage.level().service<game::Talks>().PlayDialogVideo({film.video, [](bool) {}});
                                    // Aims a little past the middle of the still's share and takes
                                    // off one second. For the third of "vid_top_outro_2" that is
                                    // 2.6 * 22 / 10 - 1 = 4.72 seconds.
                                    stage.pass((still - .4) * film.seconds / film.stills - 1);
                                }});
    return true;
}();
}  // namespace

}  // namespace tools
