#include "parents/centre/ZMMyCenterUI.h"

#include "engine/input/Touches.h"
#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "parents/centre/ZMMyCenterData.h"
#include "ui-services/lock/ZMParentsLockManager.h"

namespace Inkleaf {

void ZMMyCenterUI::OnCreated() {
  engine::World::Get().scenes.Keep(Object());
  ZMMyCenterLanguageTextSnippet::AddBelow<ZMMyCenterLanguageTextSnippet>(Object());
  openCenterButton->Hide(true);
  openCenterButton->Object().Need<engine::Button>().onClick.Add(this, &ZMMyCenterUI::OnOpenCenterButtonPressed);
  closeCenterButton->onClick.Add(this, &ZMMyCenterUI::HideFullScreenOverlay);
  fullScreenOverlay->Need<engine::BackKey>().onPressed.Add(this, [this] { OnAndroidBackButtonPressed(); });
}

void ZMMyCenterUI::OnDestroyed() {
  if (isWaitingForLock) ZMParentsLockManager::ForceClose();
}

bool ZMMyCenterUI::IsNew(const std::string& id) const {
  const bool isNew = !primaryServiceObjectController->Has(id) && !secondaryServiceObjectController->Has(id);
  if (!isNew) {
    ZMMyCenterLogger::LogError("ZMMyCenterUI", "A service with the ID: " + id + " already exists in My Center.");
  }
  return isNew;
}

void ZMMyCenterUI::AddPrimaryService(const std::string& id, int order, engine::SceneObject& button) {
  if (IsNew(id)) primaryServiceObjectController->AddNewServiceObject(id, order, button);
}
void ZMMyCenterUI::AddSecondaryServiceButton(const std::string& id, int order, engine::SceneObject& face,
                                             const engine::Callback<>& onClick) {
  if (IsNew(id)) secondaryServiceObjectController->AddNewServiceObject(id, order, face, onClick);
}
void ZMMyCenterUI::AddCustomSecondaryServiceButton(const std::string& id, int order, engine::SceneObject& button) {
  if (IsNew(id)) secondaryServiceObjectController->AddNewServiceObject(id, order, button);
}
void ZMMyCenterUI::RemoveServiceObject(const std::string& id) {
  primaryServiceObjectController->Remove(id);
  secondaryServiceObjectController->Remove(id);
}

bool ZMMyCenterUI::OnOpenCenterButtonPressed() {
  if (ZM::Base::ZMBase::IsOnScreen()) return false;
  ZMMyCenterAnalytics::Log("MyCenter_Entry_Tap");
  isShowing = isWaitingForLock = true;
  OnParentsLockToggled();
  ZMParentsLockManager::Show(Bind(this, &ZMMyCenterUI::HandleLock), "ZMMyCenterOpenMyCenterButton");
  return true;
}

void ZMMyCenterUI::HandleLock(bool passed) {
  if (!std::exchange(isWaitingForLock, false)) return;  // the page was closed while the lock was open
  if (passed) {
    ZMMyCenterAnalytics::Log("MyCenter_Enter");
    return ShowFullScreenOverlay();
  }
  using ZM::Base::IZMBaseAnalyticsProxy;
  ZM::Base::ZMBaseAnalyticsProxyManager::Instance().LogEvent(IZMBaseAnalyticsProxy::Service::SensorsData,
                                                             "MyCenter_Enter_Fail");
  isShowing = false;
  OnParentsLockToggled();
}

void ZMMyCenterUI::ShowFullScreenOverlay() {
  isShowing = true;
  fullScreenOverlay->SetActive(true);
  scrollRect->SetPosition({0, 1});
  multiTouchStateWhenOpened = engine::Touches::IsMultiTouch();
  engine::Touches::SetMultiTouch(false);
  OnShowFullScreenOverlay();
}

void ZMMyCenterUI::HideFullScreenOverlay() {
  isShowing = false;
  if (std::exchange(isWaitingForLock, false)) {
    ZMParentsLockManager::ForceClose();
  } else {
    fullScreenOverlay->SetActive(false);
    engine::Touches::SetMultiTouch(multiTouchStateWhenOpened);
  }
  OnHideFullScreenOverlay();
}

void ZMMyCenterUI::TakeOver(ZMMyCenterUI& other) {
  primaryServiceObjectController->TakeOver(*other.primaryServiceObjectController);
  secondaryServiceObjectController->TakeOver(*other.secondaryServiceObjectController);
  isShowing = other.isShowing;
  multiTouchStateWhenOpened = other.multiTouchStateWhenOpened;
  fullScreenOverlay->SetActive(isShowing);
  if (other.openCenterButton->Object().IsActive()) openCenterButton->Show(true);
  isOpenMyCenterButtonActive = other.isOpenMyCenterButtonActive;
}

void ZMMyCenterUI::ToggleSettingsButton(bool show, bool instantly) {
  isOpenMyCenterButtonActive = show;
  openCenterButton->ToggleButton(show, instantly);
}
void ZMMyCenterUI::SendToBackground() {
  if (isOpenMyCenterButtonActive) openCenterButton->Hide(true);
}
void ZMMyCenterUI::ReturnToForeground() {
  if (isOpenMyCenterButtonActive) openCenterButton->Show(true);
}

}  // namespace Inkleaf
