/*
 * Reports a picture's sorting layer as a number, and hides objects by name.
 */
#include "devtools/examples/SceneUtilities.h"

#include "engine/scene/SceneObject.h"
#include "engine/stage/SortingLayers.h"

#include <algorithm>

namespace Inkleaf {

int ZMSortingProxyExample::GetSortingLayerValue() const {
  return engine::SortingLayers::Number(spriteRenderer->sortingLayer);
}

void HideObjectByName::OnStarted() {
  std::vector<engine::SceneObject*> hidden;
  Object().ForEach([&](engine::SceneObject& object) {
    if (object.IsActiveInScene() && std::ranges::find(objectNames, object.Name()) != objectNames.end()) {
      hidden.push_back(&object);
    }
  });
  // Hidden after the search, because hiding a parent during it would make its children inactive in
  // the scene, and the check above would then skip them.
  for (engine::SceneObject* object : hidden) object->SetActive(false);
}

}  // namespace Inkleaf
