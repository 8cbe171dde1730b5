#include "wechat/sdk/NativeWeChat.h"

#include "account/desk/OutsideWorld.h"
#include "common/text/BackendAnswer.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/assets/JsonFile.h"
#include "engine/fields/JsonWriter.h"
#include "engine/run/InLanguage.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <boost/json.hpp>

namespace ZM::WeChat {

using namespace engine;
using Account::OutsideWorld;

namespace {

constexpr const char* kUsers[] = {"mum-fox", "dad-fox"};  // the ids of the simulated users on the backend

struct WeChatAnswer {
  int code = Inkleaf::kBrokenAnswer;
  std::string authorization;
};
ENGINE_DESCRIBE(WeChatAnswer, (), (code, authorization))

std::string Back() { return InLanguage("Back", "返回"); }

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

/// Returns the child's current day, or else the course's first one.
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
  NativeDialogs::Instance().Ask({.title = InLanguage("WeChat (simulated)", "微信（模拟）"),
                                 .message = message,
                                 .choices = std::move(choices),
                                 .sheet = isLong},
                                std::move(answer));
}

void NativeWeChat::Post(const std::string& path, const WebFields& fields, Callback<const std::string*> answer) {
  auto request = WebRequest::Post(OutsideWorld::Address("/wechat/" + path), Json(fields), "application/json");
  request.patience = 10;
  WebClient::Get().Send(std::move(request), Bind(this, [answer](const WebTransfer& came) {
                          const auto read =
                              came.Error().empty() ? Inkleaf::ReadAnswer<WeChatAnswer>(came.Text()) : WeChatAnswer();
                          answer(read.code == 0 ? &read.authorization : nullptr);
                        }));
}

void NativeWeChat::Return(const char* method, const std::string& text) {
  World::Get().RaisePause(true);
  World::Get().RaisePause(false);
  if (method) Send(listener, method, text);
  Send(listener, "OnOpenAppFromWeChatCallback", "");
}

void NativeWeChat::ReturnOffline(const char* method) {
  Ask(InLanguage("There is no connection.", "网络连接失败。"), {Back()},
      Bind(this, [this, method](int) { Return(method); }));
}

void NativeWeChat::AuthLogin() {
  Ask(InLanguage("Inkleaf wants to know who you are.", "墨叶想获取您的微信身份。"),
      {InLanguage("Allow as Mum Fox", "以狐狸妈妈的身份允许"), InLanguage("Allow as Dad Fox", "以狐狸爸爸的身份允许"),
       InLanguage("Refuse", "拒绝"), Back()},
      Bind(this, [this](int choice) {
        if (choice > 1) return Return(choice == 2 ? "OnAuthLoginDeniedCallback" : "OnAuthLoginCancelledCallback");
        Post("app/authorize", {{"user", kUsers[choice]}}, Bind(this, [this](const std::string* answer) {
               if (!answer || answer->empty()) return ReturnOffline("OnAuthLoginCancelledCallback");
               Return("OnAuthLoginAcceptedCallback", *answer);
             }));
      }));
}

void NativeWeChat::OneTimeSubscriptionMessage() {
  Ask(InLanguage("Inkleaf wants to send you a message.", "墨叶想给您发送一条消息。"),
      {InLanguage("Allow", "允许"), Back()}, Bind(this, [this](int choice) {
        if (choice == 0) return Return("OnOneTimeSubscriptionMessageConfirmedCallback", kUsers[0]);
        Return("OnOneTimeSubscriptionMessageCancelledCallback");
      }));
}

void NativeWeChat::Share(int type, const std::string& title, const std::string& text, const std::string& url,
                         const std::string& image) {
  const std::string what = title.empty() ? InLanguage("A picture", "图片") : "“" + title + "”";
  const std::string to = type == 0 ? InLanguage("a friend", "好友") : InLanguage("Moments", "朋友圈");
  Ask(what + InLanguage(" goes to ", "将发送到：") + to + InLanguage(".", ""), {InLanguage("Send", "发送"), Back()},
      Bind(this, [this, type, to, title, text, url, image](int choice) {
        if (choice != 0) return Return();
        Post("app/share",
             {{"user", kUsers[0]}, {"to", to}, {"title", title}, {"text", text}, {"url", url}, {"image", image}},
             Bind(this, [this, type](const std::string* answer) {
               if (!answer) return ReturnOffline();
               Return("OnShareSucceedCallback", std::to_string(type));
             }));
      }));
}

void NativeWeChat::OpenWeChatMiniProgram(const std::string& id, const std::string& path) {
  Ask(InLanguage("The mini program " + id + " opens " + path + ".", "小程序 " + id + " 打开了 " + path + "。"),
      {InLanguage("Follow", "关注公众号"), InLanguage("Open today's lesson", "打开今天的课程"), Back()},
      Bind(this, [this](int choice) {
        if (choice == 0) {
          return Post("app/follow", {{"user", kUsers[0]}}, Bind(this, [this](const std::string* answer) {
                        if (!answer) return ReturnOffline();
                        Return("OnOpenWeChatMiniProgramCallback", "followed");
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
  Base::WebView::ZMBaseWebView::OpenPageInCurrentWebView(OutsideWorld::Address("/wechat/"));
}

std::string NativeWeChat::GetWeChatLaunchAppData() {
  hasNewLaunchData = false;
  return launchData;
}

}  // namespace ZM::WeChat
