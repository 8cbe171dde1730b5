#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "support/LongestFrame.h"
#include "support/WriteFile.h"
#include "wechat/referral/LKMonthlySharing.h"

#include <benchmark/benchmark.h>
#include <jpeglib.h>

#include <cstdio>
#include <thread>

namespace {

/// As a phone's camera writes it.
std::vector<std::uint8_t> Photo(int width, int height) {
  jpeg_compress_struct jpeg{};
  jpeg_error_mgr errors{};
  jpeg.err = jpeg_std_error(&errors);
  jpeg_create_compress(&jpeg);
  unsigned char* bytes = nullptr;
  unsigned long size = 0;
  jpeg_mem_dest(&jpeg, &bytes, &size);
  jpeg.image_width = width;
  jpeg.image_height = height;
  jpeg.input_components = 3;
  jpeg.in_color_space = JCS_RGB;
  jpeg_set_defaults(&jpeg);
  jpeg_start_compress(&jpeg, TRUE);
  std::vector<std::uint8_t> row(std::size_t(3) * width);
  while (static_cast<int>(jpeg.next_scanline) < height) {
    for (int i = 0; i < 3 * width; ++i) row[i] = static_cast<std::uint8_t>(i / 7 ^ (jpeg.next_scanline / 5));
    JSAMPROW rows[] = {row.data()};
    jpeg_write_scanlines(&jpeg, rows, 1);
  }
  jpeg_finish_compress(&jpeg);
  std::vector<std::uint8_t> file(bytes, bytes + size);
  jpeg_destroy_compress(&jpeg);
  std::free(bytes);
  return file;
}

/// 12 megapixels become the picture of 1024 that a page gets, while the application goes on.
void SharedPhoto(benchmark::State& state) {
  const auto path = engine::Files::DataFolder() / "photo.jpg";
  WriteFile(path, Photo(4000, 3000));
  engine::World world;
  engine::Owner page;
  LongestFrame longest;
  for (auto _ : state) {
    bool isDone = false;
    longest.Play([&] {
      Inkleaf::LKMonthlySharing::Prepare(
          path, Bind(&page, [&isDone](const std::string& script) { isDone = script.size() > 10'000; }));
    });
    while (!isDone) {
      longest.Play([&] { world.Frame(1.0 / 60); });
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
  state.counters["longest frame in ms"] = longest.Milliseconds();
  if (longest.Milliseconds() > 33) state.SkipWithError("a frame took longer than 33 ms");
}
BENCHMARK(SharedPhoto)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(0.5);

}  // namespace
