#include "framework/language/ZMBaseLanguageManager.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "framework/data/ZMBaseData.h"
#include "framework/language/ZMBaseLanguageChecker.h"

#include <algorithm>

namespace ZM::Base {
namespace {

using enum ZMBaseLanguage;

void Log(const std::string& message) { ZMLogger::Log("<color=magenta>ZMBaseLanguageManager</color>", message); }

}  // namespace

ZMBaseLanguageManager& ZMBaseLanguageManager::Instance() { return engine::World::Get().Part<ZMBaseLanguageManager>(); }

ZMBaseLanguageManager::ZMBaseLanguageManager() : language(ZMBaseLanguageChecker::GetLanguage()) {
  const BuildInformationData build = ZMBaseData::GetRuntimeCoreData().buildInformationData;
  const std::string name = engine::EnumName(language);
  if (std::ranges::find(build.supportedLanguages, name) == build.supportedLanguages.end()) {
    Log(name + " is not supported, switching to Default Language");
    language = engine::EnumFromName<ZMBaseLanguage>(build.defaultLanguage, engine::Letters::AnyCase).value_or(English);
  }
  Log("Language is set to " + engine::EnumName(language));
}

bool ZMBaseLanguageManager::IsCurrentLanguageEnglish() const {
  return language == English || language == EnglishAU || language == EnglishGB;
}
bool ZMBaseLanguageManager::IsCurrentLanguageChinese() const {
  return language == ChineseSimplified || language == ChineseTraditional;
}

}  // namespace ZM::Base
