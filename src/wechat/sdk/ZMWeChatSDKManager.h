#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/Component.h"

#include <optional>

namespace ZM::WeChat {

enum class ZMWeChatSDKShareType { ShareToFriend, ShareToMoments };

/// Calls the application WeChat through its native plug-in, which only Android has. On other platforms WeChat counts as
/// not installed.
class ZMWeChatSDKManager : public engine::Owner {
 public:
  using Text = const std::string&;

  engine::Event<> OnSDKWeChatAppNotInstalled;
  engine::Event<const std::string&> OnSDKOneTimeSubscriptionMessageConfirmed;  // the user's open id
  engine::Callback<const std::string&> OnSDKAuthLoginAccepted;  // gets the code; set by the latest request
  engine::Event<> OnSDKAuthLoginCancelled, OnSDKAuthLoginDenied;
  engine::Event<ZMWeChatSDKShareType> OnSDKShareSucceed;
  engine::Event<> OnSDKOpenAppFromWeChat;

  void Initialize();

  bool IsWeChatAppInstalled() const { return Call<bool>("IsWeChatAppInstalled"); }

  // If WeChat isn't installed, these only raise OnSDKWeChatAppNotInstalled.
  void TryAuthLogin(engine::Callback<const std::string&> callback);
  void TryOneTimeSubscriptionMessage() { CallIfInstalled("OneTimeSubscriptionMessage"); }
  void TryOpenWeChatApp() { CallIfInstalled("OpenWeChatApp"); }

  void CheckActionBackFromWeChatApp() const { Call("CheckActionBackFromWeChatApp"); }
  void OpenWeChatMiniProgram(Text id, Text path) const { Call("OpenWeChatMiniProgram", id, path); }

  // An image is a file in Base64, also as a data address.
  void ShareImageToFriend(Text data) const { Call("ShareImageToFriend", GetBase64ImageData(data)); }
  void ShareImageToMoments(Text data) const { Call("ShareImageToMoments", GetBase64ImageData(data)); }
  void ShareImageUrlToFriend(Text imageUrl) const { Call("ShareImageUrlToFriend", imageUrl); }
  void ShareImageUrlToMoments(Text imageUrl) const { Call("ShareImageUrlToMoments", imageUrl); }
  void ShareUrlToFriend(Text title, Text description, Text webPageUrl, Text thumbImageUrl) const {
    Call("ShareUrlToFriend", title, description, webPageUrl, thumbImageUrl);
  }
  void ShareUrlToMoments(Text title, Text description, Text webPageUrl, Text thumbImageUrl) const {
    Call("ShareUrlToMoments", title, description, webPageUrl, thumbImageUrl);
  }

  // The data with which WeChat has opened the application.
  std::string GetWeChatLaunchAppData() const { return Call<std::string>("GetWeChatLaunchAppData"); }
  bool HasNewWeChatLaunchAppData() const { return Call<bool>("HasNewWeChatLaunchAppData"); }

  static std::string GetBase64ImageData(const std::string& data);

 private:
  template <class R = void, class... A>
  R Call(std::string_view method, const A&... arguments) const {
    if (plugin) return plugin->Call<R>(method, arguments...);
    return R();
  }
  void CallIfInstalled(std::string_view method);

  std::optional<engine::NativeObject> plugin;
};

/// Receives the plug-in's results. The plug-in calls these methods by name.
class ZMWeChatSDKListener : public engine::Component {
 public:
  engine::Ref<ZMWeChatSDKManager> manager;

  void OnOneTimeSubscriptionMessageConfirmedCallback(const std::string& openId);
  void OnOneTimeSubscriptionMessageCancelledCallback(const std::string&);
  void OnAuthLoginAcceptedCallback(const std::string& code);
  void OnAuthLoginCancelledCallback(const std::string&);
  void OnAuthLoginDeniedCallback(const std::string&);
  void OnOpenAppFromWeChatCallback(const std::string&);
  void OnShareSucceedCallback(const std::string& type);
  void OnOpenWeChatMiniProgramCallback(const std::string&) {}
};
ENGINE_DESCRIBE(ZMWeChatSDKListener, (engine::Component),
                (OnOneTimeSubscriptionMessageConfirmedCallback, OnOneTimeSubscriptionMessageCancelledCallback,
                 OnAuthLoginAcceptedCallback, OnAuthLoginCancelledCallback, OnAuthLoginDeniedCallback,
                 OnOpenAppFromWeChatCallback, OnShareSucceedCallback, OnOpenWeChatMiniProgramCallback))

/// The plug-in's configuration.
struct ZMWeChatSDKConfigManager {
  static std::string GetWeChatConfig();
  /// Returns "inkleaf" for "com.zumoko.inkleaf".
  static std::string GetUniversalLinkParameter(const std::string& applicationIdentifier);
};

}  // namespace ZM::WeChat
