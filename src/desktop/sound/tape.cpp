/*
 * Lays waves into a left and a right track, lets a hall answer them and turns the result into
 * 16-bit samples of a wanted loudness. Sounds are added first, then comes echo, then finished:
 * echo overwrites the tracks with dry and answered sound together, so whatever is added after it
 * stays dry. finished measures the tracks through loudness, which weighs each side with its own
 * Ear.
 */
#include "desktop/sound/tape.hpp"

#include <algorithm>
#include <array>
#include <cmath>

namespace desktop {

namespace {
constexpr float pi = 3.14159265f, rate = sound_rate;

std::size_t frames(float seconds) { return static_cast<std::size_t>(std::max(0.f, seconds) * rate); }

// Six delays that feed one another, and lose their brightness on the way.
class Hall {
public:
    explicit Hall(float seconds) {
        constexpr std::array delays{1433u, 1601u, 1867u, 2053u, 2251u, 2399u};
        for (std::size_t i = 0; i < lines_.size(); ++i) {
            lines_[i].resize(delays[i]);
            // After `seconds` of going round, a line is down to a thousandth, or 60 decibels. With
            // 1.8 seconds and 1433 frames, one round keeps about 0.88.
            keep_[i] = std::pow(0.001f, static_cast<float>(delays[i]) / rate / seconds);
        }
    }
    void hear(float left, float right, float& answer_left, float& answer_right) {
        std::array<float, 6> out;
        float all = 0;
        for (std::size_t i = 0; i < out.size(); ++i) {
            // The slot read here is the oldest one and is overwritten below, so each line delays
            // by its own length.
            const float heard = lines_[i][at_ % lines_[i].size()];
            dull_[i] += 0.45f * (heard - dull_[i]);
            all += out[i] = dull_[i] * keep_[i];
        }
        // A third of the sum is two sixths, which makes the mixing a reflection that keeps the
        // energy: six ones come out as six times minus one. The fading comes from dull_ and keep_
        // alone.
        all /= 3;
        for (std::size_t i = 0; i < out.size(); ++i)
            lines_[i][at_ % lines_[i].size()] = (i % 2 ? left : right) + out[i] - all;
        ++at_;
        answer_left = out[0] + out[2] - out[4];
        answer_right = out[1] + out[3] - out[5];
    }

private:
    std::array<Wave, 6> lines_;
    std::array<float, 6> keep_{}, dull_{};
    std::size_t at_ = 0;
};

// How an ear weighs it: little of the lowest, more of the bright.
class Ear {
public:
    float operator()(float in) {
        low_ += low_step * (in - low_);
        lower_ += low_step * (in - low_ - lower_);
        middle_ += middle_step * (in - middle_);
        return in - low_ - lower_ + 0.58f * (in - middle_);
    }

private:
    static constexpr float low_step = 2 * pi * 60 / rate, middle_step = 2 * pi * 1500 / rate;
    float low_ = 0, lower_ = 0, middle_ = 0;
};
}  // namespace

Tape::Tape(float seconds, bool loops, std::string_view seed)
    : chance_(static_cast<unsigned>(std::hash<std::string_view>{}(seed))),
      left_(frames(seconds)),
      right_(left_.size()),
      loops_(loops) {}

void Tape::add(float at, const Wave& sound, float volume, float side) {
    // The squares of both sides add up to that of the volume, so a sound is equally strong
    // wherever it stands. A side beyond -1 or 1 would give the root of a negative number.
    const float l = volume * std::sqrt(0.5f - side / 2), r = volume * std::sqrt(0.5f + side / 2);
    std::size_t k = frames(at);
    for (const float sample : sound) {
        if (k >= left_.size()) {
            if (!loops_) break;
            k %= left_.size();
        }
        left_[k] += sample * l;
        right_[k++] += sample * r;
    }
}

void Tape::echo(float much, float seconds) {
    Hall hall(seconds);
    float l = 0, r = 0;
    // This first run only fills the hall; its answers are dropped, and the tracks are still dry
    // for the second run.
    if (loops_)  // the hall still sounds of the end when the beginning comes around
        for (std::size_t i = left_.size() - std::min(left_.size(), frames(seconds)); i < left_.size(); ++i)
            hall.hear(left_[i], right_[i], l, r);
    for (std::size_t i = 0; i < left_.size(); ++i) {
        hall.hear(left_[i], right_[i], l, r);
        left_[i] += much * l;
        right_[i] += much * r;
    }
}

// The mean of what is loud; pauses don't count.
float Tape::loudness() const {
    // A tape shorter than a tenth of a second is one block, so at least one block gets full.
    const std::size_t block = std::min(left_.size(), frames(0.1f));
    if (!block) return -200;
    std::vector<double> blocks;
    Ear left, right;
    double sum = 0;
    for (std::size_t i = 0; i < left_.size(); ++i) {
        const double l = left(left_[i]), r = right(right_[i]);
        sum += l * l + r * r;
        if ((i + 1) % block) continue;
        // The tiny addend turns silence into -200 decibels instead of the logarithm of zero.
        blocks.push_back(sum / static_cast<double>(2 * block) + 1e-20);
        sum = 0;
    }
    const double loudest = *std::ranges::max_element(blocks);
    // Blocks 10 decibels or more below the loudest are left out. The loudest passes its own test,
    // so the count is not zero.
    double all = 0, count = 0;
    for (const double b : blocks)
        if (b > loudest / 10) all += b, ++count;
    return static_cast<float>(10 * std::log10(all / count));
}

Samples Tape::finished(float wanted) const {
    constexpr float highest = 0.85f, end = 900;  // frames in which what is cut off fades
    float peak = 1e-9f;
    for (std::size_t i = 0; i < left_.size(); ++i) peak = std::max({peak, std::abs(left_[i]), std::abs(right_[i])});
    // The smaller gain wins: going from -26 to -20 decibels wants about 2, but a peak of 0.5
    // allows only 1.7. That keeps the samples within 16 bits.
    const float scale = 32767 * std::min(std::pow(10.f, (wanted - loudness()) / 20), highest / peak);
    Samples out(left_.size() * 2);
    for (std::size_t i = 0; i < left_.size(); ++i) {
        const float fade = loops_ ? scale : scale * std::min(1.f, static_cast<float>(left_.size() - i) / end);
        out[2 * i] = static_cast<std::int16_t>(left_[i] * fade);
        out[2 * i + 1] = static_cast<std::int16_t>(right_[i] * fade);
    }
    return out;
}

}  // namespace desktop
