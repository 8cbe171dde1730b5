#pragma once

#include "framework/ZMBase.h"
#include "ui-services/lock/ZMParentsLockManager.h"

namespace Inkleaf::CommonUtils {

/// Whether something covers the lesson: a module's page or the parents' lock.
inline bool IsAnyPageOverlay() { return ZM::Base::ZMBase::IsOnScreen() || ZMParentsLockManager::IsActiveAndVisible(); }

}  // namespace Inkleaf::CommonUtils
