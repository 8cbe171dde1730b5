#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Has keys to the pages that parents read, and one for each small entry that other modules bring.
class MyCenterSheet : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> entries;

  void Open();
  void Close();
  void OpenHelp();
  void OpenPrivacyPolicy();
  void OpenTerms();

 private:
  void AddEntry(const std::string& id, int order, engine::SceneObject& face, const engine::Callback<>& onTap);

  std::vector<int> orders;  // of the keys, as they stand
};
ENGINE_DESCRIBE(MyCenterSheet, (engine::Component), (entries, Close, OpenHelp, OpenPrivacyPolicy, OpenTerms))

}  // namespace Inkleaf
