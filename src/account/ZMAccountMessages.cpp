#include "account/ZMAccountMessages.h"

#include "account/ZMAccountLogger.h"
#include "framework/language/ZMBaseLanguageManager.h"

namespace ZM::Account {
namespace {

constexpr const char* kModuleKey = "ZMAccount";

void ReplaceAll(std::string& text, std::string_view what, std::string_view by) {
  for (std::size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += by.size()) {
    text.replace(at, what.size(), by);
  }
}

}  // namespace

std::string ZMAccountMessages::GetLocalizedMessage(const std::string& targetMessage) {
  return Base::ZMBaseLanguageManager::Instance().GetModuleLocalizedText(kModuleKey, targetMessage);
}

std::string ZMAccountMessages::LetterTo(const std::string& email, const std::string& targetMessage) {
  std::string text = GetLocalizedMessage(targetMessage);
  ReplaceAll(text, "[Email]", email);
  return text;
}

std::string ZMAccountMessages::GetCustomMessageLocalization(const std::string& referenceString, bool literal) {
  std::string text = Base::ZMBaseLanguageManager::Instance().GetModuleLocalizedText(kModuleKey, referenceString, true);
  if (literal) ReplaceAll(text, "\\n", "\n");
  return text;
}

std::string ZMAccountThirdPartyLocalizationHelper::GetLocalizationWithThirdPartyName(
    const std::string& targetMessage, const std::string& targetProvider) {
  std::string provider = targetProvider;
  if (provider == ZMAccountMessages::Huawei) {
    provider = ZMAccountMessages::HuaweiAccount;
  } else if (provider == ZMAccountMessages::Xiaomi) {
    provider = ZMAccountMessages::XiaomiAccount;
  } else {
    ZMAccountLogger::LogError("ZMAccountThirdPartyLocalizationHelper",
                              "Can not find related ThirdPartyName : " + targetProvider);
  }
  std::string message = ZMAccountMessages::GetLocalizedMessage(targetMessage);
  ReplaceAll(message, "[ThirdParty]", ZMAccountMessages::GetLocalizedMessage(provider));
  return message;
}

}  // namespace ZM::Account
