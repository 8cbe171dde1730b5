#pragma once

#include "framework/testmode/ZMBaseTestModeData.h"

#include <cstdint>
#include <string>

namespace Inkleaf {

/// Where the backend shows a day's report as a web page. It holds the token: log it only by engine::AddressForLog.
struct ReportAddress {
  std::string host;
  ZM::Base::ZMBaseTestModeTierType tier{};
  std::int64_t kidId = 0;
  std::string courseId;
  bool isGlobal = false;
  std::string token;
  bool isWeChatInstalled = false;
  std::string userId;

  /// For the child who is playing.
  static ReportAddress Of(std::string courseId, bool isGlobal);
  std::string Text() const;
};

}  // namespace Inkleaf
