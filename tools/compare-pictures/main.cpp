// Draws SVG files twice, as our triangles and by librsvg, and shows where they differ.
//
//     compare-pictures out-folder file.svg|folder…
//
// Writes a line for each file, the worst first, and sheets with the worst ones side by side: librsvg's picture,
// ours, and their difference.

#include "engine/base/Log.h"
#include "engine/drawing/VectorPicture.h"

#include <cairo.h>
#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/vec4.hpp>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <sstream>
#include <thread>
#include <vector>

namespace {

using namespace engine;

// Both drawings are scaled by this, so a picture of 100 by 50 units is compared at 320 by 160.
constexpr int kSide = 320;   // of the longer side of a picture, in pixels
// Makes 16 samples a pixel, so an edge can have 17 shades.
constexpr int kSamples = 4;  // in each direction of a pixel

// Rows from the top without padding, three bytes a pixel. One made without a size is empty, which
// DrawByRsvg uses to say that it has failed.
struct Pixels {
  int width = 0, height = 0;
  std::vector<std::uint8_t> rgb;  // on white

  Pixels() = default;
  Pixels(int w, int h) : width(w), height(h), rgb(std::size_t(w) * h * 3, 255) {}
};

// The longer side fills kSide: 100 by 50 units give 3.2 pixels a unit. One of the sides must be
// greater than zero.
float PixelsAUnit(const VectorPicture& picture) { return kSide / std::max(picture.size.x, picture.size.y); }

/// Fills the triangles as a graphics card does, with many samples a pixel.
Pixels DrawPicture(const VectorPicture& picture, int width, int height) {
  const Mesh& mesh = *picture.mesh;
  const glm::vec2 page = picture.size;
  const int w = width * kSamples, h = height * kSamples;
  const float scale = PixelsAUnit(picture) * kSamples;
  std::vector<glm::vec3> samples(std::size_t(w) * h, glm::vec3(1));
  // The mesh has its origin in the middle of the page and y upwards, while samples count from the
  // top left. On a page of 100 by 50, the vertex (-50, 25) lands on (0, 0) and (0, 0) on (50, 25),
  // before scaling.
  auto place = [&](const Vertex& v) { return glm::vec2(v.position.x + page.x / 2, page.y / 2 - v.position.y) * scale; };
  // Red is in the lowest byte and alpha in the highest.
  auto color = [](std::uint32_t c) { return glm::vec4(c & 255, c >> 8 & 255, c >> 16 & 255, c >> 24) / 255.f; };
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const Vertex &a = mesh.vertices[mesh.indices[i]], &b = mesh.vertices[mesh.indices[i + 1]],
                 &c = mesh.vertices[mesh.indices[i + 2]];
    const glm::vec2 pa = place(a), pb = place(b), pc = place(c);
    // Twice the area, negative for one of the two windings. The weights below are divided by it,
    // so the sign cancels out and both windings are filled. A triangle without area is skipped, as
    // it would divide by zero.
    const float area = (pb.x - pa.x) * (pc.y - pa.y) - (pb.y - pa.y) * (pc.x - pa.x);
    if (area == 0) continue;
    const glm::vec4 ca = color(a.color), cb = color(b.color), cc = color(c.color);
    // A row counts when its middle, y + 0.5, lies within the triangle's height: a top at 2.3 gives
    // row 2, whose middle is 2.5.
    const int top = std::max(0, int(std::ceil(std::min({pa.y, pb.y, pc.y}) - 0.5f)));
    const int bottom = std::min(h - 1, int(std::floor(std::max({pa.y, pb.y, pc.y}) - 0.5f)));
    const glm::vec2 corners[] = {pa, pb, pc};
    for (int y = top; y <= bottom; ++y) {
      // Starts the wrong way round, so a row that meets no edge gives an empty span. The numbers
      // still fit an int when they are rounded below.
      float from = 1e9f, to = -1e9f;
      const float py = y + 0.5f;
      for (int k = 0; k < 3; ++k) {
        glm::vec2 p = corners[k], q = corners[(k + 1) % 3];
        if (p.y > q.y) std::swap(p, q);
        // An edge owns its upper end but not its lower one, so a corner shared by two edges isn't
        // counted twice. Level edges are skipped too, which keeps the division below from having a
        // zero divisor.
        if (py < p.y || py >= q.y) continue;
        const float x = p.x + (q.x - p.x) * (py - p.y) / (q.y - p.y);
        from = std::min(from, x), to = std::max(to, x);
      }
      // A sample exactly on the left edge belongs to the triangle and one on the right edge
      // doesn't: with both at 2.5, sample 2 is the first of one triangle and just past the end of
      // its neighbour. Painting it twice would show as a seam in half-transparent areas.
      const int first = std::max(0, int(std::ceil(from - 0.5f))), end = std::min(w, int(std::ceil(to - 0.5f)));
      for (int x = first; x < end; ++x) {
        const glm::vec2 p(x + 0.5f, py);
        // The weights of corners a and b; c gets what is left of 1. At corner a itself u is 1 and
        // v is 0.
        const float u = ((pb.x - p.x) * (pc.y - p.y) - (pb.y - p.y) * (pc.x - p.x)) / area;
        const float v = ((pc.x - p.x) * (pa.y - p.y) - (pc.y - p.y) * (pa.x - p.x)) / area;
        glm::vec3& sample = samples[std::size_t(y) * w + x];
        if (picture.texture) {
          // A texture replaces the colours of the vertices. Its pixels already contain their
          // alpha, so they are added as they are, while the plain colours below are still to be
          // weighted by theirs.
          const glm::vec2 uv = a.uv * u + b.uv * v + c.uv * (1 - u - v);
          const glm::vec4 pixel = picture.texture->At(uv * glm::vec2(picture.texture->Size())).Vector();
          sample = sample * (1 - pixel.a) + glm::vec3(pixel);  // premultiplied
          continue;
        }
        // Triangles are painted in the order of the indices, each over the ones before it, so that
        // order decides what lies on top.
        const glm::vec4 paint = ca * u + cb * v + cc * (1 - u - v);
        sample = glm::mix(sample, glm::vec3(paint), paint.a);
      }
    }
  }
  // Each pixel is the mean of its 16 samples: 8 black and 8 white ones give 0.5, which is stored
  // as 128.
  Pixels out(width, height);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      glm::vec3 sum(0);
      for (int sy = 0; sy < kSamples; ++sy) {
        for (int sx = 0; sx < kSamples; ++sx) sum += samples[std::size_t(y * kSamples + sy) * w + x * kSamples + sx];
      }
      for (int k = 0; k < 3; ++k) {
        out.rgb[(std::size_t(y) * width + x) * 3 + k] =
            std::lround(std::clamp(sum[k] / (kSamples * kSamples), 0.f, 1.f) * 255);
      }
    }
  }
  return out;
}

