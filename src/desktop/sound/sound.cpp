/*
 * Stands between the engine, which asks for sounds, and the mixer, which the audio device drains
 * from a thread of its own. start gives a sound a voice at once and fills it from the kept clips,
 * or leaves the work to one of two workers, one for short and one for long sounds. There clip
 * looks for a recording, else has the sound made, and the mixer gets the result. The kept clips
 * are shared between these threads and guarded by lock_.
 */
#include "desktop/sound/sound.hpp"

#include "desktop/sound/making.hpp"
#include "engine/report.hpp"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>

namespace desktop {

namespace {
constexpr std::size_t most_kept = 40;  // some 8 MB

// For no sound the path is empty, which the mixer takes as every voice; the channel given by
// channel_of then does not matter.
std::string_view path_of(const engine::Sound* one) { return one ? std::string_view(one->path) : ""; }
engine::Sound::Channel channel_of(const engine::Sound* one) { return one ? one->channel : engine::Sound::Effect; }

// Nobody asks for music of a certain length: it goes on until somebody stops it.
bool endless(const engine::Sound& s) { return s.loop || (s.channel == engine::Sound::Soundtrack && !s.sample); }
// A film's music is an effect to the game.
bool is_short(const engine::Sound& s, const Kind& kind) {
    // A kind with a length of its own is not short: it goes to the worker for long sounds and is
    // not kept.
    return kind.seconds == 0 && (s.sample || s.channel == engine::Sound::Effect || s.channel == engine::Sound::Voice);
}

// The library makes its decoders ready when the first file needs them, and two threads at once break its lists.
Mix_Chunk* read_recording(const std::string& file) {
    static std::mutex one_at_a_time;
    const std::lock_guard hold(one_at_a_time);
    return Mix_LoadWAV(file.c_str());
}
}  // namespace

Sound::Sound(engine::Sounds& sounds, std::filesystem::path assets) : sounds_(sounds), assets_(std::move(assets)) {
    // The mixer begins with every volume at 1, so the engine's settings are handed over right
    // away.
    sounds_.speaker = this;
    for (const auto channel :
         {engine::Sound::Effect, engine::Sound::Ambience, engine::Sound::Soundtrack, engine::Sound::Voice})
        volume(channel, sounds_.volume(channel));
}

Sound::~Sound() { sounds_.speaker = nullptr; }
// device_ is declared after mixer and so goes before it: the device is closed while the mixer it
// calls still exists.
Sound::Device::~Device() {
    if (open) Mix_CloseAudio();
}

void Sound::open_device() {
    // The sound system's own dozen lines about a missing device would bury ours.
    const int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    // Both calls answer 0 for success. The last 0 forbids the device to change the format, so fill
    // may count on 16 bits and two channels.
    device_.open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                   Mix_OpenAudioDevice(sound_rate, AUDIO_S16SYS, 2, 2048, nullptr, 0) == 0;
    dup2(errors, STDERR_FILENO);
    close(errors);
    close(nowhere);
    sounds_.device = device_.open;
    if (!device_.open) {
        sounds_.speaker = nullptr;
        std::fprintf(stderr, "No sound: %s\n", SDL_GetError());
        return;
    }
    // It captures nothing, as SDL takes a plain function; the mixer comes back as its first
    // argument. A frame has 4 bytes, so 8192 bytes are 2048 frames.
    const auto fill = [](void* mixer, Uint8* out, int bytes) {
        static_cast<Mixer*>(mixer)->mix(reinterpret_cast<std::int16_t*>(out), static_cast<std::size_t>(bytes) / 4);
    };
    Mix_HookMusic(fill, &mixer);
}

void Sound::start(const engine::Sound& s) {
    const Kind& kind = kind_of(s);
    if (tells) std::fprintf(stderr, "sound: audio/%s, or else \"%s\"\n", s.path.c_str(), kind.name.c_str());
    const int voice = mixer.start(s.channel, s.path, endless(s), s.fade);
    if (const Clip known = is_short(s, kind) ? kept(s.path) : nullptr) return mixer.give(voice, known);
    // A copy, since the job may run after s is gone. Loop and fade are not needed any more: the
    // mixer has them.
    const engine::Sound wanted{.channel = s.channel, .path = s.path, .sample = s.sample};
    (is_short(s, kind) ? effects_ : loops_).add([this, voice, wanted, &kind] {
        // The voice may have been stopped while the job waited; then nothing is read or made.
        if (mixer.wants(voice)) mixer.give(voice, clip(wanted, kind));
    });
}

const Kind& Sound::kind_of(const engine::Sound& s) const {
    // Its name is empty, so clip makes nothing up and a voice without a recording stays silent.
    static const Kind none;
    if (s.sample || s.channel == engine::Sound::Effect) return kinds_.of("effects", s.path);
    if (s.channel == engine::Sound::Voice) return none;  // nobody can make up a voice
    if (s.channel == engine::Sound::Ambience) return kinds_.of("places", s.path);
    // The chapter's own music goes first, and the common music is the fallback.
    const Kind& own = kinds_.of(chapter(), s.path);
    return own.name.empty() ? kinds_.of("music", s.path) : own;
}

void Sound::stop(const engine::Sound* one, float fade) { mixer.stop(channel_of(one), path_of(one), fade); }
void Sound::pause(const engine::Sound* one, bool paused) { mixer.pause(channel_of(one), path_of(one), paused); }
void Sound::volume(engine::Sound::Channel channel, float volume) { mixer.volume(channel, volume); }

void Sound::finish() {
    effects_.finish();
    loops_.finish();
}

Clip Sound::kept(const std::string& path) {
    const std::lock_guard hold(lock_);
    for (auto one = kept_.begin(); one != kept_.end(); ++one)
        if (one->first == path) {
            // Moved to the front, so that the clip dropped by keep is the one unused for longest.
            kept_.splice(kept_.begin(), kept_, one);
            return kept_.front().second;
        }
    return {};
}

void Sound::keep(const std::string& path, const Clip& made) {
    const std::lock_guard hold(lock_);
    kept_.emplace_front(path, made);
    // A dropped clip that is still playing lives on, as its voice shares it.
    if (kept_.size() > most_kept) kept_.pop_back();
}

Clip Sound::recording(const std::string& path) const {
    std::error_code none;
    for (const char* ending : {".ogg", ".wav"}) {
        const auto file = assets_ / "audio" / (path + ending);
        // With an error code, a folder that cannot be read counts as no file instead of throwing.
        if (!std::filesystem::exists(file, none)) continue;
        Mix_Chunk* read = device_.open ? read_recording(file) : nullptr;
        if (!read) {
            engine::report(file.string() + ": " +
                           (device_.open ? Mix_GetError() : "there is no sound device to read it for"));
            continue;
        }
        const auto* first = reinterpret_cast<const std::int16_t*>(read->abuf);
        // Copied before the chunk is freed. Dividing first drops a broken last frame: 10 bytes
        // give 2 frames, or 4 samples.
        const Clip heard = std::make_shared<Samples>(first, first + read->alen / 4 * 2);
        Mix_FreeChunk(read);
        return heard;
    }
    return {};
}

Clip Sound::clip(const engine::Sound& s, const Kind& kind) {
    Clip made = recording(s.path);
    if (!made && !kind.name.empty())
        made = std::make_shared<Samples>(make_sound(kind, s.channel, s.path, assets_ / "tunes"));
    // Failures are not kept, so the next start looks for the file again.
    if (made && is_short(s, kind)) keep(s.path, made);
    return made;
}

}  // namespace desktop
