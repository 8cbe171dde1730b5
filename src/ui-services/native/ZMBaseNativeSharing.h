#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace ZM::Base::NativeSharing {

/// Hands texts and files to whatever the device offers for sharing. The sharer hears nothing of it.
class ZMBaseNativeSharing : public engine::Component {
 public:
  static ZMBaseNativeSharing& Instance();
  void Share(const std::string& data);
  void ShareFiles(const std::vector<std::string>& filePaths);

  // From the device.
  void OnSharingComplete(std::string msg);
  void OnSharingFailed(std::string msg);

  void OnCreated() override;
};
ENGINE_DESCRIBE(ZMBaseNativeSharing, (engine::Component), (OnSharingComplete, OnSharingFailed))

}  // namespace ZM::Base::NativeSharing
