#include "engine/assets/TreeBuilder.h"

#include "engine/base/Log.h"
#include "engine/scene/FieldInfo.h"
#include "engine/scene/World.h"

#include <vector>

namespace engine {
namespace {

struct Pair {
  const Component* from;
  Component* to;
};

/// While a tree is copied, each object and component that references may point to knows its copy.
class Counterparts {
 public:
  void Add(const Owner& from, Owner& to) {
    Life* life = from.SharedLife().Get();
    life->copy = &to;
    lives.push_back(life);
  }
  ~Counterparts() {
    for (Life* life : lives) life->copy = nullptr;
  }

 private:
  std::vector<Life*> lives;
};

}  // namespace

SceneObject* TreeBuilder::MakeObject(std::string name, SceneObject* parent) {
  auto* object = new SceneObject(std::move(name));
  object->Link(parent, nullptr);
  return object;
}

void TreeBuilder::SetEnabled(Component& component, bool on) { component.SetEnabled(on); }

void TreeBuilder::Delete(SceneObject* object) {
  if (!object) return;
  object->Unlink();
  delete object;
}

SceneObject* TreeBuilder::Copy(const SceneObject& source) {
  std::vector<Pair> pairs;
  Counterparts counterparts;
  const auto copy = [&](const auto& self, const SceneObject& from, SceneObject* parent) -> SceneObject* {
    SceneObject* to = MakeObject(from.Name(), parent);
    to->transform.position = from.transform.position;
    to->transform.rotation = from.transform.rotation;
    to->transform.scale = from.transform.scale;
    to->layer = from.layer;
    to->tag = from.tag;
    to->active = from.active;
    counterparts.Add(from, *to);
    to->components.reserve(from.components.size());
    for (const Component* component : from.components) {
      if (!component->Class().registered) {
        log::Warning("{} is copied without its fields: its class is not registered", component->Label());
      }
      Component& made = to->Attach(component->Class());
      SetEnabled(made, component->IsEnabled());
      counterparts.Add(*component, made);
      pairs.push_back({component, &made});
    }
    to->children.reserve(from.children.size());
    for (const SceneObject* child : from.children) self(self, *child, to);
    return to;
  };
  SceneObject* result = copy(copy, source, nullptr);
  for (const Pair& pair : pairs) {
    for (const FieldInfo& field : pair.to->Class().fields) {
      field.copy(*pair.to, *pair.from);
      if (field.reaim) field.reaim(*pair.to);
    }
  }
  return result;
}

SceneObject& TreeBuilder::Enter(SceneObject& object, SceneObject* parent) {
  object.Link(parent, &World::Get().scenes.Active());
  object.transform.Changed();
  object.UpdateActive(!parent || parent->activeInScene);
  return object;
}

void TreeBuilder::EnterAll(const std::vector<SceneObject*>& tops) {
  for (SceneObject* object : tops) {
    object->Unlink();
    object->Link(nullptr, &World::Get().scenes.Active());
    object->transform.Changed();
  }
  for (SceneObject* object : tops) {
    if (object->active) object->MarkActive();
  }
  for (SceneObject* object : tops) object->WakeAndEnable();
}

}  // namespace engine
