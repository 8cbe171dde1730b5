/*
 * Shows and changes the filter for blue light. A tap stores the new value through LKGlobalHelper
 * and then refreshes the switch from there, so the switch shows the stored state and not the
 * tapped one.
 */
#include "parents/settings/LKSettingOverlay.h"

#include "content/settings/LKGlobalHelper.h"
#include "engine/scene/World.h"
#include "parents/centre/ZMMyCenterData.h"
#include "ui-services/popups/StorageNotice.h"

namespace Inkleaf {

void LKSettingOverlay::Initialize() {
  engine::World::Get().scenes.Keep(Object());
  ZMMyCenterLanguageTextSnippet::AddBelow<ZMMyCenterLanguageTextSnippet>(Object());
  UpdateRemoveBlueLightButtonSate();
  Hide();
}

// The event is raised on each call, even if the page was already hidden, as it can be in
// Initialize.
void LKSettingOverlay::Hide() {
  Object().SetActive(false);
  OnOverlayHidden();
}

void LKSettingOverlay::OnRemoveBluLightButtonTap(bool isOn) {
  LKGlobalHelper::SetRemoveBlueLightEnabled(isOn);
  StorageNotice::SavePreferences();
  UpdateRemoveBlueLightButtonSate();
}

void LKSettingOverlay::UpdateRemoveBlueLightButtonSate() {
  const bool isOn = LKGlobalHelper::RemoveBlueLightEnabled();
  removeBlueLightButtonOn->SetActive(isOn);
  removeBlueLightButtonOff->SetActive(!isOn);
}

}  // namespace Inkleaf
