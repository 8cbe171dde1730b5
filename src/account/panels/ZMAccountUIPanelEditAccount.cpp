#include "account/panels/ZMAccountUIPanelEditAccount.h"

#include "account/ZMAccountHelper.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {

void ZMAccountUIBindUnbindButtonsGroup::AddOnClickListener(Callback<> onBindBtnClicked, Callback<> onUnbindBtnClicked) {
  Object().Need<Button>().onClick.Add(this, [this, bind = std::move(onBindBtnClicked),
                                             unbind = std::move(onUnbindBtnClicked)] { isBound ? unbind() : bind(); });
}

void ZMAccountUIBindUnbindButtonsGroup::Show(bool isBoundNow) {
  isBound = isBoundNow;
  bindStateObj->SetActive(isBound);
  unBindStateObj->SetActive(!isBound);
}

void ZMAccountUIPanelEditAccount::Initialize() {
  ZMAccountUIPanel::Initialize();
  RaiseOnClick(*Page().BtnUpdatePassword, OnBtnUpdatePasswordClicked);
  RaiseOnClick(*Page().BtnUpdateEmail, OnBtnUpdateEmailClicked);
  RaiseOnClick(*Page().BtnDeleteAccount, OnBtnDeleteAccountClicked);
  Page().BtnWechat->AddOnClickListener(Bind(this, [this] { OnBtnAccountBindingClicked(); }),
                                       Bind(this, [this] { OnBtnAccountUnBindingClicked(); }));
  Page().BtnHuawei->AddOnClickListener(Bind(this, [this] { OnBtnThirdPartyBindUnbindClicked("Huawei"); }));
  Page().BtnXiaomi->AddOnClickListener(Bind(this, [this] { OnBtnThirdPartyBindUnbindClicked("Xiaomi"); }));
}

void ZMAccountUIPanelEditAccount::SetUp(const std::string& identifier, bool isEmail) {
  Page().BtnUpdatePassword->Object().SetActive(isEmail);
  Page().BtnUpdateEmail->Object().SetActive(isEmail);
  Page().AccountRegisteredInfo->SetText(identifier);
}

void ZMAccountUIPanelEditAccount::ToggleThirdPartyBindUnbindButtons(const std::vector<std::string>& providerIds) {
  const auto first = std::ranges::find_if(providerIds, [](const auto& id) { return id == "Huawei" || id == "Xiaomi"; });
  if (first != providerIds.end()) (*first == "Huawei" ? Page().BtnHuawei : Page().BtnXiaomi)->Object().SetActive(true);
  ShowHeading();
}

void ZMAccountUIPanelEditAccount::SetThirdPartyBindUnbindButtonsState(
    const std::vector<BoundPlatformData>& boundPlatforms) {
  const auto show = [&](ZMAccountUIBindUnbindButtonsGroup& row, const char* id) {
    const bool isBound = ZMAccountHelper::IsLinked(boundPlatforms, id);
    if (isBound) {
      row.ShowAbleToUnbindVisuals();
    } else {
      row.ShowAbleToBindVisuals();
    }
  };
  show(*Page().BtnHuawei, "Huawei");
  show(*Page().BtnXiaomi, "Xiaomi");
}

void ZMAccountUIPanelEditAccount::SetWechatBindingStatus(bool isBinding) {
  Page().BtnWechat->Object().SetActive(true);
  if (isBinding) {
    Page().BtnWechat->ShowAbleToUnbindVisuals();
  } else {
    Page().BtnWechat->ShowAbleToBindVisuals();
  }
  ShowHeading();
}

void ZMAccountUIPanelEditAccount::ShowHeading() {
  const auto rows = {Page().BtnWechat, Page().BtnHuawei, Page().BtnXiaomi};
  Page().LinkedAccountsSceneObject->SetActive(
      std::ranges::any_of(rows, [](const auto& row) { return row->Object().IsActive(); }));
}

}  // namespace ZM::Account
