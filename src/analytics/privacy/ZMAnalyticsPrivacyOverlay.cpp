#include "analytics/privacy/ZMAnalyticsPrivacyOverlay.h"

#include "engine/scene/World.h"
#include "engine/ui/Text.h"

using namespace engine;

namespace Inkleaf {

void ZMAnalyticsPrivacyOverlay::OnCreated() {
  World::Get().scenes.Keep(Object());
  optOutButton->onClick.Add(this, [this] { OnOptOutButtonPressed(); });
  closeButton->onClick.Add(this, &ZMAnalyticsPrivacyOverlay::CloseOverlay);
  for (Text* text : Object().GetAllBelow<Text>(Include::Inactive)) {
    text->onLink.Add(this, [this](const std::string&) { OnPrivacyPolicyTextClicked(); });
  }
}

void ZMAnalyticsPrivacyOverlay::Show(bool isProcessing, bool isDone) {
  optOutScreen->SetActive(!isDone);
  processingOverlay->SetActive(isProcessing);
  optOutSuccessfulScreen->SetActive(isDone);
}

void ZMAnalyticsPrivacyOverlay::HandleBackKey() {
  if (!processingOverlay->IsActive()) CloseOverlay();
}

void ZMAnalyticsPrivacyOverlay::CloseOverlay() {
  Object().Destroy();
  OnCloseButtonPressed();
}

Routine ZMAnalyticsLoadingCircle::Turn() {
  while (true) {
    const std::vector<Surface*> dots = Object().GetAllBelow<Surface>();
    float alpha = dots.empty() ? 0 : dots.back()->Tint().a;
    for (Surface* dot : dots) dot->SetTint(Color.WithAlpha(std::exchange(alpha, dot->Tint().a)));
    co_await Seconds(Framerate);
  }
}

}  // namespace Inkleaf
