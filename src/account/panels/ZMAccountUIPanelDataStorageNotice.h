#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "ui-services/text/UIClickableText.h"

namespace ZM::Account {

class ZMAccountUIPanelDataStorageNoticeOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnCancel, BtnAgree;
  engine::Ref<Base::UIClickableText> BtnAgreement;
};
ENGINE_DESCRIBE(ZMAccountUIPanelDataStorageNoticeOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnCancel, BtnAgree, BtnAgreement))

/// Informs where a family's data is stored, before it signs up.
class ZMAccountUIPanelDataStorageNotice : public ZMAccountUIPanel {
 public:
  static constexpr const char *TOSTextID = "tos", *PrivacyPolicyTextID = "pp";  // parts of the links' names

  engine::Event<> OnBtnAgreeClicked;   // the panel stays open
  engine::Event<> OnBtnCancelClicked;  // the panel has closed
  engine::Event<> OnTermsOfServiceClicked, OnPrivacyPolicyClicked;

  void Initialize() override;

 private:
  void HandleOnClickBtnCancel();
};
ENGINE_DESCRIBE(ZMAccountUIPanelDataStorageNotice, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
