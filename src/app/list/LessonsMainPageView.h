#pragma once

#include "app/list/LessonsManager.h"
#include "app/navigation/LKMainPageView.h"

namespace Inkleaf {

class LessonsMainPageView : public LKNavigableMainPageView {
 public:
  engine::Ref<LessonsManager> lessonsManager;

  void Initialize() override { lessonsManager->Initialize(); }
};
ENGINE_DESCRIBE(LessonsMainPageView, (LKNavigableMainPageView), (lessonsManager))

}  // namespace Inkleaf
