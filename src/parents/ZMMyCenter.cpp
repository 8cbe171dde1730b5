#include "parents/ZMMyCenter.h"

#include "engine/assets/Template.h"
#include "parents/MyCenterSheet.h"
#include "ui-services/ZMParentsLockManager.h"

namespace Inkleaf {
namespace {

engine::Ref<MyCenterSheet>& Sheet() { return engine::World::Get().Part<engine::Ref<MyCenterSheet>>(); }
bool IsOpen() { return Sheet() && !Sheet()->IsDestroyed(); }

void HandleLock(bool passed) {
  if (!passed || IsOpen()) return;
  Sheet() = &engine::Make<MyCenterSheet>("MyCenterSheet");
  Sheet()->Open();
}

}  // namespace

void ZMMyCenter::TryOpenMyCenter() {
  if (IsOpen()) return;
  ZM::Base::ZMBaseParentsLockProxyManager::Instance().Show(HandleLock, ZMParentsLockManager::MyCenterAccessPoint);
}

void ZMMyCenter::CloseMyCenter() {
  if (IsOpen()) Sheet()->Close();
}

bool ZMMyCenter::IsModuleOnScreen() const { return IsOpen(); }

}  // namespace Inkleaf