Pixels FromSurface(cairo_surface_t* surface, int width, int height) {
  // Cairo may hold back drawing, so it has to be flushed before the memory is read.
  cairo_surface_flush(surface);
  Pixels out(width, height);
  const int stride = cairo_image_surface_get_stride(surface);
  const std::uint8_t* data = cairo_image_surface_get_data(surface);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      // Cairo keeps four bytes a pixel, with blue first on a little-endian machine, so 2 - k turns
      // them into red, green and blue. Rows are found by the stride, which may be longer than the
      // pixels need.
      for (int k = 0; k < 3; ++k) out.rgb[(std::size_t(y) * width + x) * 3 + k] = data[y * stride + x * 4 + 2 - k];
    }
  }
  return out;
}

Pixels DrawByRsvg(const std::string& text, glm::dvec2 page, int width, int height) {
  RsvgHandle* handle = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), nullptr);
  // Empty pixels tell Check that librsvg couldn't read the text.
  if (!handle) return {};
  rsvg_handle_set_dpi(handle, 96);
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_RGB24, width, height);
  cairo_t* cairo = cairo_create(surface);
  // The surface starts black, and our own drawing starts on white.
  cairo_set_source_rgb(cairo, 1, 1, 1);
  cairo_paint(cairo);
  // The area has the exact size of the page, not the one rounded up for the surface, so both
  // drawings have the same scale.
  const RsvgRectangle area{0, 0, page.x, page.y};
  rsvg_handle_render_document(handle, cairo, &area, nullptr);
  // The pixels are copied here, before the surface that owns them is destroyed.
  Pixels out = FromSurface(surface, width, height);
  cairo_destroy(cairo);
  cairo_surface_destroy(surface);
  g_object_unref(handle);
  return out;
}

