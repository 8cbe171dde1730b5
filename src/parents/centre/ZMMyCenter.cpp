#include "parents/centre/ZMMyCenter.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Template.h"
#include "engine/fields/Records.h"
#include "engine/run/Screen.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace Inkleaf {

using namespace ZM::Base;

namespace {

constexpr auto kKey = "ZMMyCenter";
constexpr auto kAPIVersion = "2";

struct Running {
  engine::Ref<ZMMyCenter> module;  // null before Initialize
};
engine::Ref<ZMMyCenter>& Module() { return engine::World::Get().Part<Running>().module; }

template <class TEventType>
TEventType& EventOf() {
  return ZMBaseEventAggregator::GetEvent<TEventType>();
}

MyCenterInformationData& Information() { return ZMBase::Instance().RuntimeCoreData().myCenterInformationData; }

}  // namespace

void ZMMyCenter::Initialize() {
  Module() = this;
  Information().apiVersion = kAPIVersion;
  if (Information().marketingPopupEnabled) {
    auto popups = engine::Classes::MakeAll<ZMMyCenterMarketingPopup>();
    if (!popups.empty()) {
      marketingPopup = std::move(popups.front());
      marketingPopup->Initialize();
      marketingPopup->OnAndroidBackButtonPressed.Add(this, &ZMMyCenter::HandleBackButton);
      ZMLogger::Log(kKey, "Initializing Promotional Popup: " + marketingPopup->Label());
    }
  }
  newsPage.OnUIToggled.Add(this, &ZMMyCenter::SendOnScreenEvent);
  ZMMyCenterLogger::Log(kKey, "Initialized.");
  EventOf<OnMyCenterDataReceivedEvent>().Subscribe(this, &ZMMyCenter::OnBackendDataReceived);
  ListenToServices();
  engine::Screen::OnChanged().Add(this, [this] {
    if (ui) MakeUI();
  });
  ZMBaseLanguageManager::Instance().LoadModuleLanguage(kKey, Bind(this, [this] { ReportInitialized(); }));
}

void ZMMyCenter::Launch() {
  LoadMyCenter();
  ReportLaunched();
}

void ZMMyCenter::LoadMyCenter() {
  if (ui || !Module()) return;
  MakeUI();
  newsPage.Launch();
  aboutUs.Launch();
  support.Launch();
  EventOf<OnAllServicesCanEnable>().Publish();
}

/// Makes the page for the current screen orientation, and takes over the services' buttons from the previous one. Waits
/// while the parents' lock is open.
void ZMMyCenter::MakeUI() {
  const std::string fitting = ZMBaseOrientationController::Instance().TemplateOf("ZMMyCenterUI");
  if (ui && (ui->IsWaitingForLock() || uiTemplate == fitting)) return;
  const engine::Ref<ZMMyCenterUI> before = ui;
  uiTemplate = fitting;
  ui = &engine::Make<ZMMyCenterUI>(fitting);
  ui->OnParentsLockToggled.Add(this, [this] {
    MakeUI();
    SendOnScreenEvent();
  });
  ui->OnShowFullScreenOverlay.Add(this, [this] { HandleOverlayToggled(true); });
  ui->OnHideFullScreenOverlay.Add(this, [this] { HandleOverlayToggled(false); });
  ui->OnAndroidBackButtonPressed.Add(this, &ZMMyCenter::HandleBackButton);
  if (!before) return;
  ui->TakeOver(*before);
  before->Object().Destroy();
}

void ZMMyCenter::ListenToServices() {
  EventOf<OnPrimaryServiceInitialized>().Subscribe(
      this, [this](const std::string& id, int order, engine::SceneObject& button) {
        if (ui) ui->AddPrimaryService(id, order, button);
      });
  EventOf<OnSecondaryServiceInitialized>().Subscribe(
      this, [this](const std::string& id, int order, engine::SceneObject& face, const engine::Callback<>& onClick) {
        const auto wanted = ZMMyCenterServicesOrderData::TryGetOrderBySubServicesID(id);
        if (ui) ui->AddSecondaryServiceButton(id, wanted.value_or(order), face, onClick);
      });
  EventOf<OnCustomSecondaryServiceInitialized>().Subscribe(
      this, [this](const std::string& id, int order, engine::SceneObject& button) {
        if (ui) ui->AddCustomSecondaryServiceButton(id, order, button);
      });
  EventOf<OnServiceRemovalRequested>().Subscribe(this, [this](const std::string& id) {
    if (ui) ui->RemoveServiceObject(id);
  });
  EventOf<OnServiceOpened>().Subscribe(this, [this](const std::string& id) { HandleServiceTriggered(id, true); });
  EventOf<OnServiceClosed>().Subscribe(this, [this](const std::string& id) { HandleServiceTriggered(id, false); });
}

