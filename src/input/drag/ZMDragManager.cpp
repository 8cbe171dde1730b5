#include "input/drag/ZMDragManager.h"

#include "engine/scene/World.h"

#include <algorithm>

namespace Inkleaf {

ZMDragManager& ZMDragManager::Instance() { return engine::World::Get().Persistent<ZMDragManager>("ZMDragManager"); }

void ZMDragManager::Forget(ZMDrag& drag) {
  EachFrame(drag, false);
  EachStep(drag, false);
}

void ZMDragManager::Set(List& list, ZMDrag& drag, bool on) {
  const auto found = std::ranges::find(list, &drag, &engine::Ref<ZMDrag>::Get);
  if (on && found == list.end()) list.emplace_back(&drag);
  if (!on && found != list.end()) list.erase(found);
}

void ZMDragManager::OnFrame() { Run(listZMUpdate, &ZMDrag::ZMUpdate); }
void ZMDragManager::OnFixedStep() { Run(listZMFixedUpdate, &ZMDrag::ZMFixedUpdate); }

void ZMDragManager::Run(const List& list, void (ZMDrag::*call)()) {
  for (std::size_t i = 0; i < list.size(); ++i) {
    ZMDrag* drag = list[i].Get();
    if (drag && (drag->IsRunning() || drag->HasSlipped())) engine::Guarded(drag, [&] { (drag->*call)(); });
  }
}

}  // namespace Inkleaf
