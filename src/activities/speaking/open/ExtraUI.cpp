#include "activities/speaking/open/ExtraUI.h"

#include "engine/assets/Template.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {

void ExtraUI::TakeExtraUI(const ExtraUI& other) {
  if (other.extralUI) {
    extralUI = other.extralUI;
    extralUI->SetActive(false);  // it isn't part of the activity, and would be visible during other steps
  }
  if (other.extralUIParent) extralUIParent = other.extralUIParent;
  allowCloneExtraUI = other.allowCloneExtraUI;
}

void ExtraUI::PlaceExtraUI(PracticeActivity& activity, engine::SceneObject& picture) {
  if (!extralUI) return;
  engine::SceneObject& extra = allowCloneExtraUI ? engine::Duplicate(*extralUI) : *extralUI;
  extralUI = nullptr;
  activity.AddExtralChildCompnent(extra);
  extra.SetParent(extralUIParent.Get());
  extra.transform.SetLocalPosition(glm::vec3(0));
  extra.transform.SetLocalAngles(glm::vec3(0));
  extra.transform.SetLocalScale(glm::vec3(1));
  extra.SetActive(true);
  extralUIParent->SetParent(&picture);
  extralUIParent->SetActive(true);
}

}  // namespace Inkleaf