struct Result {
  std::string file, note;
  // Stays 1 for a file that couldn't be compared, so it is listed among the worst.
  double differing = 1;  // share of the pixels that look different
  double milliseconds = 0;
  std::size_t triangles = 0;
  int width = 0, height = 0;
};

/// A pixel looks the same when the other picture has its colour there or right beside it.
double Compare(const Pixels& a, const Pixels& b, Pixels* shown = nullptr) {
  // On the scale of 0 to 255, for the channel that differs most.
  constexpr int kVisible = 40;
  // Takes the largest difference of the three channels for each of the nine places around, and
  // returns the smallest of these. At the border the places are clamped, so edge pixels are simply
  // looked at again.
  auto unlike = [&](const Pixels& one, const Pixels& two, int x, int y) {
    int least = 255;
    for (int dy = -1; dy <= 1; ++dy) {
      for (int dx = -1; dx <= 1; ++dx) {
        const int nx = std::clamp(x + dx, 0, one.width - 1), ny = std::clamp(y + dy, 0, one.height - 1);
        int most = 0;
        for (int k = 0; k < 3; ++k) {
          most = std::max(most, std::abs(one.rgb[(std::size_t(y) * one.width + x) * 3 + k] -
                                         two.rgb[(std::size_t(ny) * two.width + nx) * 3 + k]));
        }
        least = std::min(least, most);
      }
    }
    return least;
  };
  std::size_t count = 0;
  for (int y = 0; y < a.height; ++y) {
    for (int x = 0; x < a.width; ++x) {
      // Both directions are needed. Where only b has a line one pixel wide, a's white finds white
      // beside the line and seems alike; b's line finds nothing like it in a, and gives the
      // difference away.
      const int difference = std::max(unlike(a, b, x, y), unlike(b, a, x, y));
      count += difference > kVisible;
      // White where the pictures agree, darker with twice the difference: 40 gives 175, and from
      // 128 on it is black. The picture handed in must already have the size of a.
      if (shown) {
        for (int k = 0; k < 3; ++k)
          shown->rgb[(std::size_t(y) * a.width + x) * 3 + k] = 255 - std::min(255, difference * 2);
      }
    }
  }
  return double(count) / (double(a.width) * a.height);
}

std::string ReadFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::ostringstream text;
  text << file.rdbuf();
  return text.str();
}

// Draws one file both ways and measures the difference. On failure it returns early with a note,
// and leaves the list of pictures untouched.
Result Check(const std::string& file, std::vector<Pixels>* pictures = nullptr) {
  Result result;
  result.file = file;
  const std::string text = ReadFile(file);
  std::shared_ptr<const VectorPicture> picture;
  // Only the parsing is timed, not the reading from disk or the drawing.
  const auto start = std::chrono::steady_clock::now();
  try {
    picture = VectorPicture::Parse(text);
  } catch (const std::exception& error) {
    result.note = error.what();
    return result;
  }
  result.milliseconds = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
  const glm::dvec2 page = picture->size * PixelsAUnit(*picture);
  // Rounded up so that no part of the page is cut off, with a small allowance for float errors:
  // 213.33 becomes 214, but 320.00001 stays 320.
  result.width = int(std::ceil(page.x - 0.01)), result.height = int(std::ceil(page.y - 0.01));
  result.triangles = picture->mesh->indices.size() / 3;
  // The summary in main counts these by comparing the note, so both texts must stay the same.
  if (picture->texture) result.note = "(as pixels)";
  const Pixels theirs = DrawByRsvg(text, page, result.width, result.height);
  if (theirs.rgb.empty()) {
    result.note = "librsvg can't read it";
    return result;
  }
  const Pixels ours = DrawPicture(*picture, result.width, result.height);
  Pixels difference(result.width, result.height);
  result.differing = Compare(theirs, ours, &difference);
  // The sheets show them in this order, from left to right.
  if (pictures) *pictures = {theirs, ours, difference};
  return result;
}

