#include "engine/drawing/PictureParts.h"

#include "engine/base/Log.h"
#include "engine/drawing/Placeholder.h"
#include "engine/drawing/SvgReader.h"
#include "engine/files/Files.h"

#include <exception>

namespace engine {

std::shared_ptr<PictureParts> PictureParts::Load(const std::string& path) {
  auto parts = std::make_shared<PictureParts>();
  try {
    SvgDrawing drawing = ReadSvg(Files::ReadText(path).value_or(""), SvgParts::Groups);
    if (!drawing.beyondMesh.empty()) log::Warning("PictureParts: {}: shown without its {}", path, drawing.beyondMesh);
    for (SvgDrawing::Part& part : drawing.parts) {
      auto picture = std::make_shared<VectorPicture>();
      picture->name = part.id;
      picture->size = drawing.size;
      picture->pivot = part.pivot;
      picture->mesh = std::make_shared<Mesh>(std::move(part.mesh));
      const glm::vec2 around = part.parent < 0 ? glm::vec2(0) : drawing.parts[part.parent].pivot;
      parts->all.push_back({part.id, part.parent, part.shown, part.pivot - around, std::move(picture)});
    }
  } catch (const std::exception& error) {
    log::Error("PictureParts: {}: {}", path, error.what());
    parts->all = {{.picture = VectorPicture::Parse(kPlaceholderSvg)}};
  }
  return parts;
}

}  // namespace engine
