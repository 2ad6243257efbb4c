// The doctor's device: with its three lost gems and all six in their places, it is the amulet that holds his creature.
#include "game/interface/button.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level3/inv_device/gem_rules.hpp"
#include "game/levels/level3/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

#include <numbers>
#include <utility>

namespace game {

namespace {
// Indexed by place as in GemRules: three in the upper row, two in the middle, one below. The
// positions are relative to the device, to which show() attaches the gems.
constexpr engine::Point gem_pos[] = {{-220, -127}, {0, -127}, {220, -127}, {-110, 64}, {110, 64}, {0, 254}};
// A third of a full circle in radians, which carries a gem from one of a circle's three places to
// the next.
constexpr float turn_time = .5f, third = 2 * std::numbers::pi_v<float> / 3;
constexpr const char *device = "spr_deploy_inv_zuduzevazsdevice_enhancedamulet",
                     *glow_sound = "level1/sfx/aud_mmg_glow3";

// Numbers in the scene's names count from 1, while circles and places count from 0 in the rules,
// so callers add 1 to those. A gem's number already counts from 1. For example, "obj", "button"
// and 1 give obj_deploy_inv_zuduzevazsdevice_button1.
std::string part(const std::string& prefix, const std::string& thing, std::size_t number,
                 const std::string& rest = {}) {
    return prefix + "_deploy_inv_zuduzevazsdevice_" + thing + std::to_string(number) + rest;
}

// Ties the rules to the scene. rules_ holds the arrangement, and the picture follows from it:
// Click() animates a turn and changes the rules, and show() then puts each gem and light where the
// rules say.
class Gems : public Puzzle {
public:
    Gems(Level& level, const Owner& owner) : Puzzle(level, owner) {
        const auto hover = [this](bool over) {
            if (over) sound("level1/sfx/aud_mmg_menter2");
        };
        // The press handler captures circle by value, since it is called long after the loop
        // variable has gone.
        for (std::size_t circle = 0; circle < 3; ++circle)
            make_button(level.engine, {.area = part("obj", "button", circle + 1),
                                       .glow = part("spr", "button", circle + 1, "_focus"),
                                       .press = [this, circle] { Click(circle); },
                                       .in = engine::Linear,
                                       .out = engine::Linear,
                                       .hover = hover});
    }

private:
    // An object belongs to a gem and not to a place, so the answer changes as soon as the rules
    // are turned.
    std::string gem_on(std::size_t place) const {
        return part("obj", "gem", static_cast<std::size_t>(rules_.gems[place]));
    }

    void load(const std::string& state) override { rules_ = GemRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        const auto circle = rules_.best_turn();
        // Circle 2, for example, is pressed with button3. A solved board or one without a way to
        // the goal has to come through as no move.
        return circle ? std::optional(Move{part("obj", "button", static_cast<std::size_t>(*circle) + 1)})
                      : std::nullopt;
    }

    void show() override {
        bool changed = false;
        for (std::size_t place = 0; place < rules_.gems.size(); ++place) {
            put(gem_on(place), device, gem_pos[place]);
            // 1 when the place holds its own gem, else 0, which serves directly as the light's
            // alpha.
            const float lit = rules_.gems[place] == GemRules::goal[place];
            // The exchange has to run for each place, since it also sets the light. The |= sees to
            // that, where a short-circuiting || would leave the later lights as they were after
            // the first change.
            changed |= std::exchange(level_.scene[part("spr", "light", place + 1)].alpha, lit) != lit;
        }
        if (!changed) return;
        // The glow is heard only when some light went on or off. The earlier one is stopped first,
        // so that quick turns do not pile the sound up.
        level_.audio.StopAudio(Audio::Sfx, glow_sound);
        sound(glow_sound);
    }

    // The position counts from the new parent: a place from gem_pos under the device, or zero for
    // the middle of a carrier.
    void put(const std::string& gem, const std::string& parent, engine::Point at) {
        level_.scene.attach(gem, parent);
        level_.scene[gem].x = at.x, level_.scene[gem].y = at.y;
    }

    // The carriers turn against their circle, so that the gems stay upright.
    void Click(std::size_t circle) {
        if (!playable()) return;
        const auto spin = [this](const std::string& object, float angle) {
            level_.engine.motion.tween(object, engine::Angle, {{0, 0, 0}, {turn_time, 3, angle}});
        };
        const std::string disc = part("obj", "circle", circle + 1);
        // Each gem is handed to a carrier of this disc for the length of the turn: circle 0 gives
        // the gems on places 0, 1 and 3 to the carriers _1, _2 and _3 of circle1. This has to come
        // before rules_.turn(), because gem_on() must still name the gems where they are seen.
        for (int number = 1; const std::size_t place : GemRules::circles[circle]) {
            const std::string carrier = disc + "_" + std::to_string(number++);
            put(gem_on(place), carrier, {});
            spin(carrier, third);
        }
        spin(disc, -third);
        sound("level2/sfx/aud_mmg_move7");
        // The rules change and are saved at once, while the picture is still turning, so a game
        // left during the animation comes back with the turn done.
        rules_.turn(static_cast<int>(circle));
        save();
        // When the turn is over, the disc goes back to angle 0 and show() takes the gems off the
        // carriers to their new places, both in one step so that nothing is seen to jump. disc is
        // copied because the callback outlives this call.
        hold(turn_time, [this, disc] {
            level_.scene[disc].angle = 0;
            show();
        });
    }

