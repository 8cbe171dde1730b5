#include "engine/drawing/VectorPicture.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <cmath>
#include <string>

namespace engine {
namespace {

/// A flower with a face, of 20 shapes with ink lines around them, as our pictures are drawn.
std::string TypicalPicture() {
  std::string svg =
      "<svg viewBox='0 0 400 400'><linearGradient id='sky'><stop stop-color='#7CC6F2'/>"
      "<stop offset='1' stop-color='#FBF6EA'/></linearGradient>"
      "<rect width='400' height='400' rx='40' fill='url(#sky)'/>";
  for (int i = 0; i < 13; ++i) {
    svg += fmt::format(
        "<path transform='rotate({} 200 200)' d='M200 190c-30-40-25-90 0-120c25 30 30 80 0 120z' "
        "fill='#FF7E6B' stroke='#2B3A42' stroke-width='6' stroke-linejoin='round'/>",
        i * 360 / 13);
  }
  svg +=
      "<circle cx='200' cy='200' r='45' fill='#FFC94D' stroke='#2B3A42' stroke-width='6'/>"
      "<circle cx='185' cy='190' r='6'/><circle cx='215' cy='190' r='6'/>"
      "<path d='M182 212q18 16 36 0' fill='none' stroke='#2B3A42' stroke-width='6' stroke-linecap='round'/>"
      "<ellipse cx='120' cy='360' rx='60' ry='18' fill='#5BB98C'/></svg>";
  return svg;
}

void ReadTypicalPicture(benchmark::State& state) {
  const std::string svg = TypicalPicture();
  std::size_t triangles = 0;
  for (auto _ : state) triangles = VectorPicture::Parse(svg)->mesh->indices.size() / 3;
  state.counters["triangles"] = double(triangles);
  state.counters["triangles/s"] = benchmark::Counter(double(triangles), benchmark::Counter::kIsIterationInvariantRate);
}
BENCHMARK(ReadTypicalPicture)->Unit(benchmark::kMicrosecond);

void FillAnOutlineOf400Points(benchmark::State& state) {
  std::string path;
  for (int i = 0; i < 400; ++i) {
    const double angle = i * 0.0157079632679, reach = 150 + 30 * std::sin(angle * 9);
    path += fmt::format("{}{:.2f} {:.2f}", i ? "L" : "M", 200 + reach * std::cos(angle), 200 + reach * std::sin(angle));
  }
  const std::string svg = "<svg viewBox='0 0 400 400'><path d='" + path + "z'/></svg>";
  for (auto _ : state) benchmark::DoNotOptimize(VectorPicture::Parse(svg));
}
BENCHMARK(FillAnOutlineOf400Points)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
