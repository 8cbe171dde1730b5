#include "framework/language/ZMBaseLanguageTextSnippet.h"

#include "engine/scene/SceneObject.h"
#include "framework/language/ZMBaseLanguageManager.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::Base {

/// What appears late in a frame is drawn before it starts.
void ZMBaseLanguageTextSnippet::OnCreated() {
  label = &Object().Need<engine::Text>();
  LocalizeIfLoaded();
}

/// Once more, because whoever made the object may have set another text.
void ZMBaseLanguageTextSnippet::OnStarted() {
  if (!autoLocalize) return;
  ZMBaseLanguageManager::Instance().OnModuleLanguageLoaded.Add(this,
                                                               &ZMBaseLanguageTextSnippet::OnModuleLanguageLoaded);
  LocalizeIfLoaded();
}

void ZMBaseLanguageTextSnippet::LocalizeIfLoaded() {
  if (autoLocalize && ZMBaseLanguageManager::Instance().IsModuleLanguageLoaded(GetModuleKey())) Localize();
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
