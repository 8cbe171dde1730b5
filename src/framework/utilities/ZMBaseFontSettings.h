#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"
#include "framework/language/ZMBaseLanguage.h"

#include <vector>

namespace ZM::Base {

struct ZMBaseFontLanguageGroup {
  ZMBaseLanguage Language = ZMBaseLanguage::English;
  std::vector<std::string> Fonts;  // families, as styles name them
};
ENGINE_DESCRIBE(ZMBaseFontLanguageGroup, (), (Language, Fonts))

/// Which fonts a build needs for which language.
class ZMBaseFontSettings : public engine::DataAsset {
 public:
  std::vector<ZMBaseFontLanguageGroup> FontGroups;
};
ENGINE_DESCRIBE(ZMBaseFontSettings, (engine::DataAsset), (FontGroups))

}  // namespace ZM::Base
