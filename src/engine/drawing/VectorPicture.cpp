#include "engine/drawing/VectorPicture.h"

#include "engine/base/Log.h"
#include "engine/drawing/SvgReader.h"

#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace engine {
namespace {

constexpr std::string_view kPlaceholder = R"(<svg viewBox="0 0 100 100">
  <rect x="6" y="6" width="88" height="88" rx="22" fill="#FBF6EA" stroke="#2B3A42" stroke-width="4"/>
  <path d="M37 40 a13.5 13.5 0 1 1 19 12.5 q-6 3 -6 9" fill="none" stroke="#FF7E6B" stroke-width="8" stroke-linecap="round"/>
  <circle cx="50" cy="74" r="5" fill="#FF7E6B"/>
</svg>)";

}  // namespace

std::shared_ptr<const VectorPicture> VectorPicture::Load(const std::string& path) {
  const std::string name = std::filesystem::path(path).stem().string();
  try {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("an SVG file was expected, and none can be opened");
    std::ostringstream text;
    text << file.rdbuf();
    return Parse(text.view(), name);
  } catch (const std::exception& error) {
    log::Error("VectorPicture: {}: {}", path, error.what());
    return Parse(kPlaceholder, name);
  }
}

std::shared_ptr<const VectorPicture> VectorPicture::Parse(std::string_view svg, std::string name) {
  SvgDrawing drawing = ReadSvg(svg);
  auto picture = std::make_shared<VectorPicture>();
  picture->name = std::move(name);
  picture->size = drawing.size;
  picture->mesh = std::make_shared<Mesh>(std::move(drawing.mesh));
  return picture;
}

}  // namespace engine
