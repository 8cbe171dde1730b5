#pragma once

#include "engine/native/NativeDialogs.h"
#include "engine/native/NativeStandIn.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"

namespace ZM::WeChat {

/// "com.zumoko.zmwechat.ZMWeChatSDKHelper": simulates WeChat on a desktop. It asks in dialogs, and the backend's
/// page /wechat/ shows what was shared.
class NativeWeChat : public engine::NativeStandIn {
 public:
  /// The state that scripts can change.
  struct Desk {
    bool isInstalled = true;
    static Desk& Instance() { return engine::World::Get().Part<Desk>(); }
  };

  NativeWeChat();

  void Initialize(const std::string& configuration);
  bool IsWeChatAppInstalled() const { return Desk::Instance().isInstalled; }
  void AuthLogin();
  void OneTimeSubscriptionMessage();
  void CheckActionBackFromWeChatApp() {}  // nothing to do: Return has already sent the result
  void ShareImageToFriend(const std::string& data) { Share(0, {}, {}, {}, data); }
  void ShareImageToMoments(const std::string& data) { Share(1, {}, {}, {}, data); }
  void ShareImageUrlToFriend(const std::string& imageUrl) { Share(0, {}, {}, {}, imageUrl); }
  void ShareImageUrlToMoments(const std::string& imageUrl) { Share(1, {}, {}, {}, imageUrl); }
  void ShareUrlToFriend(const std::string& title, const std::string& text, const std::string& url,
                        const std::string& image) {
    Share(0, title, text, url, image);
  }
  void ShareUrlToMoments(const std::string& title, const std::string& text, const std::string& url,
                         const std::string& image) {
    Share(1, title, text, url, image);
  }
  void OpenWeChatMiniProgram(const std::string& id, const std::string& path);
  void OpenWeChatApp();
  /// Returns the launch data. After this call it no longer counts as new.
  std::string GetWeChatLaunchAppData();
  bool HasNewWeChatLaunchAppData() const { return hasNewLaunchData; }

 private:
  using Choices = std::vector<std::string>;
  void Ask(const std::string& message, Choices choices, engine::Callback<int> answer);
  void Share(int type, const std::string& title, const std::string& text, const std::string& url,
             const std::string& image);
  /// Sends a request to the backend. `answer` gets the authorization, which may be empty, or null if the request has
  /// failed.
  void Post(const std::string& path, const engine::WebFields& fields, engine::Callback<const std::string*> answer);
  /// Simulates the return from WeChat to the application, with a result for the listener.
  void Return(const char* method = nullptr, const std::string& text = {});
  /// Tells the parent that there is no connection, and then calls Return.
  void ReturnOffline(const char* method = nullptr);

  std::string listener;
  std::string launchData;
  bool hasNewLaunchData = false;
};

}  // namespace ZM::WeChat
