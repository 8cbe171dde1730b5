#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// An example scene, written in templates as ["Garden", "Everything answers a tap"].
struct Example {
  std::string scene;
  std::string about;
};
ENGINE_DESCRIBE(Example, (), (scene, about))

/// Makes a button for each example, named after its scene.
class ExampleList : public engine::Component {
 public:
  std::vector<Example> examples;
  engine::Ref<engine::SceneObject> buttonTemplate;

  void OnCreated() override;
  void OnStarted() override;
};
ENGINE_DESCRIBE(ExampleList, (engine::Component), (examples, buttonTemplate))

}  // namespace Inkleaf
