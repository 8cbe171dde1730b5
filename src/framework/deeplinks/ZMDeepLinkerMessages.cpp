/*
 * Looks a text up among the translations of "ZMBase" and turns each written backslash and n into a
 * real line break.
 */
#include "framework/deeplinks/ZMDeepLinkerMessages.h"

#include "framework/language/ZMBaseLanguageManager.h"

namespace ZM::Base {

std::string ZMDeepLinkerMessages::GetLocalizedMessage(const std::string& text) {
  std::string localized = ZMBaseLanguageManager::Instance().GetModuleLocalizedText("ZMBase", text);
  for (std::size_t at = 0; (at = localized.find("\\n", at)) != std::string::npos;) localized.replace(at, 2, "\n");
  return localized;
}

}  // namespace ZM::Base
