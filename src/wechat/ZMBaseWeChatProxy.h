#pragma once

#include "framework/proxies/ZMBaseWeChatProxyManager.h"
#include "wechat/ZMWeChat.h"

namespace ZM::WeChat {

/// The module's interface for lower layers, which can't include it.
class ZMBaseWeChatProxy : public Base::WeChat::IZMBaseWeChatProxy {
 public:
  bool IsWeChatAppInstalled() const override { return ZMWeChat::Instance().IsWeChatAppInstalled(); }
  void OpenWeChatApp() override { ZMWeChat::Instance().OpenWeChat(); }
  void ShareImageToFriend(Text data) override { ZMWeChat::Instance().ShareImageToFriend(data); }
  void ShareImageToMoments(Text data) override { ZMWeChat::Instance().ShareImageToMoments(data); }
  void ShareImageUrlToFriend(Text imageUrl) override { ZMWeChat::Instance().ShareImageUrlToFriend(imageUrl); }
  void ShareImageUrlToMoments(Text imageUrl) override { ZMWeChat::Instance().ShareImageUrlToMoments(imageUrl); }
  void ShareUrlToFriend(Text title, Text description, Text webPageUrl, Text thumbImageUrl) override {
    ZMWeChat::Instance().ShareUrlToFriend(title, description, webPageUrl, thumbImageUrl);
  }
  void ShareUrlToMoments(Text title, Text description, Text webPageUrl, Text thumbImageUrl) override {
    ZMWeChat::Instance().ShareUrlToMoments(title, description, webPageUrl, thumbImageUrl);
  }
  bool OpenWeChatMiniProgram(Text miniProgramId, Text miniProgramPath) override {
    return ZMWeChat::Instance().OpenWeChatMiniProgram(miniProgramId, miniProgramPath);
  }
  bool IsWeChatPopupInteractionTurnedOff() const override {
    return ZMWeChat::Instance().IsWeChatPopupInteractionTurnedOff();
  }
};
ENGINE_DESCRIBE(ZMBaseWeChatProxy, (Base::WeChat::IZMBaseWeChatProxy), ())

}  // namespace ZM::WeChat
