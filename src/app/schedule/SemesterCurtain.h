#pragma once

#include "engine/fields/Describe.h"
#include "engine/run/PageChange.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Inkleaf {

/// The transition between semesters: leaves cover the page from its corners, and open again. Each child object is a
/// piece that moves by its own size.
class SemesterCurtain : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scrollBackgroundParent;  // scaled up while the curtain closes

  void PlayCurtainInOut(engine::Callback<> onCover, engine::Callback<> onDone);

 private:
  void PlayCurtain(bool isShow, engine::Callback<> onDone);

  std::optional<engine::PageChange> change;
};
ENGINE_DESCRIBE(SemesterCurtain, (engine::Component), (scrollBackgroundParent))

}  // namespace Inkleaf
