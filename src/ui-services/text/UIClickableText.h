#pragma once

#include "engine/ui/Text.h"

#include <optional>
#include <string>

namespace ZM::Base {

/// A text whose links can be tapped: "Read the <a href=privacy>privacy policy</a>."
class UIClickableText : public engine::Text {
 public:
  std::optional<engine::Color> hyperlinkColor;  // null: the colour of the text's style
  bool boldHyperlinks = false;

  /// Raised with the link's target as written in the text.
  engine::Event<const std::string&>& OnLinkClicked() { return onLink; }

  void SetText(std::string value);
  void OnCreated() override;
};
ENGINE_DESCRIBE(UIClickableText, (engine::Text), (hyperlinkColor, boldHyperlinks))

}  // namespace ZM::Base
