#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"

#include <string>

namespace ZM::Base {

class ZMPrivacyPolicyPopupUI;

/// Shows the agreement and handles the answer: a yes is stored and published, a final no ends the application.
class ZMBasePrivacyPolicyController : public engine::Owner {
 public:
  engine::Event<> OnGameAccessAllowed;

  void ShowPopup();
  bool IsShowing() const { return static_cast<bool>(popupUI); }
  void Dispose();

 private:
  void HandleAgree();
  void HandleDisagree();
  void HandleHrefTextTapped(const std::string& hrefText);
  void TrySendPrivacyPolicyPopupEvents() const;

  engine::Ref<ZMPrivacyPolicyPopupUI> popupUI;
};

}  // namespace ZM::Base
