#include "wechat/sdk/NativeWeChat.h"

#include "common/native/InDeviceLanguage.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/assets/JsonFile.h"
#include "engine/fields/JsonWriter.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <boost/json.hpp>

namespace ZM::WeChat {

using namespace engine;
using Inkleaf::InDeviceLanguage;

namespace {

constexpr const char* kUsers[] = {"mum-fox", "dad-fox"};  // as the backend knows them
constexpr const char* kShared[] = {"a friend", "Moments"};

std::string Json(const WebFields& fields) {
  JsonWriter writer(JsonLayout::Compact);
  writer.Begin('{');
  for (const auto& [key, value] : fields) {
    writer.Key(key);
    writer.Text(value);
  }
  writer.End('}');
  return writer.Take();
}

/// The day that the child goes on with; the course's first one before there is one.
std::string TodaysCourse() {
  using namespace LK::Core;
  if (!LKGameUnlocker::TargetCourseId().empty()) return LKGameUnlocker::TargetCourseId();
  const auto courses = LKDataManager::Instance().AllCourseInfo();
  return courses.empty() ? "" : courses.front()->id;
}

}  // namespace

NativeWeChat::NativeWeChat() {
  using Self = NativeWeChat;
  Offer("Initialize", &Self::Initialize);
  Offer("IsWeChatAppInstalled", &Self::IsWeChatAppInstalled);
  Offer("AuthLogin", &Self::AuthLogin);
  Offer("OneTimeSubscriptionMessage", &Self::OneTimeSubscriptionMessage);
  Offer("CheckActionBackFromWeChatApp", &Self::CheckActionBackFromWeChatApp);
  Offer("ShareImageToFriend", &Self::ShareImageToFriend);
  Offer("ShareImageToMoments", &Self::ShareImageToMoments);
  Offer("ShareImageUrlToFriend", &Self::ShareImageUrlToFriend);
  Offer("ShareImageUrlToMoments", &Self::ShareImageUrlToMoments);
  Offer("ShareUrlToFriend", &Self::ShareUrlToFriend);
  Offer("ShareUrlToMoments", &Self::ShareUrlToMoments);
  Offer("OpenWeChatMiniProgram", &Self::OpenWeChatMiniProgram);
  Offer("OpenWeChatApp", &Self::OpenWeChatApp);
  Offer("GetWeChatLaunchAppData", &Self::GetWeChatLaunchAppData);
  Offer("HasNewWeChatLaunchAppData", &Self::HasNewWeChatLaunchAppData);
}

void NativeWeChat::Initialize(const std::string& configuration) {
  listener = boost::json::parse(configuration).at("EngineSceneObjectName").as_string().c_str();
}

void NativeWeChat::Ask(const std::string& message, Choices choices, Callback<int> answer) {
  const bool isLong = choices.size() > 2;
  NativeDialogs::Instance().Ask({.title = InDeviceLanguage("WeChat (simulated)", "微信（模拟）"),
                                 .message = message,
                                 .choices = std::move(choices),
                                 .sheet = isLong},
                                std::move(answer));
}

void NativeWeChat::Post(const std::string& path, const WebFields& fields, Callback<const std::string*> answer) {
  auto request = WebRequest::Post(Application::Backend() + "/wechat/" + path, Json(fields), "application/json");
  request.patience = 10;
  WebClient::Get().Send(std::move(request), Bind(this, [answer](const WebTransfer& came) {
                          const std::string text(came.Text());
                          answer(came.Error().empty() ? &text : nullptr);
                        }));
}

void NativeWeChat::Return(const char* method, const std::string& text) {
  World::Get().RaisePause(true);
  World::Get().RaisePause(false);
  if (method) Send(listener, method, text);
  Send(listener, "OnOpenAppFromWeChatCallback", "");
}

void NativeWeChat::AuthLogin() {
  Ask(InDeviceLanguage("Inkleaf wants to know who you are.", "墨叶想获取您的微信昵称和头像。"),
      {InDeviceLanguage("Allow as Mum Fox", "以“狐狸妈妈”允许"),
       InDeviceLanguage("Allow as Dad Fox", "以“狐狸爸爸”允许"), InDeviceLanguage("Refuse", "拒绝"),
       InDeviceLanguage("Back", "返回")},
      Bind(this, [this](int choice) {
        if (choice > 1) return Return(choice == 2 ? "OnAuthLoginDeniedCallback" : "OnAuthLoginCancelledCallback");
        Post("app/authorize", {{"user", kUsers[choice]}}, Bind(this, [this](const std::string* answer) {
               if (!answer) {
                 return Ask(InDeviceLanguage("There is no connection.", "无法连接网络。"),
                            {InDeviceLanguage("Back", "返回")},
                            Bind(this, [this](int) { Return("OnAuthLoginCancelledCallback"); }));
               }
               Return("OnAuthLoginAcceptedCallback",
                      boost::json::parse(*answer).at("authorization").as_string().c_str());
             }));
      }));
}

void NativeWeChat::OneTimeSubscriptionMessage() {
  Ask(InDeviceLanguage("Inkleaf wants to send you a message.", "墨叶想给您发送一条消息。"),
      {InDeviceLanguage("Allow", "允许"), InDeviceLanguage("Back", "返回")}, Bind(this, [this](int choice) {
        if (choice == 0) return Return("OnOneTimeSubscriptionMessageConfirmedCallback", kUsers[0]);
        Return("OnOneTimeSubscriptionMessageCancelledCallback");
      }));
}

void NativeWeChat::Share(int type, const std::string& title, const std::string& text, const std::string& url,
                         const std::string& image) {
  const std::string what = title.empty() ? InDeviceLanguage("A picture", "图片") : "“" + title + "”";
  const std::string to = type == 0 ? InDeviceLanguage("a friend", "朋友") : InDeviceLanguage("Moments", "朋友圈");
  Ask(InDeviceLanguage(what + " goes to " + to + ".", "把" + what + "发送到" + to + "？"),
      {InDeviceLanguage("Send", "发送"), InDeviceLanguage("Back", "返回")},
      Bind(this, [this, type, title, text, url, image](int choice) {
        if (choice != 0) return Return();
        Post("app/share",
             {{"user", kUsers[0]},
              {"to", kShared[type]},
              {"title", title},
              {"text", text},
              {"url", url},
              {"image", image}},
             Bind(this, [this, type](const std::string* answer) {
               answer ? Return("OnShareSucceedCallback", std::to_string(type)) : Return();
             }));
      }));
}

void NativeWeChat::OpenWeChatMiniProgram(const std::string& id, const std::string& path) {
  Ask(InDeviceLanguage("The mini program " + id + " opens " + path + ".", "已打开小程序“墨叶”。"),
      {InDeviceLanguage("Follow", "关注公众号"), InDeviceLanguage("Open today's lesson", "打开今天的课程"),
       InDeviceLanguage("Back", "返回")},
      Bind(this, [this](int choice) {
        if (choice == 0) {
          return Post("app/follow", {{"user", kUsers[0]}}, Bind(this, [this](const std::string* answer) {
                        answer ? Return("OnOpenWeChatMiniProgramCallback", "followed") : Return();
                      }));
        }
        if (choice == 1) {
          launchData = Json({{"courseId", TodaysCourse()}});
          hasNewLaunchData = true;
        }
        Return();
      }));
}

void NativeWeChat::OpenWeChatApp() {
  const std::string phone = Application::Backend() + "/wechat/";
  if (Base::WebView::ZMBaseWebView::CurrentWebViewID() < 0) {
    Base::WebView::ZMBaseWebView::OpenWebView(phone);
  } else {
    Desktop::OpenAddress(phone);
  }
}

std::string NativeWeChat::GetWeChatLaunchAppData() {
  hasNewLaunchData = false;
  return launchData;
}

}  // namespace ZM::WeChat
