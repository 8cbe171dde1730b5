#include "parents/ZMMyCenter.h"

#include "engine/assets/Template.h"
#include "parents/MyCenterSheet.h"

namespace Inkleaf {
namespace {

engine::Ref<MyCenterSheet>& Sheet() { return engine::World::Get().Part<engine::Ref<MyCenterSheet>>(); }
bool IsOpen() { return Sheet() && !Sheet()->IsDestroyed(); }

}  // namespace

void ZMMyCenter::TryOpenMyCenter() {
  if (IsOpen()) return;
  Sheet() = &engine::Make<MyCenterSheet>("MyCenterSheet");
  Sheet()->Open();
}

void ZMMyCenter::CloseMyCenter() {
  if (IsOpen()) Sheet()->Close();
}

bool ZMMyCenter::IsModuleOnScreen() const { return IsOpen(); }

}  // namespace Inkleaf
