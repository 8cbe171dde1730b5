#include "account/panels/ZMAccountUIGenericPopup.h"

#include "engine/run/Screen.h"

#include <boost/algorithm/string/replace.hpp>
#include <boost/algorithm/string/trim.hpp>

using namespace engine;

namespace ZM::Account {
namespace {

void Show(Text& label, const std::string& text, bool isShown) {
  label.SetText(text);
  label.Object().SetActive(isShown);
}

}  // namespace

void ZMAccountUIGenericPopup::SetGenericPopupConfig(const ZMAccountUIGenericPopupConfig& genericPopupConfig) {
  const auto& layout = Layout<ZMAccountUIGenericPopupOrientationComponent>();
  Show(*layout.Title, genericPopupConfig.Title, !boost::trim_copy(genericPopupConfig.Title).empty());
  Show(*layout.Message, boost::replace_all_copy(genericPopupConfig.Message, "\\n", "\n"),
       !genericPopupConfig.Message.empty());
  if (Screen::IsPortrait()) {
    layout.Message->align = layout.Message->Layout().Lines().size() > 1 ? TextAlign::Left : TextAlign::Center;
  }
  SetUpButton(*layout.ButtonOne, genericPopupConfig.ButtonOne);
  SetUpButton(*layout.ButtonTwo, genericPopupConfig.ButtonTwo);
  const auto shownIcon = static_cast<std::size_t>(genericPopupConfig.GenericPopupIconType);
  for (std::size_t i = 0; i < layout.Icons.size(); ++i) layout.Icons[i]->SetActive(i == shownIcon);
  Show(*layout.ErrorCode, genericPopupConfig.ErrorCode, !genericPopupConfig.ErrorCode.empty());
}

void ZMAccountUIGenericPopup::SetUpButton(Button& button,
                                          const std::optional<ZMAccountUIGenericPopupButtonConfig>& config) {
  button.Object().SetActive(config.has_value());
  button.onClick.Clear();
  if (!config) return;
  button.Object().NeedBelow<Text>().SetText(config->ButtonText);
  button.onClick.Add(this, [this, pressed = config->OnButtonClick, closes = config->AutoClose] {
    pressed();
    if (closes) Close();
  });
}

void ZMAccountUIGenericPopup::ClearButtonAction() {
  const auto& layout = Layout<ZMAccountUIGenericPopupOrientationComponent>();
  layout.ButtonOne->onClick.Clear();
  layout.ButtonTwo->onClick.Clear();
}

}  // namespace ZM::Account
