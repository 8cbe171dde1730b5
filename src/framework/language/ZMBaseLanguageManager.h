#pragma once

#include "engine/base/Event.h"
#include "framework/language/ZMBaseLanguage.h"
#include "framework/language/ZMBaseLanguageFileReader.h"

#include <map>
#include <string>

namespace ZM::Base {

/// The language of the framework's texts: that of the device, if this build has texts for it. Each module has its own
/// texts, which are written in English in the code.
class ZMBaseLanguageManager : public engine::Owner {
 public:
  static ZMBaseLanguageManager& Instance();

  ZMBaseLanguageManager();

  ZMBaseLanguage language;
  engine::Event<const std::string&> OnModuleLanguageLoaded;  // the module's key

  /// Calls back when the module's texts are loaded, immediately if they already are. While they are being read, a
  /// module has only one callback: a later call replaces it.
  void LoadModuleLanguage(const std::string& moduleKey, engine::Callback<> onComplete = {});
  /// Returns the text itself if the module has no translation.
  std::string GetModuleLocalizedText(const std::string& moduleKey, const std::string& text,
                                     bool isCustom = false) const;

  bool IsModuleLanguageLoaded(const std::string& moduleKey) const { return modules.contains(moduleKey); }
  bool IsModuleLanguage(const std::string& moduleKey, ZMBaseLanguage moduleLanguage) const;
  /// False for a module that had to fall back to English.
  bool IsModuleLanguageSupported(const std::string& moduleKey) const { return IsModuleLanguage(moduleKey, language); }
  bool IsCurrentLanguageEnglish() const;
  bool IsCurrentLanguageChinese() const;
  /// If true, the product's own texts replace those of the modules.
  void ToggleIsGameAllowToOverrideLocalization(bool canOverride);

 private:
  struct Module {
    ZMBaseLanguage language;
    ZMBaseLanguageFileReader::Tables texts;
  };
  void HandleOnLoadModuleLanguageComplete(const std::string& moduleKey, ZMBaseLanguage read,
                                          const ZMBaseLanguageFileReader::Tables& tables);

  std::map<std::string, Module> modules;
  std::map<std::string, engine::Callback<>> languageLoadCallbackLookup;
  ZMBaseLanguageFileReader languageFileReader;
  bool _isGameAllowToOverride = false;
};

}  // namespace ZM::Base
