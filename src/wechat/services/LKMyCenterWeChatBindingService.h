#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/modules/IServiceImplementer.h"
#include "wechat/services/AccountWait.h"

namespace Inkleaf {

/// The large button in the parents' centre that links the family with WeChat. Afterwards it offers to follow the
/// official account.
class LKMyCenterWeChatBindingButtonContent : public engine::Component {
 public:
  static constexpr auto AccessPoint = "LKMyCenterWeChatBindingButtonContent";

  void Initialize();

 private:
  /// Hides the button if the family has already linked WeChat.
  void RefreshVisibility();
  void OnTapped();
  void CheckBinding();
  void HandleBinding(bool success, const std::string& message);
  void TryFollowPublicAccount();

  AccountWait wait{AccessPoint};
};
ENGINE_DESCRIBE(LKMyCenterWeChatBindingButtonContent, (engine::Component), ())

/// The small button that unlinks WeChat, after asking for confirmation.
class LKMyCenterWechatUnbindingButtonContent : public engine::Component {
 public:
  static constexpr auto AccessPoint = "LKMyCenterWechatUnbindingService";

  void Initialize();
  void OnTapped();

 private:
  void RefreshVisibility();
  void Unbind();

  AccountWait wait{AccessPoint};
};
ENGINE_DESCRIBE(LKMyCenterWechatUnbindingButtonContent, (engine::Component), ())

/// These add the buttons to the parents' centre, unless they are already there.
struct LKMyCenterWeChatBindingService : ZM::Base::IServiceImplementer {
  static void TryAddServiceToMyCenter();
  std::string ServiceName() const override { return "LKMyCenterWeChatBindingService"; }
  int ServiceOrder() const override { return 20; }
};
struct LKMyCenterWechatUnbindingService : ZM::Base::IServiceImplementer {
  static void TryAddServiceToMyCenter();
  std::string ServiceName() const override { return "LKMyCenterWechatUnbindingService"; }
  int ServiceOrder() const override { return 2147483647; }  // the last one
};

}  // namespace Inkleaf
