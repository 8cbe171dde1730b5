#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace Inkleaf {

/// A parameter for helpers that work with a whole object: takes an object or any of its components.
struct AnyObject {
  AnyObject(engine::SceneObject& of) : object(of) {}
  AnyObject(const engine::Component& of) : object(of.Object()) {}
  template <class T>
  AnyObject(const engine::Ref<T>& of) : AnyObject(*of) {}

  engine::SceneObject* operator->() const { return &object; }
  engine::SceneObject& object;
};

/// The objects of any list of objects or components, held by Ref or pointer.
struct ObjectList : std::vector<engine::SceneObject*> {
  using vector::vector;
  template <class List>
    requires requires(const List& list) { AnyObject(**list.begin()); }
  ObjectList(const List& list) {
    reserve(list.size());
    for (const auto& one : list) push_back(&AnyObject(*one).object);
  }
};

}  // namespace Inkleaf
