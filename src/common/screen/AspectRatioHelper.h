#pragma once

#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

#include <map>
#include <string>
#include <vector>

namespace Inkleaf {

/// The area that a screen of another shape would show, as corners in the world.
struct AspectRatioData {
  glm::vec3 lb, rb, lt, rt;  // left and right, bottom and top
  float aspectratio;
  std::string name;
};

/// For authors: calculates the visible areas of other screens for a camera.
class AspectRatioHelper : public engine::Component {
 public:
  std::vector<std::string> Resolutions;  // "1920x1080" or "16:9"

  std::vector<AspectRatioData> data;
  std::map<float, engine::Color> aspects;  // the colour of each shape

  void ReadData();

  void OnFrame() override {
    if (!Resolutions.empty()) ReadData();
  }
};
ENGINE_DESCRIBE(AspectRatioHelper, (engine::Component), (Resolutions))

}  // namespace Inkleaf