void ZMMyCenter::Unload() {
  if (!ui) return;
  const engine::Ref<ZMMyCenterUI> leaving = std::exchange(ui, nullptr);
  EventOf<OnAllServicesDisabled>().Publish();
  isInBackground = false;
  madeRoomFor.clear();
  if (leaving->IsShowing()) {
    leaving->HideFullScreenOverlay();
    EventOf<OnServicesCanUnload>().Publish();
  }
  newsPage.Dispose();
  leaving->Object().DestroyNow();
}

bool ZMMyCenter::TryToggleFullScreenOverlay(bool enable) {
  if (!ui || ui->IsShowing() == enable) return false;
  if (enable) {
    ui->ShowFullScreenOverlay();
    SendOnScreenEvent();
    EventOf<OnServicesCanLoad>().Publish();
  } else {
    ui->HideFullScreenOverlay();
    EventOf<OnServicesCanUnload>().Publish();
  }
  return true;
}

void ZMMyCenter::HandleOverlayToggled(bool shown) {
  if (shown) MakeUI();
  OnFullScreenOverlayToggled()(shown);
  if (!shown) return SendOnScreenEvent();
  if (marketingPopup) marketingPopup->ShowPopup();
}

void ZMMyCenter::HandleServiceTriggered(const std::string& serviceID, bool serviceEnabled) {
  ZMLogger::Log(kKey, serviceID + (serviceEnabled ? " is on screen." : " is off screen."));
  // If a service's page was opened from elsewhere, the centre must not open when it is closed, because nobody has
  // passed the parents' lock.
  if (serviceEnabled && ui && ui->IsShowing()) {
    if (!ui->IsWaitingForLock()) madeRoomFor = serviceID;
    TryToggleFullScreenOverlay(false);
  } else if (!serviceEnabled && serviceID == madeRoomFor && !serviceID.empty()) {
    madeRoomFor.clear();
    TryToggleFullScreenOverlay(true);
  }
}

void ZMMyCenter::HandleBackButton() {
  if (marketingPopup && marketingPopup->IsOnScreen()) return marketingPopup->HidePopup();
  TryToggleFullScreenOverlay(false);
}

void ZMMyCenter::SendOnScreenEvent() { EventOf<OnModuleOnScreenEvent>().Publish(kKey, IsModuleOnScreen()); }

bool ZMMyCenter::IsModuleOnScreen() const {
  return ui && (ui->IsShowing() || aboutUs.IsShowing() || support.IsShowing() || newsPage.IsOnScreen() ||
                (marketingPopup && marketingPopup->IsOnScreen()));
}

bool ZMMyCenter::TryMoveModuleToBackground() {
  if (isInBackground || !ui || !ui->IsShowing()) return false;
  // The page returns without the parents' lock. So if the lock is still open, close the centre for good.
  if (ui->IsWaitingForLock()) return TryToggleFullScreenOverlay(false);
  isInBackground = true;  // set first, so that listeners don't take the hidden page for a closed one
  TryToggleFullScreenOverlay(false);
  ui->SendToBackground();
  newsPage.SendToBackground();
  return true;
}

bool ZMMyCenter::TryMoveModuleToScreen() {
  if (!isInBackground || !TryToggleFullScreenOverlay(true)) return false;
  isInBackground = false;
  ui->ReturnToForeground();
  newsPage.ReturnToForeground();
  return true;
}

void ZMMyCenter::OnBackendDataReceived(const std::string& data) {
  ZMMyCenterLogger::Log(kKey, "Backend data received");
  ZMMyCenterData received;
  if (!engine::ReadRecord(received, std::string_view(data))) {
    return ZMMyCenterLogger::LogError(kKey, "Failed to parse Backend data. It is no record.");
  }
  aboutUs.ApplyBackendData(received.aboutData);
  support.ApplyBackendData(received.supportData);
  newsPage.ApplyBackendData(received.newsPageData);
  Information().cmsDataVersion = received.cmsDataVersion;
}

// The static interface.

bool ZMMyCenter::TryOpenMyCenter() {
  const auto module = Module();
  return module && module->ui && !module->ui->IsShowing() && module->ui->OnOpenCenterButtonPressed();
}
void ZMMyCenter::CloseMyCenter() {
  if (Module()) Module()->TryToggleFullScreenOverlay(false);
}
void ZMMyCenter::UnloadMyCenter() {
  if (Module()) Module()->Unload();
}
bool ZMMyCenter::IsMakingRoom() { return Module() && (Module()->isInBackground || !Module()->madeRoomFor.empty()); }

void ZMMyCenter::ToggleEntry(bool show, bool instantly) {
  if (!Module() || !Module()->ui) return;
  Module()->ui->ToggleSettingsButton(show, instantly);
  if (show) {
    AnimateInNewsPage(instantly);
  } else {
    AnimateOutNewsPage(instantly);
  }
}
void ZMMyCenter::AnimateInNewsPage(bool instantly) {
  if (Module()) Module()->newsPage.AnimateIn(instantly);
}
void ZMMyCenter::AnimateOutNewsPage(bool instantly) {
  if (Module()) Module()->newsPage.AnimateOut(instantly);
}

}  // namespace Inkleaf
