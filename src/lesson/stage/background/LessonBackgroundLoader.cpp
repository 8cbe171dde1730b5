#include "lesson/stage/background/LessonBackgroundLoader.h"

#include "engine/assets/Template.h"
#include "engine/fields/Enum.h"

namespace ZM::LK::Core {

LessonBackground& LessonBackgroundLoader::Load(LessonBackgroundType type) {
  for (const auto& [loaded, background] : backgroundDictionary) {
    if (loaded == type) return *background;
  }
  auto& made = engine::Make<LessonBackground>(BACKGROUND_PATH + engine::EnumName(type), &Object());
  backgroundDictionary.emplace_back(type, &made);
  return made;
}

void LessonBackgroundLoader::Arrange() {
  float parked = 0;
  for (const auto& [type, background] : backgroundDictionary) {
    background->GetTransform().SetLocalPosition(type == currentBackgroundType ? glm::vec3(0)
                                                                              : BACKGROUND_HIDE_POSITION * ++parked);
  }
}

void LessonBackgroundLoader::ChangeBackgroundImmediately(LessonBackgroundType type, engine::Color color,
                                                         CustomBackground::DecoType decoType) {
  if (auto* custom = dynamic_cast<CustomBackground*>(&Load(type))) custom->SetData(color, decoType);
  currentBackgroundType = type;
  Arrange();
}

void LessonBackgroundLoader::SwitchToBackground(LessonBackgroundType type) {
  Load(type);
  currentBackgroundType = type;
  Arrange();
}

}  // namespace ZM::LK::Core
