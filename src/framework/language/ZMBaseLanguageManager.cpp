/*
 * Chooses one language at construction and keeps the loaded texts of each module. A load goes
 * through the file reader and comes back to the completion handler, which may start a second read
 * in English before it stores the tables and tells the waiting caller. Lookups use only what is
 * stored, so a text asked for before its module is loaded comes back unchanged.
 */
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
  // The name must match exactly here, whereas the default language below is read in any letter
  // case. A default that names no language gives English.
  if (std::ranges::find(build.supportedLanguages, name) == build.supportedLanguages.end()) {
    Log(name + " is not supported, switching to Default Language");
    language = engine::EnumFromName<ZMBaseLanguage>(build.defaultLanguage, engine::Letters::AnyCase).value_or(English);
  }
  Log("Language is set to " + engine::EnumName(language));
}

void ZMBaseLanguageManager::LoadModuleLanguage(const std::string& moduleKey, engine::Callback<> onComplete) {
  Log("Loading language files for module with key " + moduleKey);
  if (IsModuleLanguageLoaded(moduleKey)) return onComplete();
  // Stored before the check below, so that a read already under way calls the newest callback when
  // it ends.
  languageLoadCallbackLookup[moduleKey] = std::move(onComplete);
  if (languageFileReader.IsReadingLanguageFile(moduleKey)) return;
  languageFileReader.ReadLanguageFile(moduleKey, language,
                                      engine::Bind(this, &ZMBaseLanguageManager::HandleOnLoadModuleLanguageComplete));
}

void ZMBaseLanguageManager::HandleOnLoadModuleLanguageComplete(const std::string& moduleKey, ZMBaseLanguage read,
                                                               const ZMBaseLanguageFileReader::Tables& tables) {
  // A missing language is tried once more in English. If that is missing too, an empty set of
  // tables is stored, so the module still counts as loaded and the caller isn't left waiting.
  if (!tables && read != English) {
    Log("No language files loaded for module with key " + moduleKey + " for " + engine::EnumName(read));
    return languageFileReader.ReadLanguageFile(
        moduleKey, English, engine::Bind(this, &ZMBaseLanguageManager::HandleOnLoadModuleLanguageComplete));
  }
  Log("Language files loaded for module with key " + moduleKey + " for " + engine::EnumName(read));
  // Keeps the language actually read, which is how a fallback is recognised later. It must be
  // stored before the callbacks, so that they can already look texts up.
  modules.insert_or_assign(moduleKey, Module{read, tables ? tables : std::make_shared<const LanguageTables>()});
  const engine::Callback<> loaded = languageLoadCallbackLookup[moduleKey];
  loaded();
  OnModuleLanguageLoaded(moduleKey);
}

std::string ZMBaseLanguageManager::GetModuleLocalizedText(const std::string& moduleKey, const std::string& text,
                                                          bool isCustom) const {
  if (_isGameAllowToOverride) Log("Project force override language");
  const auto module = modules.find(moduleKey);
  if (module == modules.end()) return text;
  const LanguageTables& texts = *module->second.texts;
  // The product's table is searched first if it applies, and a text it lacks is still looked for
  // in the module's own.
  for (const LanguageTable* table : {isCustom || _isGameAllowToOverride ? &texts.custom : nullptr, &texts.main}) {
    if (!table) continue;
    if (const auto found = table->find(text); found != table->end()) return found->second;
  }
  return text;
}

bool ZMBaseLanguageManager::IsModuleLanguage(const std::string& moduleKey, ZMBaseLanguage moduleLanguage) const {
  const auto module = modules.find(moduleKey);
  // A module that isn't loaded yet gives false for any language.
  return module != modules.end() && module->second.language == moduleLanguage;
}

void ZMBaseLanguageManager::ToggleIsGameAllowToOverrideLocalization(bool canOverride) {
  // Takes effect from the next lookup without loading anything, because both tables are kept in
  // memory.
  _isGameAllowToOverride = canOverride;
  Log(std::string("game is ") + (canOverride ? "" : "not ") + "allowed to override localization.");
}

bool ZMBaseLanguageManager::IsCurrentLanguageEnglish() const {
  // Looks at the chosen language, not at what a module fell back to.
  return language == English || language == EnglishAU || language == EnglishGB;
}
bool ZMBaseLanguageManager::IsCurrentLanguageChinese() const {
  return language == ChineseSimplified || language == ChineseTraditional;
}

}  // namespace ZM::Base
