#include "content/remote/ZMRemoteContentLocalization.h"

#include "framework/language/ZMBaseLanguageManager.h"

#include <boost/algorithm/string/replace.hpp>
#include <fmt/format.h>

using ZM::Base::ZMBaseLanguageManager;

namespace ZM::Common::RemoteContent {

void ZMRemoteContentLocalization::Initialize() { ZMBaseLanguageManager::Instance().LoadModuleLanguage(moduleKey); }

std::string ZMRemoteContentLocalization::GetLocalizedMessage(const std::string& targetMessage) {
  const auto& languages = ZMBaseLanguageManager::Instance();
  if (!languages.IsModuleLanguageLoaded(moduleKey)) return targetMessage;
  return boost::replace_all_copy(languages.GetModuleLocalizedText(moduleKey, targetMessage), "\\n", "\n");
}

std::string ZMRemoteContentLocalization::GetRequestDownloadMessage(float sizeInMb) {
  std::string size = fmt::format("{:.2f}", sizeInMb);
  for (auto group = std::ssize(size) - 6; group > 0; group -= 3) size.insert(group, ",");
  return boost::replace_all_copy(GetLocalizedMessage(requestDownloadMsg), "[sizeInMb]", size);
}

}  // namespace ZM::Common::RemoteContent
