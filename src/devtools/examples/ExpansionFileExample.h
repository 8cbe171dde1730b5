#pragma once

#include "engine/files/Files.h"
#include "engine/native/DeviceSettings.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Deletes the expansion file and revokes the storage permission, so that both are requested again.
class ExpansionFileExample : public engine::Component {
 public:
  void OnCreated() override {
    engine::DeviceSettings::Instance().SetInteger("android.permission.WRITE_EXTERNAL_STORAGE", -1);
    std::error_code ignored;
    std::filesystem::remove_all(engine::Files::DataFolder() / "obb", ignored);
  }
};
ENGINE_DESCRIBE(ExpansionFileExample, (engine::Component), ())

}  // namespace Inkleaf