void WriteSheet(const std::string& path, const std::vector<Result>& results, std::size_t first, std::size_t count) {
  constexpr int kColumns = 2, kLabel = 14;
  // Rounded up, so ten pictures in two columns need five rows, and nine need five as well.
  const int rows = int(count + kColumns - 1) / kColumns;
  const int cellWidth = kSide * 3 + 12, cellHeight = kSide + kLabel;
  cairo_surface_t* sheet = cairo_image_surface_create(CAIRO_FORMAT_RGB24, cellWidth * kColumns, cellHeight * rows);
  cairo_t* cairo = cairo_create(sheet);
  cairo_set_source_rgb(cairo, 0.8, 0.85, 0.9);
  cairo_paint(cairo);
  for (std::size_t i = 0; i < count && first + i < results.size(); ++i) {
    const Result& result = results[first + i];
    const int x = int(i % kColumns) * cellWidth, y = int(i / kColumns) * cellHeight;
    std::vector<Pixels> pictures;
    // Results keep no pictures, so the file is drawn again here. If it couldn't be read, the list
    // stays empty and the cell has only its label.
    Check(result.file, &pictures);
    for (std::size_t k = 0; k < pictures.size(); ++k) {
      const Pixels& p = pictures[k];
      cairo_surface_t* one = cairo_image_surface_create(CAIRO_FORMAT_RGB24, p.width, p.height);
      std::uint8_t* data = cairo_image_surface_get_data(one);
      const int stride = cairo_image_surface_get_stride(one);
      for (int py = 0; py < p.height; ++py) {
        for (int px = 0; px < p.width; ++px) {
          for (int c = 0; c < 3; ++c)
            data[py * stride + px * 4 + 2 - c] = p.rgb[(std::size_t(py) * p.width + px) * 3 + c];
        }
      }
      // The bytes were written past cairo's back, and it must be told before it uses the surface
      // as a source.
      cairo_surface_mark_dirty(one);
      cairo_set_source_surface(cairo, one, x + int(k) * (kSide + 2), y + kLabel);
      cairo_paint(cairo);
      cairo_surface_destroy(one);
    }
    cairo_set_source_rgb(cairo, 0, 0, 0);
    cairo_move_to(cairo, x + 2, y + 11);
    cairo_show_text(cairo, fmt::format("{:.2f}% {} {}", result.differing * 100,
                                       std::filesystem::path(result.file).filename().string(), result.note)
                               .c_str());
  }
  cairo_destroy(cairo);
  cairo_surface_write_to_png(sheet, path.c_str());
  cairo_surface_destroy(sheet);
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 3) {
    fmt::print(stderr, "usage: compare-pictures out-folder file.svg|folder…\n");
    return 2;
  }
  const std::filesystem::path folder = arguments[1];
  std::filesystem::create_directories(folder);
  std::vector<std::string> files;
  for (int i = 2; i < count; ++i) {
    if (!std::filesystem::is_directory(arguments[i])) {
      files.push_back(arguments[i]);
      continue;
    }
    // Folders are searched to any depth for .svg files, while a file named directly is taken
    // whatever its ending.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(arguments[i])) {
      if (entry.path().extension() == ".svg") files.push_back(entry.path().string());
    }
  }
  // Has its full size before the workers start, so it never moves while they write. The counter
  // hands out each index once, and so no two of them touch the same result and no lock is needed.
  std::vector<Result> results(files.size());
  std::atomic<std::size_t> next{0};
  std::vector<std::jthread> workers;
  for (int i = 0; i < 4; ++i) {
    workers.emplace_back([&] {
      for (std::size_t k; (k = next++) < files.size();) results[k] = Check(files[k]);
    });
  }
  // Destroying the threads waits for them to finish. It has to come before the sort, which would
  // otherwise move results that are still being written.
  workers.clear();
  std::ranges::sort(results, [](const Result& a, const Result& b) { return a.differing > b.differing; });

  std::ofstream list(folder / "list.txt");
  std::size_t alike = 0, pixels = 0;
  double time = 0;
  for (const Result& r : results) {
    list << fmt::format("{:7.3f}% {:8.2f} ms {:7} triangles  {}  {}\n", r.differing * 100, r.milliseconds, r.triangles,
                        r.file, r.note);
    alike += r.differing < 0.005;
    pixels += r.note == "(as pixels)";
    time += r.milliseconds;
  }
  // At most three sheets of ten, taken from the sorted results: 12 files give one full sheet and
  // one with two pictures.
  for (int sheet = 0; sheet < 3; ++sheet) {
    if (std::size_t(sheet) * 10 < results.size()) {
      WriteSheet((folder / fmt::format("worst-{}.png", sheet + 1)).string(), results, sheet * 10, 10);
    }
  }
  fmt::print(
      "{} of {} pictures look the same (under 0.5 % of their pixels differ), {} of them as pixels; {:.2f} ms each to "
      "read\n",
      alike, results.size(), pixels, time / results.size());
}
