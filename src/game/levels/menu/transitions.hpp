// Where the extras were when a replay began, so that they open there again. It is kept with the replays' progress.
#pragma once

#include <string>

namespace game {

struct ProfileRecord;

struct Transitions {
    std::string current;  // "ho" or "mg": the page on which they open; "" for none
    int ho = 1, mg = 1;   // the entries that were started last

    int& entry() { return current == "mg" ? mg : ho; }

    static Transitions of(ProfileRecord&);  // fresh ones when what is kept makes no sense
    void keep(ProfileRecord&) const;
};

}  // namespace game
