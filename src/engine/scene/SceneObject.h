#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

class Scene;

/// Whether a look-up also sees objects that are switched off.
enum class Include { ActiveOnly, Inactive };

/// A thing in a scene: a name, a place, a parent, ordered children and components.
class SceneObject final : public Owner {
 public:
  /// Makes an object under a parent, or at the top of the active scene. Templates are the usual way.
  static SceneObject& Make(std::string name, SceneObject* parent = nullptr);
  ~SceneObject() override;

  Transform transform{*this};
  int layer = 0;  // for cameras and rays, by number: see Layers
  std::string tag;

  const std::string& Name() const { return name; }
  void SetName(std::string value) { name = std::move(value); }
  /// "Garden/Gate/Latch", from the top of its scene.
  std::string Path() const;
  std::string Label() const override { return Path(); }
  Scene* GetScene() const;

  // The tree.
  SceneObject* Parent() const { return parent; }
  /// Moves it under another parent, as its last child; none puts it at the top of its scene.
  /// Its place in the world stays, or else its place in the parent.
  void SetParent(SceneObject* to, bool keepWorldPlace = true);
  std::span<SceneObject* const> Children() const { return children; }
  /// Throws where there is no such child.
  SceneObject& Child(std::size_t index) const;
  std::size_t SiblingIndex() const;
  void SetSiblingIndex(std::size_t index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(static_cast<std::size_t>(-1)); }
  bool IsUnder(const SceneObject& ancestor) const;  // itself included
  /// "Visual/Icon": from child to child, hidden ones too. None where there is no such path.
  SceneObject* Find(std::string_view path) const;

  // Three different things: its own switch, that of all its parents too, and a component's own.
  bool IsActive() const { return active; }
  bool IsActiveInScene() const { return activeInScene; }
  void SetActive(bool on);

  // Components.
  template <class T>
  T& Add() {
    return static_cast<T&>(Add(ClassOf<T>()));
  }
  /// With fields set, or registered somewhere, before its first call.
  template <class T, class F>
  T& Add(F prepare) {
    return static_cast<T&>(Add(ClassOf<T>(), [&prepare](Component& made) { prepare(static_cast<T&>(made)); }));
  }
  Component& Add(const ClassInfo& info, const std::function<void(Component&)>& prepare = {});

  /// The first component of a class, base class or interface on this object; none if there is none.
  template <class T>
  T* Get() const {
    for (Component* component : components) {
      if (T* found = As<T>(component)) return found;
    }
    return nullptr;
  }
  /// The same, where it must be there: throws and names what was missing.
  template <class T>
  T& Need() const {
    if (T* found = Get<T>()) return *found;
    ThrowMissing(TypeName<T>());
  }
  template <class T>
  T& GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
  }
  template <class T>
  std::vector<T*> GetAll() const {
    std::vector<T*> all;
    Collect(all);
    return all;
  }
  /// On this object or below it, depth first in the order of the children.
  template <class T>
  T* GetBelow(Include which = Include::ActiveOnly) const {
    if (which == Include::ActiveOnly && !activeInScene) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const SceneObject* child : children) {
      if (T* found = child->GetBelow<T>(which)) return found;
    }
    return nullptr;
  }
  template <class T>
  std::vector<T*> GetAllBelow(Include which = Include::ActiveOnly) const {
    std::vector<T*> all;
    CollectBelow(all, which);
    return all;
  }
  /// On this object or the nearest parent that has one.
  template <class T>
  T* GetAbove() const {
    for (const SceneObject* at = this; at; at = at->parent) {
      if (T* found = at->Get<T>()) return found;
    }
    return nullptr;
  }
  std::span<Component* const> Components() const { return components; }

  /// From this call on it is not drawn, touched, updated or found, and no child of its parent. Who
  /// holds it can still use it until the end of the frame; then its components are disabled and
  /// destroyed, and every Ref to them reads as none.
  void Destroy();
  /// The same, but all at once. (The memory stays until the end of the frame, so that a component may
  /// do this to itself.)
  void DestroyNow();
  bool IsDestroyed() const { return destroyed; }

  /// Calls for each object of the tree, this one first, depth first.
  void ForEach(const std::function<void(SceneObject&)>& call);

 private:
  friend class Component;
  friend class Scenes;
  friend class World;
  friend class TreeBuilder;

  explicit SceneObject(std::string called) : name(std::move(called)) {}

  template <class T>
  static T* As(Component* component) {
    if constexpr (std::is_same_v<T, Component>) {
      return component;
    } else {
      if (component->Class().type == typeid(T)) return dynamic_cast<T*>(component);
      if constexpr (std::is_final_v<T>) return nullptr;
      return dynamic_cast<T*>(component);
    }
  }
  template <class T>
  void Collect(std::vector<T*>& all) const {
    for (Component* component : components) {
      if (T* found = As<T>(component)) all.push_back(found);
    }
  }
  template <class T>
  void CollectBelow(std::vector<T*>& all, Include which) const {
    if (which == Include::ActiveOnly && !activeInScene) return;
    Collect(all);
    for (const SceneObject* child : children) child->CollectBelow(all, which);
  }
  [[noreturn]] void ThrowMissing(std::string_view type) const;

  void Unlink();
  void Link(SceneObject* to, Scene* scene);
  void UpdateActive(bool parentActive);
  void MarkActive();
  void WakeAndEnable();
  Component& Attach(const ClassInfo& info);  // without a call to it

  std::string name;
  SceneObject* parent = nullptr;
  Scene* scene = nullptr;  // of a top object; others ask their parent
  std::vector<SceneObject*> children;
  std::vector<Component*> components;
  bool active = true;
  bool activeInScene = false;
  bool destroyed = false;
};

/// "A/B" fits an object named B in one named A.
bool EndsWithPath(const SceneObject& object, std::string_view pathEnd);

}  // namespace engine
