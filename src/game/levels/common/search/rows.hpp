// The words in which a hidden-object scene is written. Objects bear the story's names; a replay finds its own by them.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::search {

using story::At;
using story::Change;
using story::List;
using story::Name;

struct Clip {
    Name object = {}, name = {};
};

// One line of the list. In "ho_sparoom", "brush" is found by a press on "spr_sparoom_brush".
struct Find {
    Name task;
    List<Name> objects = {};  // where there are several, or the one has another name
    Name in = {};             // a note, by its small picture: it lies in the close-up
    List<Change> then = {};   // what else changes with it
    List<Name> fades = {};    // pictures that belong to it, such as its glow
};

// A press that hands out a piece, such as a match from its box. The piece goes when it is dropped anywhere else.
struct Source {
    Name object = {}, sound = {};
    Clip clip = {};
};

// A piece is dragged to its place, and only then the task can be found. Till then its line is marked.
struct Preparation {
    Name task;
    Name piece, place;  // both go
    Name shadow = {};   // of the piece, where it lies
    Name remark = {};   // to a press on the place: says what is lacking
    Source from = {};
    Name sound = {};
    List<Change> begin = {};
    Clip clip = {};
    List<Change> end = {};  // besides the task's object, which appears
};

// Something that moves when it is pressed, and counts for nothing.
struct Diversion {
    Name place;
    Name sound = {};
    List<Change> begin = {};
    Clip clip = {};
    Name caption = {};
    bool caption_first = false;
    Name once = {};  // the word by which the record knows that it is over; without one it plays again and again
    List<Change> end = {};
};

// A note that a Find names by its small picture counts when it is put back. One that a Find names by its big picture
// stays open beside the others, and counts at the next press.
using story::Note;

// All that a word list is, and what every other kind has as well.
struct Scene {
    Name tutorial = {};
    bool theme = false;          // its music takes the turn of the rotation, instead of holding it back
    Name ambience = {};          // joins that of the room outside, unless it is `alone`
    bool alone = false;          // also without an ambience: silence
    Name ambience_outside = {};  // comes back on leaving
    List<Find> finds = {};
    List<Preparation> preparations = {};
    List<Diversion> diversions = {};
    List<Note> notes = {};
};

// ---- Pairs

// It slides, lets pictures come and go, or plays clips; or several of these at once.
struct Cover {
    At closed = {}, open = {};
    List<Name> appear = {}, disappear = {};
    Clip opening = {}, closing = {};  // each shows, at rest on its first frame, the state that it starts from
};

// "heart" lies as "spr_<scene>_heart_1" under "spr_<scene>_heart_1_cover", and so does the second.
struct Pair {
    Name name;
    Cover first, second;
};

struct Fright {
    int after_pairs;
    Clip clip;
    Name sound = {};
    bool stays = false;  // its last frame is seen after a load
};

struct Pairs {
    Scene scene;
    List<Pair> pairs;
    Name last;  // can be taken when all pairs are found
    List<Fright> frights = {};
};

// ---- Silhouettes

// Three silhouettes on a cover. When they are found it slides away, and the piece beneath is dragged into the scene.
struct Box {
    std::array<Name, 3> tasks;
    Name step;  // the record's word for the piece in its place
    Name piece, place;
    Name part;  // what appears there
    Name sound = {};
    float seconds = .3f;
};

struct Silhouettes {
    Scene scene;  // its finds are the boxes' tasks: only those with more to say are listed there
    List<Box> boxes;
    Name last, last_object;  // the task that the pieces make up
    bool by_itself = false;  // in the story it counts with the last piece; in a replay it is always pressed
    Clip clip = {};          // after the last piece
    List<Change> end = {};
};

// ---- Covers

// "spr_<scene>_piece_<n>_cover" are pressed away. Under the first ones lie "..._piece_<n>_item", which come together
// as "..._piece_<n>"; then the whole is taken. The panel lists them all by name, and once no cover is left it says
// "str_<scene>_task" and "..._final" in turn.
struct Covers {
    Scene scene;
    int covers = 12, pieces = 4;
    Name last, last_object = {};  // the object, where it has another name than its task
    List<Change> end = {};        // when the whole appears
};

}  // namespace game::search
