// Everybody, in every pose and mood: for those who draw them.
#include "desktop/paint/people/people.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
Sight sheet(const char* name, int columns, float size, std::vector<std::string> (*pictures)()) {
    return {name, [=](const Stage& stage) {
                stage.play("rm_hotelroom");
                engine::Scene& scene = stage.level().scene;
                const auto add = [&](const std::string& id, const std::string& picture, float x, float y, float w,
                                     float h) {
                    engine::Object& o = scene.create(engine::Kind::Sprite, id);
                    o.picture = picture, o.x = x, o.y = y, o.width = w, o.height = h, o.z = 1000;
                };
                add("people_ground", "shape:fill colour=8c96a4", 512, 384, 1366, 768);
                int i = 0;
                for (const std::string& picture : pictures()) {
                    const float x =
                        512 + size * (static_cast<float>(i % columns) - static_cast<float>(columns - 1) / 2);
                    add("people_" + std::to_string(i), picture, x, size * (static_cast<float>(i / columns) + .5f) + 4,
                        size, size);
                    ++i;
                }
            }};
}
}  // namespace

static const Sights listed = {
    sheet("people", 5, 250,
          [] {
              std::vector<std::string> all;
              for (const char* who : {"john", "jane", "tony", "alice", "zuduzevaz", "porter", "hooded"})
                  all.push_back(std::string("shape:") + who);
              for (int guest = 1; guest <= 8; ++guest) all.push_back("shape:guest number=" + std::to_string(guest));
              return all;
          }),
    sheet("people_poses", 8, 168,
          [] {
              std::vector<std::string> all;
              for (const char* who : {"john", "jane"})
                  for (const std::string& pose : desktop::people::poses())
                      all.push_back("shape:" + std::string(who) + " pose=" + pose + " with=alice");
              return all;
          }),
};

}  // namespace tools
