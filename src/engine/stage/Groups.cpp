#include "engine/stage/Groups.h"

#include "engine/scene/SceneObject.h"

namespace engine {

Groups Groups::On(const SceneObject& object) {
  // Checks the role of each class instead of casting, because each frame and touch does this for hundreds of objects.
  Groups groups;
  for (const Component* component : object.Components()) {
    const StageRole role = component->Class().stageRole;
    if (role == StageRole::Canvas) groups.canvas = component;
    if (role == StageRole::Group && component->IsEnabled()) static_cast<const StageGroup*>(component)->AddTo(groups);
  }
  return groups;
}

void Fade::AddTo(Groups& groups) const {
  groups.alpha *= alpha;
  groups.interactable &= interactable;
  groups.touchable &= touchable;
}

void Clip::AddTo(Groups& groups) const { groups.clipped = true; }

void SortingGroup::AddTo(Groups& groups) const { groups.sorting = this; }

void Mask::AddTo(Groups& groups) const {
  groups.mask = this;
  if (!groups.sorting) groups.sorting = this;
}

}  // namespace engine
