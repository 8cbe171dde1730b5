#include "engine/scene/SceneObject.h"

#include "engine/scene/World.h"

#include <boost/container/small_vector.hpp>
#include <fmt/format.h>

#include <algorithm>

namespace engine {

SceneObject& SceneObject::Make(std::string name, SceneObject* parent) {
  auto* object = new SceneObject(std::move(name));
  object->Link(parent, &World::Get().scenes.Active());
  object->activeInScene = !parent || parent->activeInScene;
  return *object;
}

SceneObject::~SceneObject() {
  for (Component* component : components) delete component;
  for (SceneObject* child : children) delete child;
}

std::string SceneObject::Path() const { return parent ? parent->Path() + "/" + name : name; }

Scene* SceneObject::GetScene() const {
  const SceneObject* top = this;
  while (top->parent) top = top->parent;
  return top->scene;
}

void SceneObject::Unlink() {
  if (parent) {
    std::erase(parent->children, this);
  } else if (scene) {
    std::erase(scene->objects, this);
  }
}

void SceneObject::Link(SceneObject* to, Scene* in) {
  parent = to;
  scene = to ? nullptr : in;
  if (to) {
    to->children.push_back(this);
  } else if (in) {
    in->objects.push_back(this);
  }
}

void SceneObject::SetParent(SceneObject* to, bool keepWorldPlace) {
  if (destroyed || to == parent) return;
  if (to && (to->destroyed || to->IsUnder(*this))) {
    throw std::logic_error(fmt::format("{} can't become a child of {}", Path(), to->Path()));
  }
  const glm::vec3 position = transform.Position();
  const glm::quat rotation = transform.Rotation();
  const glm::vec3 scale = transform.WorldScale();
  Scene* in = GetScene();
  Unlink();
  Link(to, in);
  transform.Changed();
  if (keepWorldPlace) {
    const glm::vec3 outer = to ? to->transform.WorldScale() : glm::vec3(1);
    for (int i = 0; i < 3; ++i) {
      if (outer[i] != 0) transform.scale[i] = scale[i] / outer[i];
    }
    transform.SetRotation(rotation);
    transform.SetPosition(position);
  }
  UpdateActive(!to || to->activeInScene);
}

SceneObject& SceneObject::Child(std::size_t index) const {
  if (index >= children.size()) {
    throw MissingReference(fmt::format("{} has {} children; number {} was asked for", Path(), children.size(), index));
  }
  return *children[index];
}

std::size_t SceneObject::SiblingIndex() const {
  const auto& all = parent ? parent->children : scene->objects;
  return static_cast<std::size_t>(std::find(all.begin(), all.end(), this) - all.begin());
}

void SceneObject::SetSiblingIndex(std::size_t index) {
  if (destroyed || (!parent && !scene)) return;
  auto& all = parent ? parent->children : scene->objects;
  std::erase(all, this);
  all.insert(all.begin() + static_cast<std::ptrdiff_t>(std::min(index, all.size())), this);
}

bool SceneObject::IsUnder(const SceneObject& ancestor) const {
  for (const SceneObject* at = this; at; at = at->parent) {
    if (at == &ancestor) return true;
  }
  return false;
}

SceneObject* SceneObject::Find(std::string_view path) const {
  const auto slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  for (SceneObject* child : children) {
    if (child->name != first) continue;
    if (slash == std::string_view::npos) return child;
    if (SceneObject* found = child->Find(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

void SceneObject::SetActive(bool on) {
  if (active == on || destroyed) return;
  active = on;
  UpdateActive(!parent || parent->activeInScene);
}

void SceneObject::UpdateActive(bool parentActive) {
  const bool now = active && parentActive;
  if (now == activeInScene) return;
  if (now) {
    // The whole tree is marked as active before the first callback.
    MarkActive();
    WakeAndEnable();
    return;
  }
  boost::container::small_vector<SceneObject*, 64> left;
  const auto mark = [&left](auto& self, SceneObject& object) -> void {
    object.activeInScene = false;
    left.push_back(&object);
    for (SceneObject* child : object.children) {
      if (child->activeInScene) self(self, *child);
    }
  };
  mark(mark, *this);
  for (SceneObject* object : left) {
    for (std::size_t i = 0; i < object->components.size(); ++i) {
      Component& component = *object->components[i];
      if (object->activeInScene) break;  // a callback has activated it again
      World::Get().routines.StopAllOf(component, false);
      component.Rest();
    }
  }
}

void SceneObject::MarkActive() {
  activeInScene = true;
  for (SceneObject* child : children) {
    if (child->active) child->MarkActive();
  }
}

void SceneObject::WakeAndEnable() {
  // A callback may deactivate, move or destroy any part of the tree. Memory is kept until the end of the frame, so it
  // is enough to check the state again before each call.
  boost::container::small_vector<Component*, 128> all;
  const auto collect = [&all](auto& self, SceneObject& object) -> void {
    if (!object.activeInScene) return;
    all.insert(all.end(), object.components.begin(), object.components.end());
    for (SceneObject* child : object.children) self(self, *child);
  };
  collect(collect, *this);
  for (Component* component : all) component->Wake();
}

Component& SceneObject::Attach(const ClassInfo& info) {
  if (!info.makeComponent) throw std::logic_error(fmt::format("{} can't be made as a component", info.name));
  Component* component = info.makeComponent();
  component->object = this;
  component->info = &info;
  components.push_back(component);
  return *component;
}

Component& SceneObject::Add(const ClassInfo& info, const std::function<void(Component&)>& prepare) {
  if (destroyed) throw std::logic_error(fmt::format("{} was destroyed; no {} can be added", Path(), info.name));
  Component& component = Attach(info);
  if (prepare) prepare(component);
  component.Wake();
  return component;
}

void SceneObject::Destroy() {
  if (!destroyed) World::Get().Bury(*this);
}

void SceneObject::DestroyNow() {
  Destroy();
  World& world = World::Get();
  if (std::erase(world.dyingObjects, this) == 0) return;  // it is ending already
  World::End(*this);
  world.deadObjects.push_back(this);
}

void SceneObject::ForEach(const std::function<void(SceneObject&)>& call) {
  call(*this);
  for (std::size_t i = 0; i < children.size(); ++i) children[i]->ForEach(call);
}

SceneObject& SceneObject::NeedChild(std::string_view path) const {
  if (SceneObject* found = Find(path)) return *found;
  ThrowMissing(path, " below it");
}

void SceneObject::ThrowMissing(std::string_view what, std::string_view where) const {
  throw MissingReference(fmt::format("{} has no {}{}", Path(), what, where));
}

bool EndsWithPath(const SceneObject& object, std::string_view pathEnd) {
  const auto slash = pathEnd.rfind('/');
  if (object.Name() != pathEnd.substr(slash + 1)) return false;
  if (slash == std::string_view::npos) return true;
  return object.Parent() && EndsWithPath(*object.Parent(), pathEnd.substr(0, slash));
}

}  // namespace engine
