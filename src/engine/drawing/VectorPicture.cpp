#include "engine/drawing/VectorPicture.h"

#include "engine/base/Log.h"
#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/Placeholder.h"
#include "engine/drawing/SvgPixels.h"
#include "engine/drawing/SvgReader.h"
#include "engine/drawing/Tessellator.h"
#include "engine/files/Files.h"

#include <glm/common.hpp>

#include <algorithm>
#include <filesystem>
#include <optional>
#include <stdexcept>

namespace engine {
namespace {

// The longer side of a picture that is drawn pixel by pixel: as many as it has units, within these.
constexpr float kLeastPixels = 512, kMostPixels = 1280;

void UsePixels(VectorPicture& picture, std::string_view svg, glm::vec2 pageCorner, const std::string& part) {
  const glm::vec2 units = picture.size * float(VectorPicture::kUnitsPerWorldUnit);
  const float longer = std::max(units.x, units.y);
  const glm::vec2 pixels = units * (std::clamp(longer, kLeastPixels, kMostPixels) / longer);
  const SvgPage page{pageCorner, units, glm::max(glm::ivec2(glm::round(pixels)), 1)};
  const SvgPixels drawn = DrawSvgPixels(svg, page, part);
  const glm::vec2 corner = picture.size * -0.5f - picture.pivot;
  picture.texture = drawn.texture;
  picture.mesh = std::make_shared<const Mesh>(
      MeshBuilder::Quad({corner + drawn.area.min * picture.size, corner + drawn.area.max * picture.size}));
}

}  // namespace

std::shared_ptr<const VectorPicture> VectorPicture::Load(const std::string& path) {
  const std::size_t hash = std::min(path.find('#'), path.size());
  const std::string file = path.substr(0, hash), part = path.substr(std::min(hash + 1, path.size()));
  const std::string name = part.empty() ? std::filesystem::path(file).stem().string() : part;
  try {
    const std::optional<std::string> text = Files::ReadText(file);
    if (!text) throw std::runtime_error("an SVG file was expected, and none can be read");
    return Parse(*text, name, part);
  } catch (const std::exception& error) {
    log::Error("VectorPicture: {}: {}", path, error.what());
    auto card = std::make_shared<VectorPicture>(*Parse(kPlaceholderSvg, name));
    card->standsIn = true;
    return card;
  }
}

std::shared_ptr<const VectorPicture> VectorPicture::Parse(std::string_view svg, std::string name,
                                                          const std::string& part) {
  SvgDrawing drawing = ReadSvg(svg, SvgParts::One, part);
  auto picture = std::make_shared<VectorPicture>();
  picture->name = std::move(name);
  picture->size = drawing.size;
  picture->pivot = drawing.parts.at(0).pivot;
  picture->mesh = std::make_shared<Mesh>(std::move(drawing.parts[0].mesh));
  if (!drawing.beyondMesh.empty()) {
    try {
      UsePixels(*picture, svg, drawing.corner, part);
    } catch (const std::exception& error) {
      log::Warning("VectorPicture: {}: shown without its {}: {}", picture->name, drawing.beyondMesh, error.what());
    }
  }
  return picture;
}

std::vector<std::vector<glm::vec2>> VectorPicture::Outlines() const {
  engine::Outlines triangles;
  for (std::size_t i = 0; i + 2 < mesh->indices.size(); i += 3) {
    Outline& triangle = triangles.emplace_back(Outline{{}, true});
    float alpha = 0;
    for (std::size_t k = 0; k < 3; ++k) {
      const Vertex& corner = mesh->vertices[mesh->indices[i + k]];
      triangle.points.emplace_back(corner.position);
      alpha += corner.color >> 24;
    }
    const glm::dvec2 a = triangle.points[1] - triangle.points[0], b = triangle.points[2] - triangle.points[0];
    if (alpha == 0 || a.x * b.y == a.y * b.x) triangles.pop_back();
  }
  Tessellator tessellator;
  tessellator.Fill(triangles, Tessellator::Rule::NonZero);
  std::vector<std::vector<glm::vec2>> outlines;
  for (const Outline& outline : tessellator.RimOutlines()) {
    outlines.emplace_back(outline.points.begin(), outline.points.end());
  }
  return outlines;
}

}  // namespace engine
