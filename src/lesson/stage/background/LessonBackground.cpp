#include "lesson/stage/background/LessonBackground.h"

#include "engine/fields/Enum.h"
#include "lesson/stage/background/BackgroundTrasition.h"

namespace ZM::LK::Core {

void LessonBackground::TrySetTransition(float lerp) {
  if (transition) transition->SetBlend(lerp);
}

void CustomBackground::SetData(engine::Color color, DecoType decoType) {
  pureColorBG->SetTint(color);
  const std::string shown = engine::EnumName(decoType);
  for (engine::SceneObject* decoration : decoParent->Children()) decoration->SetActive(decoration->Name() == shown);
}

}  // namespace ZM::LK::Core
