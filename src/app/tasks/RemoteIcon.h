#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Image.h"

namespace Inkleaf {

/// Shows a downloaded icon of the course in the Image on the same object. Icons are cached until the application ends.
class RemoteIcon : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> loadingIcon;  // shown until the icon is loaded

  /// An earlier icon that isn't loaded yet won't be shown any more.
  void Show(const std::string& path, bool checkOnDisk);
  void ShowTask(const std::string& taskName);
  /// Loads an icon into the cache.
  static void ReadAhead(const std::string& path);

 private:
  void Put(const engine::Asset<engine::VectorPicture>& picture);

  int asked = 0;
};
ENGINE_DESCRIBE(RemoteIcon, (engine::Component), (loadingIcon))

}  // namespace Inkleaf
