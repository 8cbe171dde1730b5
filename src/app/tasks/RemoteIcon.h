#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Image.h"

namespace Inkleaf {

/// Fills the Image beside it with an icon of the course. One that was shown before is there at once.
class RemoteIcon : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> loadingIcon;  // stands in meanwhile

  /// What was asked for before and hasn't come yet is dropped.
  void Show(const std::string& path, bool checkOnDisk);
  void ShowTask(const std::string& taskName);
  /// So that it is there at once when it is first shown, too.
  static void ReadAhead(const std::string& path);

 private:
  void Put(const engine::Asset<engine::VectorPicture>& picture);

  int asked = 0;
};
ENGINE_DESCRIBE(RemoteIcon, (engine::Component), (loadingIcon))

}  // namespace Inkleaf
