#include "wechat/sdk/ZMWeChatSDKManager.h"

#include "common/text/TextTools.h"
#include "engine/fields/JsonWriter.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "wechat/ZMWeChatLogger.h"

#include <boost/algorithm/string/erase.hpp>

#include <regex>

namespace ZM::WeChat {
namespace {

constexpr auto kTag = "ZMWeChatSDKManager", kListener = "ZMWeChatSDKListener";

}  // namespace

std::string ZMWeChatSDKConfigManager::GetUniversalLinkParameter(const std::string& applicationIdentifier) {
  std::string parameter = boost::algorithm::erase_all_copy(applicationIdentifier, ".");
  boost::algorithm::erase_all(parameter, "comzumoko");
  return parameter;
}

std::string ZMWeChatSDKConfigManager::GetWeChatConfig() {
  const Base::WeChatInformationData& data = Base::ZMBase::Instance().RuntimeCoreData().weChatInformationData;
  const std::pair<std::string, std::string> fields[] = {
      {"AppID", data.weChatAppID},
      {"TemplateID", data.weChatTemplateID},
      {"UniversalLink", data.weChatUniversalLink},
      {"UniversalLinkParameter", GetUniversalLinkParameter(engine::Application::BundleIdentifier())},
      {"EngineSceneObjectName", kListener},
      {"LogMethodName", "Log"}};
  engine::JsonWriter writer(engine::JsonLayout::Compact);
  writer.Begin('{');
  for (const auto& [key, value] : fields) {
    writer.Key(key);
    writer.Text(value);
  }
  for (const std::string reply :
       {"OnOneTimeSubscriptionMessageConfirmedCallback", "OnOneTimeSubscriptionMessageCancelledCallback",
        "OnAuthLoginAcceptedCallback", "OnAuthLoginCancelledCallback", "OnAuthLoginDeniedCallback",
        "OnOpenAppFromWeChatCallback", "OnShareSucceedCallback", "OnOpenWeChatMiniProgramCallback"}) {
    writer.Key(reply + "MethodName");
    writer.Text(reply);
  }
  writer.End('}');
  return writer.Take();
}

void ZMWeChatSDKManager::Initialize() {
  engine::World::Get().Persistent<ZMWeChatSDKListener>(kListener).manager = this;
  if (engine::Application::Platform() != engine::RunPlatform::Android) return;
  plugin = engine::NativeObject::Class("com.zumoko.zmwechat.ZMWeChatSDKHelper");
  Call("Initialize", ZMWeChatSDKConfigManager::GetWeChatConfig());
}

void ZMWeChatSDKManager::CallIfInstalled(std::string_view method) {
  if (IsWeChatAppInstalled()) {
    Call(method);
  } else {
    OnSDKWeChatAppNotInstalled();
  }
}

void ZMWeChatSDKManager::TryAuthLogin(engine::Callback<const std::string&> callback) {
  if (IsWeChatAppInstalled()) OnSDKAuthLoginAccepted = std::move(callback);
  CallIfInstalled("AuthLogin");
}

std::string ZMWeChatSDKManager::GetBase64ImageData(const std::string& data) {
  // Matches only the beginning, because pictures are long.
  static const std::regex prefix("^data:image/[a-zA-Z]+;base64,");
  const std::string start = data.substr(0, 64);
  std::smatch found;
  return std::regex_search(start, found, prefix) ? data.substr(found.length()) : data;
}

void ZMWeChatSDKListener::OnOneTimeSubscriptionMessageConfirmedCallback(const std::string& openId) {
  ZMWeChatLogger::Log(kTag, "OneTimeSubscription confirmed.");
  manager->OnSDKOneTimeSubscriptionMessageConfirmed(openId);
}
void ZMWeChatSDKListener::OnOneTimeSubscriptionMessageCancelledCallback(const std::string&) {
  ZMWeChatLogger::Log(kTag, "OneTimeSubscription cancelled.");
}
void ZMWeChatSDKListener::OnAuthLoginAcceptedCallback(const std::string& code) {
  ZMWeChatLogger::Log(kTag, "Auth login accepted.");
  manager->OnSDKAuthLoginAccepted(code);
}
void ZMWeChatSDKListener::OnAuthLoginCancelledCallback(const std::string&) {
  ZMWeChatLogger::Log(kTag, "Auth login cancelled.");
  manager->OnSDKAuthLoginCancelled();
}
void ZMWeChatSDKListener::OnAuthLoginDeniedCallback(const std::string&) {
  ZMWeChatLogger::Log(kTag, "Auth login denied.");
  manager->OnSDKAuthLoginDenied();
}
void ZMWeChatSDKListener::OnOpenAppFromWeChatCallback(const std::string&) {
  ZMWeChatLogger::Log(kTag, "Open App from WeChat.");
  manager->OnSDKOpenAppFromWeChat();
}
void ZMWeChatSDKListener::OnShareSucceedCallback(const std::string& type) {
  const std::optional<int> number = Inkleaf::ReadInteger(type);
  if (!number) return;
  ZMWeChatLogger::Log(kTag, "Share succeed.");
  manager->OnSDKShareSucceed(static_cast<ZMWeChatSDKShareType>(*number));
}

}  // namespace ZM::WeChat
