#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base::WeChat {

/// WeChat on this device. Without the module it isn't installed, and nothing can be shared.
class IZMBaseWeChatProxy : public engine::Owner {
 public:
  engine::Event<> OnShareToFriendSucceed;
  engine::Event<> OnShareToMomentsSucceed;

  virtual void Initialize() {}
  virtual bool IsWeChatAppInstalled() const { return false; }
  virtual void OpenWeChatApp() {}

  using Text = const std::string&;
  virtual void ShareImageToFriend(Text /*data*/) {}
  virtual void ShareImageToMoments(Text /*data*/) {}
  virtual void ShareImageUrlToFriend(Text /*imageUrl*/) {}
  virtual void ShareImageUrlToMoments(Text /*imageUrl*/) {}
  virtual void ShareUrlToFriend(Text /*title*/, Text /*description*/, Text /*webPageUrl*/, Text /*thumbImageUrl*/) {}
  virtual void ShareUrlToMoments(Text /*title*/, Text /*description*/, Text /*webPageUrl*/, Text /*thumbImageUrl*/) {}
  virtual bool OpenWeChatMiniProgram(Text /*miniProgramId*/, Text /*miniProgramPath*/) { return false; }
  virtual bool IsWeChatPopupInteractionTurnedOff() const { return false; }
};
ENGINE_DESCRIBE(IZMBaseWeChatProxy, (engine::Owner), ())

struct ZMBaseWeChatProxyManager : ZMBaseProxyManager<ZMBaseWeChatProxyManager, IZMBaseWeChatProxy> {};

}  // namespace ZM::Base::WeChat
