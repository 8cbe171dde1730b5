#pragma once

#include "account/family/ZMAccountUserData.h"
#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

/// A row for an external account that is linked or can be linked. It is on the same object as a Button.
class ZMAccountUIBindUnbindButtonsGroup : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> bindStateObj, unBindStateObj;  // visible while it is linked, and while it isn't

  void AddOnClickListener(engine::Callback<> onBindBtnClicked, engine::Callback<> onUnbindBtnClicked);
  void AddOnClickListener(const engine::Callback<>& onClicked) { AddOnClickListener(onClicked, onClicked); }
  void ShowAbleToBindVisuals() { Show(false); }
  void ShowAbleToUnbindVisuals() { Show(true); }

 private:
  void Show(bool isBoundNow);

  bool isBound = false;
};
ENGINE_DESCRIBE(ZMAccountUIBindUnbindButtonsGroup, (engine::Component), (bindStateObj, unBindStateObj))

class ZMAccountUIPanelEditAccountOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Text> AccountRegisteredInfo;
  engine::Ref<engine::Button> BtnUpdatePassword, BtnUpdateEmail, BtnDeleteAccount;
  engine::Ref<ZMAccountUIBindUnbindButtonsGroup> BtnWechat, BtnXiaomi, BtnHuawei;
  engine::Ref<engine::SceneObject> LinkedAccountsSceneObject;  // the heading over these
};
ENGINE_DESCRIBE(ZMAccountUIPanelEditAccountOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (AccountRegisteredInfo, BtnUpdatePassword, BtnUpdateEmail, BtnDeleteAccount, BtnWechat, BtnXiaomi,
                 BtnHuawei, LinkedAccountsSceneObject))

/// The actions for the account itself. Set it up before it opens.
class ZMAccountUIPanelEditAccount : public ZMAccountUIPanel {
 public:
  engine::Event<> OnBtnUpdatePasswordClicked, OnBtnUpdateEmailClicked, OnBtnDeleteAccountClicked;
  engine::Event<> OnBtnAccountBindingClicked, OnBtnAccountUnBindingClicked;  // of the social application
  engine::Event<std::string> OnBtnThirdPartyBindUnbindClicked;               // "Huawei" or "Xiaomi"

  void Initialize() override;
  void SetEmailAccountComponents(const std::string& identifier) { SetUp(identifier, true); }
  void SetMobileAccountComponents(const std::string& identifier) { SetUp(identifier, false); }
  /// Shows the row of the first phone maker among these that has one.
  void ToggleThirdPartyBindUnbindButtons(const std::vector<std::string>& providerIds);
  void SetThirdPartyBindUnbindButtonsState(const std::vector<BoundPlatformData>& boundPlatforms);
  /// Shows the row of the social application.
  void SetWechatBindingStatus(bool isBinding);

 private:
  ZMAccountUIPanelEditAccountOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelEditAccountOrientationComponent>();
  }
  void SetUp(const std::string& identifier, bool isEmail);
  void ShowHeading();
};
ENGINE_DESCRIBE(ZMAccountUIPanelEditAccount, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
