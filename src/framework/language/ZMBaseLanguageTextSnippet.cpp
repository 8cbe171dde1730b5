#include "framework/language/ZMBaseLanguageTextSnippet.h"

#include "engine/scene/SceneObject.h"
#include "framework/language/ZMBaseLanguageManager.h"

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
  label->SetText(
      ZMBaseLanguageManager::Instance().GetModuleLocalizedText(GetModuleKey(), label->text, isCustomLocalization));
}

}  // namespace ZM::Base
