#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/stage/Collider.h"
#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

#include <optional>

namespace ZM::LK::Lesson {

/// A target for dragged things. It is highlighted while something is dragged, until it is full. It is also a node of
/// a chain: its children are its reaction.
class DropArea : public Core::FinishListener {
 public:
  engine::Ref<engine::Collider> colliderArea;   // default: the first on its object or below
  engine::Ref<engine::SceneObject> hintVisual;  // grows a little; a character in it opens its arms
  bool highlightEnabled = false;                // the highlight is shown

  virtual bool IsFull() const = 0;
  bool IsOverlap(glm::vec3 position) const { return colliderArea->IsEnabled() && colliderArea->Answers(position); }
  void ToggleEnable(bool on) { colliderArea->SetEnabled(on); }
  virtual void ToggleBasicHint(bool on);

  void DoInitialize() override;
  void ResetListener() override;
  void SendAllInteractFinishCallback() override { Report(std::exchange(OnFinish, {})); }

 protected:
  FinishCallback OnFinish;

 private:
  std::optional<glm::vec3> visualOriginalScale;
  engine::Tween growing;
  bool inHint = false;
};
ENGINE_DESCRIBE(DropArea, (Core::FinishListener), (colliderArea, hintVisual))

}  // namespace ZM::LK::Lesson
