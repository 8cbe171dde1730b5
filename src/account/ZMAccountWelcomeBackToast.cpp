#include "account/ZMAccountWelcomeBackToast.h"

#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Rectangle.h"

#include <boost/algorithm/string/replace.hpp>

using namespace engine;

namespace ZM::Account {
namespace {

struct Toast {
  Ref<ZMAccountWelcomeBackToastUI> shown;
};

}  // namespace

void ZMAccountWelcomeBackToast::TryShowToast() {
  auto& shown = World::Get().Part<Toast>().shown;
  if (shown) return;
  shown = &Make<ZMAccountWelcomeBackToastUI>("WelcomeBackToast/ZMAccountWelcomeBackToastUI");
  World::Get().scenes.Keep(shown->Object());
  const std::string text = ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::WelcomeBackToast);
  shown->Show(boost::replace_all_copy(text, "[Name]", ZMAccountManager::Instance().CurrentKidProfileData().name));
}

void ZMAccountWelcomeBackToastUI::Show(const std::string& text) {
  welcomeBackText->SetText(text);
  Start(SlideInAndOut());
}

Routine ZMAccountWelcomeBackToastUI::SlideInAndOut() {
  constexpr glm::vec2 kOutside{0, 90}, kPlace{0, -125};
  constexpr double kSeconds = 1.2, kStay = 1.2;
  SceneObject& moves = *animationTargetRectTransform;
  Rectangle::Of(moves).SetOffset(kOutside);
  co_await Tween::MoveOffset(moves, kPlace, kSeconds).Ease(Ease::InOutBack);
  co_await Seconds(kStay);
  co_await Tween::MoveOffset(moves, kOutside, kSeconds).Ease(Ease::InOutBack);
  Object().Destroy();
}

}  // namespace ZM::Account
