#include "account/ZMAccountMessages.h"

#include "framework/language/ZMBaseLanguageManager.h"

#include <boost/algorithm/string/replace.hpp>

using ZM::Base::ZMBaseLanguageManager;

namespace ZM::Account {

std::string ZMAccountMessages::GetLocalizedMessage(const std::string& targetMessage) {
  return ZMBaseLanguageManager::Instance().GetModuleLocalizedText(ModuleKey, targetMessage);
}

std::string ZMAccountMessages::GetCustomMessageLocalization(const std::string& referenceString, bool literal) {
  std::string text = ZMBaseLanguageManager::Instance().GetModuleLocalizedText(ModuleKey, referenceString, true);
  if (literal) boost::replace_all(text, "\\n", "\n");
  return text;
}

}  // namespace ZM::Account
