#pragma once

#include "engine/base/Ref.h"

#include <map>

namespace ZM::Painting {

class Painting;
class PaintingDrawer;

/// Which drawer holds which stroke.
namespace PaintingDrawerManager {

/// A free handle, or one whose holder stands later among the painting's drawers. Not one that it holds already.
bool TryLockId(int id, PaintingDrawer& locker, const Painting& target);
void TryUnlockId(int id, const PaintingDrawer& locker);
void UnlockAll(const PaintingDrawer& locker);
bool HasLockedId(int id, const PaintingDrawer& locker);
bool IsLockedId(int id);
const std::map<int, engine::Ref<PaintingDrawer>>& LockedIds();

}  // namespace PaintingDrawerManager
}  // namespace ZM::Painting