    const char* win_sound() const override { return "aud_win_mmg"; }

    void skip() override {
        // The goal is set and saved before the win is announced, so the saved state and the lights
        // already agree with it.
        rules_.gems = GemRules::goal;
        save();
        show();
        Win();
    }

    GemRules rules_;
};

// Has the signature that the room's table below expects in .make.
std::unique_ptr<Puzzle> make_gems(Level& level, const Owner& owner) { return std::make_unique<Gems>(level, owner); }
}  // namespace

namespace story {
// clang-format off

constexpr Room zuduzevazsdevice = {
    .name = "deploy_inv_zuduzevazsdevice",
    .zones = {
        {.name = "deploy_inv_zuduzevazsdevice", .gate = "inv_zuduzevazsdevice",
         .pick_ups = {{.event = "get_enhancedamulet", .then = {caption("bbt_deploy_inv_zuduzevazsdevice_info")}}},
         .uses = {
             {.event = "use_gem",
              .begin = {erase("obj_deploy_inv_zuduzevazsdevice_use_gem"),
                        picture("inv_zuduzevazsdevice", "assets/levels/level3/inv_deploy/inv_zuduzevazsdevice/inv/inv_enhancedamulet_2")},
              .play = {fly("spr_deploy_inv_zuduzevazsdevice_gem1"), fly("spr_deploy_inv_zuduzevazsdevice_gem4").with_it(),
                       fly("spr_deploy_inv_zuduzevazsdevice_gem6").with_it(), fade("spr_deploy_inv_zuduzevazsdevice_gem6_active", 0, 1, .3f),
                       fade("spr_deploy_inv_zuduzevazsdevice_gem1_active", 0, 1, .3f).with_it(), fade("spr_deploy_inv_zuduzevazsdevice_gem2_active", 0, 1, .3f).with_it(),
                       fade("spr_deploy_inv_zuduzevazsdevice_gem3_active", 0, 1, .3f).with_it(), fade("spr_deploy_inv_zuduzevazsdevice_gem4_active", 0, 1, .3f).with_it(),
                       fade("spr_deploy_inv_zuduzevazsdevice_gem5_active", 0, 1, .3f).with_it()},
              .end = {raise(Visible | Input, "obj_deploy_inv_zuduzevazsdevice_button"),
                      raise(Opaque, "spr_deploy_inv_zuduzevazsdevice_gem1", "spr_deploy_inv_zuduzevazsdevice_gem4", "spr_deploy_inv_zuduzevazsdevice_gem6"),
                      raise(Opaque, "spr_deploy_inv_zuduzevazsdevice_gem1_active", "spr_deploy_inv_zuduzevazsdevice_gem2_active",
                            "spr_deploy_inv_zuduzevazsdevice_gem3_active", "spr_deploy_inv_zuduzevazsdevice_gem4_active",
                            "spr_deploy_inv_zuduzevazsdevice_gem5_active", "spr_deploy_inv_zuduzevazsdevice_gem6_active")},
              .then = {announce("zuduzevazsdevice")},
              .without = {.play = {clip("anm_deploy_inv_zuduzevazsdevice_hh1", "hh"), clip("anm_deploy_inv_zuduzevazsdevice_hh2", "hh").with_it(),
                                   clip("anm_deploy_inv_zuduzevazsdevice_hh3", "hh").with_it()}}},
         },
         .last_of = {.events = {"get_enhancedamulet"}},
         .puzzle = {.name = "zuduzevazsdevice", .uncovered_by = done("use_gem"), .make = make_gems, .board = "obj_deploy_inv_zuduzevazsdevice_button",
                    .end = {picture("inv_zuduzevazsdevice", "assets/levels/level3/inv_deploy/inv_zuduzevazsdevice/inv/inv_enhancedamulet"),
                            raise(Input, device), raise(Active, "gfx_deploy_inv_zuduzevazsdevice_enhancedamulet"), erase("obj_deploy_inv_zuduzevazsdevice_button")},
                    .then = {caption("bbt_deploy_inv_zuduzevazsdevice_whole")}}},
    },
};

// clang-format on
}  // namespace story
}  // namespace game
