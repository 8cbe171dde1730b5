#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace ZM::Base::NativeSharing {

/// Shares texts and files with the device's own sharing dialog. The result is only logged.
class ZMBaseNativeSharing : public engine::Component {
 public:
  static ZMBaseNativeSharing& Instance();
  void Share(const std::string& data);
  void ShareFiles(const std::vector<std::string>& filePaths);

  // Called by the device.
  void OnSharingComplete(std::string msg);
  void OnSharingFailed(std::string msg);

  void OnCreated() override;
};
ENGINE_DESCRIBE(ZMBaseNativeSharing, (engine::Component), (OnSharingComplete, OnSharingFailed))

}  // namespace ZM::Base::NativeSharing
