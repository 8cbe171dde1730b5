#pragma once

#include "common/log/ColoredLogger.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

namespace ZM::WeChat {

/// Logs for WeChat. Open ids, codes, addresses with a query and pictures must never be passed to it.
struct ZMWeChatLogger : ZM::ColoredLogger<ZMWeChatLogger> {
  static constexpr std::string_view color = "lime";
};

class ZMWeChatLanguageTextSnippet : public Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMWeChat"; }
};
ENGINE_DESCRIBE(ZMWeChatLanguageTextSnippet, (Base::ZMBaseLanguageTextSnippet), ())

}  // namespace ZM::WeChat
