#pragma once

#include "framework/testmode/ZMBaseTestModeData.h"

#include <cstdint>
#include <string>

namespace Inkleaf {

/// The address of a day's report on the backend. It contains the account's token, so log it only with
/// engine::AddressForLog.
struct ReportAddress {
  std::string host;
  ZM::Base::ZMBaseTestModeTierType tier{};
  std::int64_t kidId = 0;
  std::string courseId;
  bool isGlobal = false;
  std::string token;
  bool isWeChatInstalled = false;
  std::string userId;

  /// Returns the address for the current child.
  static ReportAddress Of(std::string courseId, bool isGlobal);
  std::string Text() const;
};

}  // namespace Inkleaf
