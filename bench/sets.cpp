// How long a backdrop takes to paint on a screen of 1920 x 1080. Half a second is the most that a player should wait.
#include "desktop/paint/shapes.hpp"

#include <benchmark/benchmark.h>

namespace {
void backdrop(benchmark::State& state, const char* picture) {
    for (auto _ : state) benchmark::DoNotOptimize(desktop::paint(picture, 1920, 1080, 1080.f / 768));
}
BENCHMARK_CAPTURE(backdrop, suite, "shape:suite")->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(backdrop, hall, "shape:hall")->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(backdrop, hotel, "shape:hotel")->Unit(benchmark::kMillisecond)->UseRealTime();
}  // namespace
