#pragma once

#include "common/log/ColoredLogger.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

namespace Inkleaf {

struct ZMReferralLogger : ZM::ColoredLogger<ZMReferralLogger> {
  static constexpr std::string_view color = "#64509D";
};

class ZMReferral2TextSnippet : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMReferral2"; }
};
ENGINE_DESCRIBE(ZMReferral2TextSnippet, (ZM::Base::ZMBaseLanguageTextSnippet), ())

}  // namespace Inkleaf
