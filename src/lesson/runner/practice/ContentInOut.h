#pragma once

#include "engine/scene/SceneObject.h"
#include "lesson/runner/practice/ActivityChildComponent.h"

namespace Inkleaf {

/// Slides an activity's content in from the right and out to the left. All positions are local.
class ContentInOut : public ActivityChildComponent {
 public:
  engine::Ref<engine::SceneObject> content;  // default: its own object
  float entryExitTime = 0.5f;
  float alignToCenterTime = 0.1f;
  glm::vec3 jerkOffset{0.8f, 0, 0};  // how far it overshoots
  float delayedExitForQuestions = 1;
  bool overrideCenterPos = false;
  glm::vec3 overrideCenterPosition{0};
  glm::vec3 outOfScreenPosition{30, 0, 0};
  glm::vec3 centralScreenPosition{0};

  /// Hides the content.
  void Initialize(engine::Callback<CompEvent> handle) override;
  void Hide() { Content().SetActive(false); }
  void ShowInCenter();
  engine::Routine PlayMoveIn();
  engine::Routine PlayMoveOut();

 private:
  engine::SceneObject& Content() const { return content ? *content : Object(); }
  glm::vec3 Center() const { return overrideCenterPos ? overrideCenterPosition : centralScreenPosition; }
};
ENGINE_DESCRIBE(ContentInOut, (ActivityChildComponent),
                (content, entryExitTime, alignToCenterTime, jerkOffset, delayedExitForQuestions, overrideCenterPos,
                 overrideCenterPosition, outOfScreenPosition, centralScreenPosition, ShowInCenter))

}  // namespace Inkleaf
