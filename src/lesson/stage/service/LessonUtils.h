#pragma once

#include "lesson/stage/background/LessonBackgroundLoader.h"

namespace ZM::LK::Core {

/// The stage on which a lesson plays. Activities reach it from everywhere.
class LessonUtils : public engine::Component {
 public:
  engine::Ref<LessonBackgroundLoader> backgroundLoader;

  /// The last one that was enabled; none where no lesson is on.
  static LessonUtils* Instance();
  LessonBackgroundLoader* BackgroundLoader() const { return backgroundLoader.Get(); }

  void OnEnabled() override;
};
ENGINE_DESCRIBE(LessonUtils, (engine::Component), (backgroundLoader))

}  // namespace ZM::LK::Core
