/*
 * Holds the display texts for linking an account with WeChat in one map that callers read by key.
 * The binding texts are fixed Chinese strings, while four short answers come from the language
 * manager when the Dictionary is constructed. GetDictionary returns the map inside the World's
 * Dictionary part.
 */
#include "wechat/binding/ZMWeChatMessages.h"

#include "engine/scene/World.h"
#include "framework/language/ZMBaseLanguageManager.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::WeChat {
namespace {

struct Dictionary {
  std::map<std::string, std::string> texts = {
      {"BindingPageSkipButtonTextKey", "跳过"},
      {"BindingPageMessageTextKey", "绑定微信号后，可以通过微信查看学习报告和最新内容"},
      {"BindingAccountTextKey", "绑定微信"},
      {"UnbindingAccountButtonTextKey", "解绑微信"},
      {"BindingPageAccountBindingButtonTextKey", "绑定微信"},
      {"BindingQRCodePageHeaderTextKey", "绑定微信"},
      {"BindingQRCodePageIntroductionTextKey", "微信扫描二维码，\n关注成功后即可收到学习报告"},
      {"BindingQRCodePageSafeTipMessageTextKey", "为确保账户安全，请家长使用本人微信扫码绑定"},
      {"BindingQRCodeTimeOutMessageTextKey", "二维码已过期，\n您可以刷新二维码重新扫描，或关闭窗口"},
      {"BindingSuccessfulTextKey", "绑定成功"},
      {"BindingFailedTextKey", "绑定失败!"},
      {"UnbindingConfirmMessageTextKey", "确定解绑微信吗?"},
      {"UnbindingSuccessfulTextKey", "解绑成功!"},
      {"UnbindingFailedTextKey", "解绑失败!"},
      {"AccountBindingKnownButtonTextKey", "知道了"},
      {"AccountBindingOKButtonTextKey", "确定"},
      {"AccountBindingCancelButtonTextKey", "取消"},
      {"BindingSuccessfulQRCodeIntroductionTextKey", "关注微信公众号，即可微信查看学习报告，获得更多会员福利"},
      {"BindingSuccessfulQRCodeScanFlowTextKey", "扫描关注或保存二维码 > 打开微信 > 扫一扫 > 扫码保存的二维码"},
      {"BindingSuccessfulSaveQRCodeOpenAppButtonTextKey", "保存二维码并启动微信"},
      {"AccountAlreadyBindTextKey", "您的微信已绑定其他账号，\n请先解绑后重试。"},
  };

  Dictionary() {
    // The English reference is both the key in this map and the key for the module's localized
    // text. A localized text can write a line break as two characters, a backslash and an n, which
    // become one real line break here. The fixed texts above already hold real ones.
    for (const std::string reference : {"Yes", "No", "Got it", "OK"}) {
      const auto& language = Base::ZMBaseLanguageManager::Instance();
      texts.emplace(reference, boost::algorithm::replace_all_copy(
                                   language.GetModuleLocalizedText("ZMWeChat", reference), "\\n", "\n"));
    }
  }
};

}  // namespace

// The reference points into the World's part, so it must not outlive that World.
const std::map<std::string, std::string>& ZMWeChatMessages::GetDictionary() {
  return engine::World::Get().Part<Dictionary>().texts;
}

}  // namespace ZM::WeChat
