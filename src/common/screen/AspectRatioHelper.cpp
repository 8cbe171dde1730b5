#include "common/screen/AspectRatioHelper.h"

#include "common/text/TextTools.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"

namespace Inkleaf {

using engine::Camera;
using engine::Random;

void AspectRatioHelper::ReadData() {
  data.clear();
  for (const std::string& name : Resolutions) {
    const auto parts = Split(name, {"x", ":"});
    if (parts.size() < 2) return;
    const auto width = ReadInteger(parts[0]), height = ReadInteger(parts[1]);
    if (!width || !height || *height == 0) {
      engine::log::Error("AspectRatioHelper: \"{}\" is no pair of whole numbers", name);
      continue;
    }
    const float ratio = static_cast<float>(*width) / static_cast<float>(*height);
    aspects.try_emplace(ratio, engine::Color{Random::Float(), Random::Float(), Random::Float()});
    const auto* own = Object().Get<Camera>();
    const Camera* main = Camera::Main();
    if (!own || !main) {
      engine::log::Error("You need to attach this script to an object with a camera component !");
      continue;
    }
    const glm::ivec2 screen = engine::Screen::Size();
    const glm::vec2 middle(screen / 2), half = glm::vec2(ratio, 1) * static_cast<float>(screen.y) / 2.f;
    const auto corner = [&](float x, float y) {
      return main->ToWorld(middle + half * glm::vec2(x, y), own->GetTransform().Position().z);
    };
    data.push_back({corner(-1, -1), corner(1, -1), corner(-1, 1), corner(1, 1), ratio, name});
  }
}

}  // namespace Inkleaf
