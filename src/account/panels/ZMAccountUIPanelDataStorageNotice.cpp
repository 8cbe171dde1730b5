#include "account/panels/ZMAccountUIPanelDataStorageNotice.h"

namespace ZM::Account {

void ZMAccountUIPanelDataStorageNotice::Initialize() {
  ZMAccountUIPanel::Initialize();
  const auto& notice = Layout<ZMAccountUIPanelDataStorageNoticeOrientationComponent>();
  RaiseOnClick(*notice.BtnAgree, OnBtnAgreeClicked);
  notice.BtnCancel->onClick.Add(this, &ZMAccountUIPanelDataStorageNotice::HandleOnClickBtnCancel);
  OnPanelAndroidBackButtonTapped.Add(this, &ZMAccountUIPanelDataStorageNotice::HandleOnClickBtnCancel);
  notice.BtnAgreement->OnLinkClicked().Add(this, [this](const std::string& link) {
    if (link.find(TOSTextID) != std::string::npos) {
      OnTermsOfServiceClicked();
    } else if (link.find(PrivacyPolicyTextID) != std::string::npos) {
      OnPrivacyPolicyClicked();
    }
  });
}

void ZMAccountUIPanelDataStorageNotice::HandleOnClickBtnCancel() {
  Close();
  OnBtnCancelClicked();
}

}  // namespace ZM::Account
