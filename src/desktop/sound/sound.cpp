#include "desktop/sound/sound.hpp"

#include "desktop/sound/tones.hpp"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstring>

namespace desktop {

namespace {
constexpr int voices = 32;

int milliseconds(float seconds) { return std::max(0, static_cast<int>(seconds * 1000)); }
int loudness(float volume) { return static_cast<int>(volume * MIX_MAX_VOLUME + 0.5f); }
}  // namespace

Sound::Sound(std::filesystem::path assets) : assets_(std::move(assets)) {
    // The sound system's own dozen lines about a missing device would bury ours.
    const int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    const bool opened = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                        Mix_OpenAudioDevice(sound_rate, AUDIO_S16SYS, 2, 2048, nullptr, 0) == 0;
    dup2(errors, STDERR_FILENO);
    close(errors);
    close(nowhere);
    if (!opened) {
        std::fprintf(stderr, "No sound: %s\n", SDL_GetError());
        return;
    }
    Mix_AllocateChannels(voices);
    thread_ = std::jthread([this](std::stop_token stop) { work(stop); });
}

Sound::~Sound() {
    if (!thread_.joinable()) return;
    thread_.request_stop();
    thread_.join();
    Mix_HaltChannel(-1);
    playing_.clear();
    effects_.clear();
    Mix_CloseAudio();
}

void Sound::order(Order order) {
    if (!thread_.joinable()) return;
    const std::lock_guard hold(lock_);
    orders_.push_back(std::move(order));
    wake_.notify_one();
}

void Sound::start(const engine::Sound& s) { order({Order::Start, s.channel, s.path, s.loop, s.fade, s.sample}); }
void Sound::stop(const engine::Sound* one, float fade) { order(Order::Stop, one, fade); }
void Sound::pause(const engine::Sound* one, bool paused) { order(Order::Pause, one, paused ? 1.f : 0.f); }
void Sound::order(Order::Kind kind, const engine::Sound* one, float value) {
    order({.kind = kind,
           .channel = one ? one->channel : engine::Sound::Effect,
           .path = one ? one->path : "",
           .value = value});
}
void Sound::volume(engine::Sound::Channel channel, float volume) {
    order({.kind = Order::Volume, .channel = channel, .value = volume});
}

void Sound::work(std::stop_token stop) {
    while (!stop.stop_requested()) {
        Order next;
        {
            std::unique_lock hold(lock_);
            if (!wake_.wait(hold, stop, [&] { return !orders_.empty(); })) return;
            next = std::move(orders_.front());
            orders_.pop_front();
        }
        carry_out(next);
    }
}

void Sound::carry_out(const Order& o) {
    std::erase_if(playing_, [](const Playing& p) { return !Mix_Playing(p.on); });
    switch (o.kind) {
        case Order::Start: {
            const Clip sound = clip(o);
            if (!sound) return;
            const bool endless = o.loop || (o.channel == engine::Sound::Soundtrack && !o.sample);
            const int on = Mix_FadeInChannel(-1, sound.get(), endless ? -1 : 0, milliseconds(o.value));
            if (on < 0) return;
            Mix_Volume(on, loudness(volumes_[o.channel]));
            playing_.push_back({o.channel, o.path, sound, on});
            break;
        }
        case Order::Stop:
            for (const Playing& p : playing_)
                if (o.path.empty() || (p.channel == o.channel && p.path == o.path))
                    Mix_FadeOutChannel(p.on, std::max(30, milliseconds(o.value)));
            break;
        case Order::Pause:
            for (const Playing& p : playing_)
                if (o.path.empty() || (p.channel == o.channel && p.path == o.path))
                    o.value > 0 ? Mix_Pause(p.on) : Mix_Resume(p.on);
            break;
        case Order::Volume:
            volumes_[o.channel] = o.value;
            for (const Playing& p : playing_)
                if (p.channel == o.channel) Mix_Volume(p.on, loudness(o.value));
    }
}

Sound::Clip Sound::clip(const Order& o) {
    const auto known = effects_.find(o.path);
    if (known != effects_.end()) return known->second;
    const engine::Sound::Channel kind = o.sample ? engine::Sound::Effect : o.channel;
    Clip made;
    std::error_code none;
    for (const char* ending : {".ogg", ".wav"})
        if (const auto file = assets_ / "audio" / (o.path + ending); !made && std::filesystem::exists(file, none))
            made = Clip(Mix_LoadWAV(file.c_str()), Mix_FreeChunk);
    if (!made && kind != engine::Sound::Voice) {  // nobody can make up a voice
        const bool music = kind == engine::Sound::Soundtrack || o.path.ends_with("_mus");
        const Samples samples = music                             ? music_loop(o.path)
                                : kind == engine::Sound::Ambience ? ambience_loop(o.path)
                                                                  : effect_sound(o.path);
        const Uint32 bytes = static_cast<Uint32>(samples.size() * sizeof samples[0]);
        auto* copy = static_cast<Uint8*>(SDL_malloc(bytes));
        std::memcpy(copy, samples.data(), bytes);
        made = Clip(Mix_QuickLoad_RAW(copy, bytes), [copy](Mix_Chunk* chunk) {
            Mix_FreeChunk(chunk);
            SDL_free(copy);
        });
    }
    if (kind == engine::Sound::Effect)
        effects_[o.path] = made;  // the long ones are made anew when they are wanted again
    return made;
}

}  // namespace desktop
