/*
 * Registers the popup's two component classes, panel and popup, with the engine in one call.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/legal/ZMPrivacyPolicyPopupUI.h"

void RegisterLegal() {
  using namespace ZM::Base;
  engine::RegisterClasses<ZMPrivacyPolicyPopupUIPanel, ZMPrivacyPolicyPopupUI>();
}
