#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Calls for the small entries of other modules, and shows a key for each.
class MyCenterSheet : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> entries;

  /// It goes away again, unseen, where no entry comes.
  void Open();
  void Close();

 private:
  void AddEntry(const std::string& id, int order, engine::SceneObject& face, const engine::Callback<>& onTap);

  std::vector<int> orders;  // of the keys, as they stand
};
ENGINE_DESCRIBE(MyCenterSheet, (engine::Component), (entries, Close))

}  // namespace Inkleaf
