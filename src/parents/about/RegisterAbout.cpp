#include "engine/fields/RegisterClass.h"
#include "parents/about/AboutUsOverlay.h"

void RegisterAbout() {
  using namespace Inkleaf;
  engine::RegisterClasses<ChinaPrivacyPolicyPanel, ChinaPrivacyPolicyOptOutPanel, ChinaPrivacyPolicySettingsOverlay,
                          AboutUsVersionInfoPopup, AboutUsOverlay>();
}
