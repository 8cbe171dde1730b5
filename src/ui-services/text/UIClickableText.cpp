#include "ui-services/text/UIClickableText.h"

#include <algorithm>

namespace ZM::Base {

void UIClickableText::OnCreated() {
  if (hyperlinkColor) linkColor = hyperlinkColor;
  if (boldHyperlinks) boldLinks = true;
  SetText(text);
  Text::OnCreated();
}

void UIClickableText::SetText(std::string value) {
  std::erase(value, '\r');  // backends write Windows line ends
  Text::SetText(std::move(value));
}

}  // namespace ZM::Base
