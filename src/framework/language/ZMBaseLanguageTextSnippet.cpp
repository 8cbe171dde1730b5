#include "framework/language/ZMBaseLanguageTextSnippet.h"

#include "engine/scene/SceneObject.h"
#include "framework/language/ZMBaseLanguageManager.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::Base {

void ZMBaseLanguageTextSnippet::OnStarted() {
  label = &Object().Need<engine::Text>();
  if (!autoLocalize) return;
  auto& manager = ZMBaseLanguageManager::Instance();
  manager.OnModuleLanguageLoaded.Add(this, &ZMBaseLanguageTextSnippet::OnModuleLanguageLoaded);
  if (manager.IsModuleLanguageLoaded(GetModuleKey())) Localize();
}

void ZMBaseLanguageTextSnippet::OnModuleLanguageLoaded(const std::string& moduleKey) {
  if (moduleKey == GetModuleKey()) Localize();
}

void ZMBaseLanguageTextSnippet::Localize() {
  // The language files write a line break as two characters.
  const std::string text = boost::replace_all_copy(label->text, "\n", "\\n");
  label->SetText(boost::replace_all_copy(
      ZMBaseLanguageManager::Instance().GetModuleLocalizedText(GetModuleKey(), text, isCustomLocalization), "\\n",
      "\n"));
}

}  // namespace ZM::Base
