#pragma once

#include "engine/files/Files.h"
#include "engine/native/DeviceSettings.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Takes the expansion file away, and the permission to fetch it, so that both have to be asked for.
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
