#pragma once

#include "framework/testmode/ZMBaseTestModeData.h"

#include <string>
#include <string_view>

namespace ZM::Base {

/// Keeps what is remembered of test mode, scrambled, so that it doesn't catch a curious eye.
class ZMBaseTestModeDataManager {
 public:
  /// Without test mode the device is back at the real servers and in its own region.
  void Load();
  const ZMBaseTestModeData& Data() const { return data; }
  /// The servers and the region that a tester has chosen stay.
  static void EnableForNextStart();

  // Each is stored at once.
  void SetIsEnabled(bool isEnabled);
  void SetTierType(ZMBaseTestModeTierType tier);
  void SetForcedRegion(ZMBaseTestModeForcedRegion region);

  /// This build is always in test mode.
  static bool IsForcedModeOn();

  static std::string XORencrypt(std::string_view text, std::string_view key);
  /// Empty where the text was not made by the above.
  static std::string XORdecrypt(std::string_view text, std::string_view key);

 private:
  void Read();
  void Save() const;

  ZMBaseTestModeData data;
};

}  // namespace ZM::Base
