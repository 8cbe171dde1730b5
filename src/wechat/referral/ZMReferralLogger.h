#pragma once

#include "common/log/ZMLogger.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

namespace Inkleaf {

struct ZMReferralLogger {
  static void Log(const std::string& messengerName, const std::string& message) {
    ZMLogger::Log("<color=#64509D>" + messengerName + "</color>", message);
  }
  static void LogError(const std::string& messengerName, const std::string& message) {
    ZMLogger::LogError("<color=#64509D>" + messengerName + "</color>", "<color=red>" + message + "</color>");
  }
};

class ZMReferral2TextSnippet : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMReferral2"; }
};
ENGINE_DESCRIBE(ZMReferral2TextSnippet, (ZM::Base::ZMBaseLanguageTextSnippet), ())

}  // namespace Inkleaf
