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

/// Whether a search includes inactive objects.
enum class Include { ActiveOnly, Inactive };

/// An object in a scene: it has a name, a transform, a parent, ordered children and components.
class SceneObject final : public Owner {
 public:
  /// Creates an object under a parent, or at the top of the active scene. Usually templates do this.
  static SceneObject& Make(std::string name, SceneObject* parent = nullptr);
  ~SceneObject() override;

  Transform transform{*this};
  int layer = 0;  // for cameras and rays, by number: see Layers
  std::string tag;

  const std::string& Name() const { return name; }
  void SetName(std::string value) { name = std::move(value); }
  /// The path from the top of its scene, such as "Garden/Gate/Latch".
  std::string Path() const;
  std::string Label() const override { return Path(); }
  Scene* GetScene() const;

  // The object tree.
  SceneObject* Parent() const { return parent; }
  /// Moves it under another parent, as its last child; null moves it to the top of its scene.
  /// Keeps its position in the world, or else its position relative to the parent.
  void SetParent(SceneObject* to, bool keepWorldPlace = true);
  std::span<SceneObject* const> Children() const { return children; }
  /// Throws if there is no such child.
  SceneObject& Child(std::size_t index) const;
  std::size_t SiblingIndex() const;
  void SetSiblingIndex(std::size_t index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(static_cast<std::size_t>(-1)); }
  bool IsUnder(const SceneObject& ancestor) const;  // true for itself
  /// Finds a descendant by its path, such as "Visual/Icon", also inactive ones. Null if there is none.
  SceneObject* Find(std::string_view path) const;
  /// The same, but throws an error that names the path if there is none.
  SceneObject& NeedChild(std::string_view path) const;

  // Three different states: the object's own, the object's and all its parents', and the component's own.
  bool IsActive() const { return active; }
  bool IsActiveInScene() const { return activeInScene; }
  void SetActive(bool on);

  // Components.
  template <class T>
  T& Add() {
    return static_cast<T&>(Add(ClassOf<T>()));
  }
  /// Calls `prepare` before the component's first OnCreated, to set fields or register it somewhere.
  template <class T, class F>
  T& Add(F prepare) {
    return static_cast<T&>(Add(ClassOf<T>(), [&prepare](Component& made) { prepare(static_cast<T&>(made)); }));
  }
  Component& Add(const ClassInfo& info, const std::function<void(Component&)>& prepare = {});

  /// The first component of a class, base class or interface on this object, or null.
  template <class T>
  T* Get() const {
    for (Component* component : components) {
      if (T* found = As<T>(component)) return found;
    }
    return nullptr;
  }
  /// The same, but throws an error that names the class if there is none.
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
  /// The first T on this object or below it, depth first in the order of the children; null if there is none.
  template <class T>
  T* GetBelow(Include which = Include::ActiveOnly) const {
    if (which == Include::ActiveOnly && !activeInScene) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const SceneObject* child : children) {
      if (T* found = child->GetBelow<T>(which)) return found;
    }
    return nullptr;
  }
  /// The first on this object or below it, also on inactive ones. Throws an error that names the class if there is
  /// none.
  template <class T>
  T& NeedBelow() const {
    if (T* found = GetBelow<T>(Include::Inactive)) return *found;
    ThrowMissing(TypeName<T>(), " at or below it");
  }
  template <class T>
  std::vector<T*> GetAllBelow(Include which = Include::ActiveOnly) const {
    std::vector<T*> all;
    CollectBelow(all, which);
    return all;
  }
  /// On this object or the nearest parent that has one, or null.
  template <class T>
  T* GetAbove() const {
    for (const SceneObject* at = this; at; at = at->parent) {
      if (T* found = at->Get<T>()) return found;
    }
    return nullptr;
  }
  /// The same, but throws an error that names the class if there is none.
  template <class T>
  T& NeedAbove() const {
    if (T* found = GetAbove<T>()) return *found;
    ThrowMissing(TypeName<T>(), " at or above it");
  }
  std::span<Component* const> Components() const { return components; }

  /// Destroys the object at the end of the frame. From this call on it is no longer drawn, touched, updated or found,
  /// and isn't a child of its parent. Existing references stay valid until the end of the frame; then its components
  /// are disabled and destroyed, and every Ref to them becomes null.
  void Destroy();
  /// Destroys the object within this call. The memory is kept until the end of the frame, so that a component may do
  /// this to itself.
  void DestroyNow();
  bool IsDestroyed() const { return destroyed; }

  /// Calls the function for each object of the tree, this one first, depth first.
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
  [[noreturn]] void ThrowMissing(std::string_view what, std::string_view where = "") const;

  void Unlink();
  void Link(SceneObject* to, Scene* scene);
  void UpdateActive(bool parentActive);
  void MarkActive();
  void WakeAndEnable();
  Component& Attach(const ClassInfo& info);  // doesn't call any of its methods

  std::string name;
  SceneObject* parent = nullptr;
  Scene* scene = nullptr;  // only set for top objects; others use their parent's
  std::vector<SceneObject*> children;
  std::vector<Component*> components;
  bool active = true;
  bool activeInScene = false;
  bool destroyed = false;
};

/// Whether the object's path ends like this: "A/B" matches an object named B in one named A.
bool EndsWithPath(const SceneObject& object, std::string_view pathEnd);

}  // namespace engine
