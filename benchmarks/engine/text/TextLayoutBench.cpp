#include "engine/base/Utf8.h"
#include "engine/text/TextLayout.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace engine {
namespace {

constexpr const char* kLine = "小鸟在树上唱歌 xiǎo niǎo zài shù shàng chàng gē";

/// Each character with an opacity of its own, as a poem is revealed.
std::string Faded(std::string_view line, int step) {
  std::string text;
  for (char32_t character : utf8::Characters(line)) {
    text += fmt::format("<alpha=#{:02X}>", step++ * 7 % 256);
    utf8::Append(text, character);
  }
  return text;
}

/// A new line of Chinese with toned pinyin and alpha per character. House figure: 0.03 ms.
void NewLine(benchmark::State& state) {
  const std::string lines[] = {Faded(kLine, 0), Faded(std::string(kLine) + "。", 1)};
  TextLayout text;
  for (int i = 0; auto _ : state) {
    text.SetText(lines[i++ % 2]);
    benchmark::DoNotOptimize(text.Triangles(1));
  }
}
BENCHMARK(NewLine)->Unit(benchmark::kMicrosecond);

/// The same line, a step further revealed.
void FadedLine(benchmark::State& state) {
  const std::string lines[] = {Faded(kLine, 0), Faded(kLine, 1)};
  TextLayout text;
  for (int i = 0; auto _ : state) {
    text.SetText(lines[i++ % 2]);
    benchmark::DoNotOptimize(text.Triangles(1));
  }
}
BENCHMARK(FadedLine)->Unit(benchmark::kMicrosecond);

void RecolorHundredCharacters(benchmark::State& state) {
  TextLayout text;
  std::string hundred;
  while (utf8::Count(hundred) < 100) hundred += "春眠不觉晓处处闻啼鸟";
  text.SetText(hundred);
  text.Triangles(1);
  for (int step = 0; auto _ : state) {
    ++step;
    for (int i = 0; i < 100; ++i) text.SetAlpha(i, 1, static_cast<float>((i + step) % 100) / 100);
  }
}
BENCHMARK(RecolorHundredCharacters)->Unit(benchmark::kMicrosecond);

/// 50 KB of terms with 50 links, as wide as a page.
void Terms(benchmark::State& state) {
  std::string terms;
  for (int i = 0; i < 50; ++i) {
    terms += fmt::format("<a href=\"{}\">第{}条 Privacy policy</a>\n", i, i);
    while (terms.size() < (i + 1) * 1000u)
      terms += "我们非常重视您的个人信息和隐私保护。We collect only what the service needs. ";
  }
  TextLayout text;
  text.SetStyle({.font = "plain", .size = 24});
  text.SetArea({900, 0});
  for (int i = 0; auto _ : state) {
    text.SetText(terms + std::to_string(i++ % 2));
    benchmark::DoNotOptimize(text.Triangles(1));
  }
}
BENCHMARK(Terms)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
