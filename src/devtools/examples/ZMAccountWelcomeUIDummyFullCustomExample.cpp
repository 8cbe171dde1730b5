/*
 * Each time the page is enabled, hides the custom buttons below it that shouldn't be visible, and
 * logs an error if there are none.
 */
#include "devtools/examples/ZMAccountWelcomeUIDummyFullCustomExample.h"

#include "account/ZMAccountLogger.h"
#include "account/panels/ZMAccountWelcomeUIButtons.h"

namespace ZM::Account {

using engine::Include;

void ZMAccountWelcomeUIDummyFullCustomExample::OnEnabled() {
  // Includes inactive buttons, so that those hidden earlier still count as found.
  const auto buttons = Object().GetAllBelow<ZMAccountWelcomePageCustomButton>(Include::Inactive);
  if (buttons.empty()) ZMAccountLogger::LogError(Class().ShortName(), "No Custom Buttons was Found!");
  for (auto* button : buttons) {
    if (!button->ShouldBeVisible) button->Object().SetActive(false);
  }
}

}  // namespace ZM::Account
