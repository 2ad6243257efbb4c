// Everybody, in every pose and mood: for those who draw them.
#include "desktop/paint/people/people.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// Takes a function and not a list, so the pictures are gathered when the sight is arranged and not
// while the program starts.
Sight sheet(const char* name, int columns, float size, std::vector<std::string> (*pictures)()) {
    return {name, [=](const Stage& stage) {
                stage.play("rm_hotelroom");
                engine::Scene& scene = stage.level().scene;
                const auto add = [&](engine::Object& parent, const std::string& id, const std::string& picture,
                                     engine::Point at, float w, float h) -> engine::Object& {
                    engine::Object& o = scene.create(engine::Kind::Sprite, id, &parent);
                    o.picture = picture, o.x = at.x, o.y = at.y, o.width = w, o.height = h;
                    return o;
                };
                // The sheet's backdrop is also the parent of the pictures, so their positions are
                // reckoned from it.
                engine::Object& ground =
                    add(scene.root(), "people_ground", "shape:fill colour=8c96a4", {512, 384}, 1366, 768);
                scene.set_z(ground, 10000);
                int i = 0;
                for (const std::string& picture : pictures()) {
                    // Centres the columns about zero: five columns give -2 to 2, which at a size
                    // of 204 puts them from -408 to 408. Half of columns - 1 is taken as a float,
                    // so an even number would be centred as well. The row below is i / columns in
                    // whole numbers: the first row lies at 204 * .5 - 380 = -278 and the third at
                    // 130.
                    const float x = static_cast<float>(i % columns) - static_cast<float>(columns - 1) / 2;
                    add(ground, "people_" + std::to_string(i), picture,
                        {size * x, size * (static_cast<float>(i / columns) + .5f) - 380}, size, size);
                    ++i;
                }
            }};
}
}  // namespace

static const Sights listed = {
    sheet("people", 5, 204,
          [] {
              // Seven people and eight guests make fifteen, which fills three rows of five. More
              // would start a fourth row, centred at 204 * 3.5 - 380 = 334, and its lower edge at
              // 436 would pass the ground's at 384.
              std::vector<std::string> all;
              for (const char* who : {"john", "jane", "tony", "alice", "zuduzevaz", "porter", "hooded"})
                  all.push_back(std::string("shape:") + who);
              for (int guest = 1; guest <= 8; ++guest) all.push_back("shape:guest number=" + std::to_string(guest));
              return all;
          }),
    sheet("people_poses", 7, 146,
          [] {
              std::vector<std::string> all;
              // Goes through the poses of one person before the next, so the second person's start
              // right after the first's, even in the middle of a row.
              for (const char* who : {"john", "jane"})
                  for (const std::string& pose : desktop::people::poses())
                      all.push_back("shape:" + std::string(who) + " pose=" + pose + " with=alice");
              return all;
          }),
};

}  // namespace tools
