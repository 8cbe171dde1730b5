#include "account/widgets/ZMAccountUIErrorPopupComponent.h"

#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"

#include <utility>

using namespace engine;

namespace ZM::Account {

void ZMAccountUIErrorPopupComponent::Show(const std::string& message, const std::string& errorCode,
                                          Callback<> onClose) {
  onCloseCallback = std::move(onClose);
  messageText->SetText(message);
  errorCodeText->SetText(errorCode);
  const bool wasShown = Object().IsActive();
  Object().SetActive(true);
  messageText->align = messageText->Layout().Lines().size() > 1 ? TextAlign::Left : TextAlign::Center;
  closing.Cancel();
  closing = CallAfter(ShowDuration, Bind(this, &ZMAccountUIErrorPopupComponent::Close));
  if (wasShown) return;

  constexpr float kDrop = 12;
  if (!place) place = Rectangle::Of(*this).Offset();
  Rectangle::Of(*this).SetOffset(*place + glm::vec2(0, kDrop));
  Tween::MoveOffset(Object(), *place, 0.15);
  auto& fade = Object().GetOrAdd<Fade>();
  fade.alpha = 0;
  Tween::Fade(fade, 1, 0.2);
}

void ZMAccountUIErrorPopupComponent::Close() {
  closing.Cancel();
  Object().SetActive(false);
  messageText->SetText("");
  errorCodeText->SetText("");
  std::exchange(onCloseCallback, {})();
}

}  // namespace ZM::Account
