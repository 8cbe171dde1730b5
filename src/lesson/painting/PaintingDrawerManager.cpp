/*
 * Decides which drawer may paint a stroke, through a map from stroke id to drawer that is a part
 * of the engine's World. Taking, releasing and testing a single lock go through HolderOf, which
 * treats a missing entry and an empty reference alike as free. UnlockAll sweeps the map for one
 * drawer's entries instead.
 */
#include "lesson/painting/PaintingDrawerManager.h"

#include "engine/scene/World.h"
#include "lesson/painting/Painting.h"
#include "lesson/painting/PaintingDrawer.h"

namespace ZM::Painting::PaintingDrawerManager {
namespace {

struct Table {
  std::map<int, engine::Ref<PaintingDrawer>> holders;
};
auto& Holders() { return engine::World::Get().Part<Table>().holders; }

const PaintingDrawer* HolderOf(int id) {
  const auto found = Holders().find(id);
  return found != Holders().end() ? found->second.Get() : nullptr;
}

}  // namespace

bool TryLockId(int id, PaintingDrawer& locker, const Painting& target) {
  const auto place = [&](const PaintingDrawer* drawer) {
    return std::ranges::find(target.paintingDrawers, drawer, &engine::Ref<PaintingDrawer>::Get);
  };
  // The drawer at place 0 takes an id from the one at place 2, but not the reverse. A locker that
  // isn't in the list gets the end position, so it can't displace a holder.
  if (const PaintingDrawer* holder = HolderOf(id); holder && place(&locker) >= place(holder)) return false;
  Holders()[id] = &locker;
  return true;
}

void TryUnlockId(int id, const PaintingDrawer& locker) {
  if (HasLockedId(id, locker)) Holders().erase(id);
}

void UnlockAll(const PaintingDrawer& locker) {
  if (!engine::World::IsRunning()) return;
  std::erase_if(Holders(), [&](const auto& lock) { return lock.second.Get() == &locker; });
}

bool HasLockedId(int id, const PaintingDrawer& locker) { return HolderOf(id) == &locker; }
bool IsLockedId(int id) { return HolderOf(id) != nullptr; }
const std::map<int, engine::Ref<PaintingDrawer>>& LockedIds() { return Holders(); }

}  // namespace ZM::Painting::PaintingDrawerManager
