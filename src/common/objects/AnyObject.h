#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace Inkleaf {

/// An object, or that of a component: what helpers take that mean the whole object.
struct AnyObject {
  AnyObject(engine::SceneObject& of) : object(of) {}
  AnyObject(const engine::Component& of) : object(of.Object()) {}
  template <class T>
  AnyObject(const engine::Ref<T>& of) : AnyObject(*of) {}

  engine::SceneObject* operator->() const { return &object; }
  engine::SceneObject& object;
};

/// The objects behind any list of objects or components, held by Ref or pointer.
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
