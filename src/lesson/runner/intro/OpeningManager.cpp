#include "lesson/runner/intro/OpeningManager.h"

#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

void OpeningManager::Initialize() {
  const engine::Ref utils = Object().GetBelow<ZM::LK::Core::LessonUtils>();
  utils->Initialize();
  introRunner->Object().SetActive(true);
  introRunner->Initialize(*utils);
  introRunner->StartRun(engine::Bind(this, [this] { OnOpeningPageFinished(); }));
}

}  // namespace Inkleaf
