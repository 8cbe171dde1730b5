#pragma once

#include "engine/ui/Text.h"

#include <optional>
#include <string>

namespace ZM::Base {

/// A text whose links can be tapped: "Read the <a href=privacy>privacy policy</a>."
class UIClickableText : public engine::Text {
 public:
  std::optional<engine::Color> hyperlinkColor;  // left out, that of its style
  bool boldHyperlinks = false;

  /// Raised with the link's target, as it was written.
  engine::Event<const std::string&>& OnLinkClicked() { return onLink; }

  void SetText(std::string value);
  void OnCreated() override;
};
ENGINE_DESCRIBE(UIClickableText, (engine::Text), (hyperlinkColor, boldHyperlinks))

}  // namespace ZM::Base
