#pragma once

#include "engine/base/Ref.h"

#include <map>

namespace ZM::Painting {

class Painting;
class PaintingDrawer;

/// Keeps track of which drawer holds which stroke.
namespace PaintingDrawerManager {

/// Takes the handle of a stroke. Works if the handle is free, or if its holder comes later among the painting's
/// drawers. Returns false if this drawer already holds it.
bool TryLockId(int id, PaintingDrawer& locker, const Painting& target);
void TryUnlockId(int id, const PaintingDrawer& locker);
void UnlockAll(const PaintingDrawer& locker);
bool HasLockedId(int id, const PaintingDrawer& locker);
bool IsLockedId(int id);
const std::map<int, engine::Ref<PaintingDrawer>>& LockedIds();

}  // namespace PaintingDrawerManager
}  // namespace ZM::Painting
