// The diary and the room slider, which the first chapter does not use.
#include "game/interface/int_diary.hpp"
#include "game/interface/int_slider.hpp"
#include "game/shared/room.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

static const Sights listed = {
    {"later_diary",
     [](const Stage& stage) {
         stage.play();
         // The notes go into the level first and the diary is added and shown after them, so it
         // opens with five notes already there.
         for (const char* note : {"ray_photo", "ray_1", "ray_2", "ben_photo", "cassandra_1"})
             game::AddNoteDiary(stage.level(), note);
         stage.level().interface.add<game::Diary>(26).DiaryShow();
         stage.pass(.5);
     }},
    {"later_slider",
     [](const Stage& stage) {
         stage.play();
         engine::Scene& scene = stage.level().scene;
         // Builds the room by hand: "rm_car" holds "rm_car_providence" and "obj_car_center", and
         // the wide picture hangs from the latter. It has to stand before GotoRoom is asked to go
         // there.
         engine::Object& room = scene.create(engine::Kind::Object, "rm_car");
         scene.create(engine::Kind::Object, "rm_car_providence", &room);
         engine::Object& centre = scene.create(engine::Kind::Object, "obj_car_center", &room);
         engine::Object& picture = scene.create(engine::Kind::Sprite, "spr_car_back", &centre);
         picture.picture = "shape:hotel";
         picture.x = 512, picture.y = 384, picture.width = 1878, picture.height = 768;
         stage.level().room.GotoRoom("rm_car", false);
         stage.pass(2);
         // Comes after the two seconds that follow GotoRoom, so the slider is set up for a room
         // that has been entered.
         stage.level().interface.get<game::RoomSlider>().InitSlider("rm_car");
     }},
};

}  // namespace tools
