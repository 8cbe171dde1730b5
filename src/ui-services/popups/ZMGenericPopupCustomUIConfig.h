#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <string>

namespace ZM::Base::GenericPopup {

/// An application can set its own template for popups in assets/data/ZMGenericPopup/ZMGenericPopupCustomUIConfig.json.
struct ZMGenericPopupCustomUIConfig : engine::DataAsset {
  std::string CustomGenericPopupTemplate;
};
ENGINE_DESCRIBE(ZMGenericPopupCustomUIConfig, (engine::DataAsset), (CustomGenericPopupTemplate))

}  // namespace ZM::Base::GenericPopup
