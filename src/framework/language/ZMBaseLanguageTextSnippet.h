#pragma once

#include "engine/fields/Describe.h"
#include "engine/ui/Text.h"

#include <string>

namespace ZM::Base {

/// Translates the text beside it, which stands in the template in English. Each module derives one that
/// tells its key.
class ZMBaseLanguageTextSnippet : public engine::Component {
 public:
  bool autoLocalize = true;
  bool isCustomLocalization = false;

  virtual std::string GetModuleKey() const = 0;
  virtual void OnModuleLanguageLoaded(const std::string& moduleKey);
  virtual void Localize();

  void OnStarted() override;

  /// Gives all texts below an object a snippet of one module, but for those that have one.
  template <class T>
  static void AddBelow(const engine::SceneObject& object) {
    for (engine::Text* text : object.GetAllBelow<engine::Text>(engine::Include::Inactive)) {
      if (!text->Object().Get<ZMBaseLanguageTextSnippet>()) text->Object().Add<T>();
    }
  }

 private:
  engine::Ref<engine::Text> label;
};
ENGINE_DESCRIBE(ZMBaseLanguageTextSnippet, (engine::Component), (autoLocalize, isCustomLocalization))

}  // namespace ZM::Base
