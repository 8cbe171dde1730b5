#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// Builds trees whose components are not called yet: prototypes of templates, and copies until they are
/// complete.
class TreeBuilder {
 public:
  static SceneObject* MakeObject(std::string name, SceneObject* parent);
  static Component& Attach(SceneObject& object, const ClassInfo& info) { return object.Attach(info); }
  /// Only sets the initial state: the components don't run yet.
  static void SetEnabled(Component& component, bool on);
  static void SetActive(SceneObject& object, bool on) { object.active = on; }
  static void Delete(SceneObject* object);

  /// Copies a tree: local placements, switches, components with their described fields, and references
  /// from one part of the tree to another.
  static SceneObject* Copy(const SceneObject& source);
  /// Puts a tree in its place in the world; its components are created and enabled before this returns.
  static SceneObject& Enter(SceneObject& object, SceneObject* parent);
  /// The same for the top objects of a scene: all of them are in it before the first component is called.
  static void EnterAll(const std::vector<SceneObject*>& tops);
};

}  // namespace engine
