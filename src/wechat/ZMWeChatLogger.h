#pragma once

#include "common/log/ZMLogger.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

namespace ZM::WeChat {

/// Logs for WeChat. Open ids, codes, addresses with a query and pictures must never be passed to it.
struct ZMWeChatLogger {
  static void Log(const std::string& messengerName, const std::string& message) {
    ZMLogger::Log("<color=lime>" + messengerName + "</color>", message);
  }
  static void LogError(const std::string& messengerName, const std::string& message) {
    ZMLogger::LogError("<color=lime>" + messengerName + "</color>", "<color=red>" + message + "</color>");
  }
};

class ZMWeChatLanguageTextSnippet : public Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMWeChat"; }
};
ENGINE_DESCRIBE(ZMWeChatLanguageTextSnippet, (Base::ZMBaseLanguageTextSnippet), ())

}  // namespace ZM::WeChat
