#include "account/panels/SmallPanels.h"

#include "engine/tween/Tween.h"

namespace ZM::Account {

void ZMAccountUIPanelStarter::SetInformationText(const std::string& message) {
  informationText->SetText(message);
  engine::Tween::KillAll(*informationText);
  informationText->SetTint(informationText->Tint().WithAlpha(0));
  engine::Tween::Fade(*informationText, 1, 1);
}

}  // namespace ZM::Account
