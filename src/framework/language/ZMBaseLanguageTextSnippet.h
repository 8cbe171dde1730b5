#pragma once

#include "engine/fields/Describe.h"
#include "engine/ui/Text.h"

#include <string>

namespace ZM::Base {

/// Translates the text on the same object, which is English in the template. Each module derives a class that returns
/// its key.
class ZMBaseLanguageTextSnippet : public engine::Component {
 public:
  bool autoLocalize = true;
  bool isCustomLocalization = false;

  virtual std::string GetModuleKey() const = 0;
  virtual void OnModuleLanguageLoaded(const std::string& moduleKey);
  virtual void Localize();

  void OnCreated() override;
  void OnStarted() override;

  /// Adds a snippet of one module to all texts below an object that don't have one.
  template <class T>
  static void AddBelow(const engine::SceneObject& object) {
    for (engine::Text* text : object.GetAllBelow<engine::Text>(engine::Include::Inactive)) {
      if (!text->Object().Get<ZMBaseLanguageTextSnippet>()) text->Object().Add<T>();
    }
  }

 private:
  void LocalizeIfLoaded();

  engine::Ref<engine::Text> label;
};
ENGINE_DESCRIBE(ZMBaseLanguageTextSnippet, (engine::Component), (autoLocalize, isCustomLocalization))

}  // namespace ZM::Base
