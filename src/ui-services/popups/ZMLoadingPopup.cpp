#include "ui-services/popups/ZMLoadingPopup.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"
#include "framework/web/ZMWebRequestManager.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <algorithm>

namespace ZM::Base::Utilities {
namespace {

struct State {
  engine::Ref<ZMLoadingPopupController> controller;
  std::vector<std::string> currentAccessPointList;
  engine::RoutineHandle showPopupUITask;
};
State& Shared() { return engine::World::Get().Part<State>(); }

void SetActive(const std::vector<engine::Ref<engine::SceneObject>>& objects, bool on) {
  for (const auto& object : objects) object->SetActive(on);
}

}  // namespace

void ZMLoadingPopup::ShowPopup(const std::string& accessPoint, bool isBackgroundEnabled, double showUIDelay) {
  Show(accessPoint, isBackgroundEnabled, showUIDelay);
  Shared().controller->waitsForRequests = true;
}

void ZMLoadingPopup::ShowForContent(const std::string& accessPoint, double showUIDelay) {
  Show(accessPoint, true, showUIDelay);
}

void ZMLoadingPopup::Show(const std::string& accessPoint, bool isBackgroundEnabled, double showUIDelay) {
  State& state = Shared();
  state.showPopupUITask.Stop();
  if (!state.controller) {
    state.controller = &engine::Make<ZMLoadingPopupController>("ZMLoadingPopup");
    engine::World::Get().scenes.Keep(state.controller->Object());
    state.controller->ConfigurePopup(isBackgroundEnabled);
  }
  if (showUIDelay > 0) {
    state.showPopupUITask = state.controller->Start(state.controller->ShowAfter(showUIDelay));
  } else {
    state.controller->TogglePopupUI(true);
  }
  auto& holders = state.currentAccessPointList;
  if (std::ranges::find(holders, accessPoint) == holders.end()) holders.push_back(accessPoint);
}

void ZMLoadingPopup::ClosePopup(const std::string& accessPoint) {
  State& state = Shared();
  if (std::erase(state.currentAccessPointList, accessPoint) == 0) {
    ZMLogger::LogError("ZMLoadingPopup", "Can't close popup as access point " + accessPoint + " is not in the list");
  }
  if (!state.currentAccessPointList.empty() || !state.controller) return;
  state.showPopupUITask.Stop();
  state.controller->Object().DestroyNow();
}

bool ZMLoadingPopup::IsShowing() { return static_cast<bool>(Shared().controller); }

void ZMLoadingPopupController::OnFrame() {
  SetActive(giveUpButtons,
            waitsForRequests && _popupCircle.front()->IsActive() && ZMWebRequestManager::Instance().HasStalled());
}

void ZMLoadingPopupController::GiveUp() {
  if (giveUpButtons.front()->IsActive()) ZMWebRequestManager::Instance().GiveUpAwaited();
}

void ZMLoadingPopupController::ConfigurePopup(bool isBackgroundEnabled) {
  _isBackgroundEnabled = isBackgroundEnabled;
  const bool landscape = ZMBaseOrientationController::Instance().IsLandscape();
  landscapeCanvas->SetActive(landscape);
  portraitCanvas->SetActive(!landscape);
  SetActive(_popupBackground, false);
  SetActive(_popupCircle, false);
}

void ZMLoadingPopupController::TogglePopupUI(bool isEnable) {
  // It keeps fingers away at once, but is only seen where the wait lasts: else each short request would flash.
  if (isEnable && !_popupCircle.front()->IsActive() && !_popupCircle.back()->IsActive()) {
    for (const auto& canvas : {landscapeCanvas, portraitCanvas}) {
      auto& look = canvas->GetOrAdd<engine::Fade>();
      look.alpha = 0.01f;  // not 0, for scripts wait until it has gone
      engine::Tween::Fade(look, 1, 0.15).Delay(0.25).Unscaled();
    }
  }
  if (_isBackgroundEnabled) SetActive(_popupBackground, isEnable);
  SetActive(_popupCircle, isEnable);
}

engine::Routine ZMLoadingPopupController::ShowAfter(double realSeconds) {
  co_await engine::RealSeconds(realSeconds);
  TogglePopupUI(true);
}

void UILoadingAnimation::OnFixedStep() {
  engine::Transform& circle = _circleGroup->transform;
  circle.SetLocalRotation(circle.LocalRotation() * engine::RotationFromAngles({0, 0, -_speed}));
}

}  // namespace ZM::Base::Utilities
