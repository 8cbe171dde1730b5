#include "engine/run/BackKey.h"

#include "engine/scene/World.h"
#include "engine/window/WindowEvents.h"

#include <algorithm>

namespace engine {
namespace {

/// Passes each press of the back key to the BackKey that handles it.
class BackKeys : public Owner {
 public:
  BackKeys() { WindowEvents::Instance().onEvent.Add(this, &BackKeys::OnEvent); }
  std::vector<Ref<BackKey>> shown;  // in the order in which they were shown

 private:
  void OnEvent(const WindowEvent& event) {
    if (event.kind != WindowEvent::Kind::KeyUp || event.key != "Escape") return;
    Ref<BackKey> owner;
    for (const Ref<BackKey>& one : shown) {
      if (one && one->IsRunning() && (!owner || one->layer >= owner->layer)) owner = one;
    }
    if (owner) owner->onPressed();
  }
};

}  // namespace

void BackKey::OnEnabled() { World::Get().Part<BackKeys>().shown.emplace_back(this); }
void BackKey::OnDisabled() {
  if (World::IsRunning()) std::erase(World::Get().Part<BackKeys>().shown, Ref(this));
}

}  // namespace engine
