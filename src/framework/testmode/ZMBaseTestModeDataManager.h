#pragma once

#include "framework/testmode/ZMBaseTestModeData.h"

#include <string>
#include <string_view>

namespace ZM::Base {

/// Stores the data of test mode, scrambled so that nobody finds it by chance.
class ZMBaseTestModeDataManager {
 public:
  /// If test mode is off, the real servers and the device's own region are used again.
  void Load();
  const ZMBaseTestModeData& Data() const { return data; }
  /// Keeps the servers and the region that a tester has chosen.
  static void EnableForNextStart();

  // These store the change immediately.
  void SetIsEnabled(bool isEnabled);
  void SetTierType(ZMBaseTestModeTierType tier);
  void SetForcedRegion(ZMBaseTestModeForcedRegion region);

  /// Whether this build is always in test mode.
  static bool IsForcedModeOn();

  static std::string XORencrypt(std::string_view text, std::string_view key);
  /// Returns an empty text if the input wasn't made by the function above.
  static std::string XORdecrypt(std::string_view text, std::string_view key);

 private:
  void Read();
  void Save() const;

  ZMBaseTestModeData data;
};

}  // namespace ZM::Base
