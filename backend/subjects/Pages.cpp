/// The web pages to which the configuration links, and the learning report.
#include "Backend.h"
#include "Html.h"
#include "ReadFile.h"
#include "Route.h"
#include "engine/drawing/ImageFile.h"
#include "engine/drawing/SvgPixels.h"
#include "engine/files/Files.h"

namespace backend {
namespace {

void Serve(Call& call, const std::filesystem::path& folder, std::string_view name) {
  const auto file = engine::Files::Inside(folder, name);
  const auto text = file ? ReadFile(*file) : std::nullopt;
  if (!text) {
    call.response.status = 404;
    if (name != "missing.html") Serve(call, call.backend.options.data / "pages", "missing.html");
    return;
  }
  call.response.set_content(InLanguageOf(call, *text), name.ends_with(".css")   ? "text/css"
                                                       : name.ends_with(".js")  ? "text/javascript"
                                                       : name.ends_with(".svg") ? "image/svg+xml"
                                                                                : "text/html; charset=utf-8");
}

const Route pages("GET", "/pages/*", [](Call& call) {
  Serve(call, call.backend.options.data / "pages", call.path.substr(std::string_view("/pages/").size()));
});

/// "parents/news.png" is rendered from "parents/news.svg", for clients that can't show SVG.
const Route pictures("GET", "/pictures/*", [](Call& call) {
  std::string name = call.path.substr(std::string_view("/pictures/").size());
  const bool inPixels = name.ends_with(".png");
  if (inPixels) name.replace(name.size() - 4, 4, ".svg");
  Serve(call, call.backend.options.pictures, name);
  if (!inPixels || call.response.status == 404) return;
  constexpr int kSide = 512;
  const auto drawn = engine::DrawSvgPixels(call.response.body, {.size = {kSide, kSide}, .pixels = {kSide, kSide}});
  const std::vector<std::uint8_t> png = engine::ImageFile::EncodePng(*drawn.texture);
  call.response.set_content(reinterpret_cast<const char*>(png.data()), png.size(), "image/png");
});

/// The page fetches the child's results itself, with the token in its address.
const Route report("GET", "/h5pages/*", [](Call& call) {
  call.response.set_header("Cache-Control", "no-store");
  Serve(call, call.backend.options.data / "pages", call.path.ends_with("/lk/lessonReport/") ? "report.html" : "");
});

}  // namespace
}  // namespace backend
