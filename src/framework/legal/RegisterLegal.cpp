#include "engine/fields/RegisterClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/RegisterFramework.h"
#include "framework/legal/ZMPrivacyPolicyPopupUI.h"

void ZM::Base::RegisterLegal() { engine::RegisterClasses<ZMPrivacyPolicyPopupUIPanel, ZMPrivacyPolicyPopupUI>(); }
