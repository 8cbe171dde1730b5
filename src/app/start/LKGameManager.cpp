#include "app/start/LKGameManager.h"

#include "account/ZMAccountEventMessenger.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/ZMAccountFlowManager.h"
#include "analytics/LKAnalytics.h"
#include "app/navigation/LKNavigationController.h"
#include "app/notifications/LKNotificationManager.h"
#include "app/schedule/S1NavigationConfig.h"
#include "app/start/LKHotUpdateController.h"
#include "app/tasks/RemoteIcon.h"
#include "app/tasks/TaskRoad.h"
#include "common/log/LKLogger.h"
#include "common/text/CommonTexts.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/AssetsPathUtil.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "content/settings/LKGlobalHelper.h"
#include "content/settings/LKRemoteConfigManager.h"
#include "engine/assets/Template.h"
#include "engine/fields/RecordText.h"
#include "engine/files/BrokenFiles.h"
#include "engine/input/Touches.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "lesson/loading/PageOverlay.h"
#include "parents/about/LearningReminders.h"
#include "parents/centre/ZMMyCenter.h"
#include "parents/settings/LKMyCenterSettingService.h"
#include "qa/LKQAPanel.h"
#include "qa/QASupportManager.h"
#include "qa/diagnostics/ZMDiagnostics.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "wechat/LKWeChatServices.h"
#include "wechat/ZMWeChat.h"

namespace Inkleaf {
namespace {

using namespace ::LK::Core;
using engine::Routine;
using LKGlobalHelper::AgeLevel;
using ZM::Account::ZMAccountManager;
using ZM::Base::ZMBase;
using ZM::Base::GenericPopup::HeaderIcons;
using ZM::Base::GenericPopup::ZMGenericPopupConfiguration;
using ZM::Base::GenericPopup::ZMGenericPopupManager;
using ZM::Base::WebView::ZMBaseWebView;

struct Running {
  engine::Ref<LKGameManager> manager;
};

void OfferWeChatServices() {
  LKMyCenterWeChatBindingService::TryAddServiceToMyCenter();
  LKMyCenterWechatUnbindingService::TryAddServiceToMyCenter();
}

/// Prepares a retry after required content couldn't be loaded. Falls back to the content of the last run if that is
/// complete. Otherwise waits until the user closes a popup, and renews the catalogue, because the backend may have
/// removed files that the old one lists.
engine::Task<> PrepareNextTry(engine::Owner& asker, std::string message, std::vector<std::string> needed) {
  if (engine::RemoteContent::Get().FallBack(needed)) co_return;
  const engine::TaskSource<> closed;
  ZMGenericPopupManager::ShowPopup(ZMGenericPopupConfiguration(CommonUtils::FailureText(std::move(message)), "重试",
                                                               HeaderIcons::Fenno_Annoyed, "", false, true),
                                   Bind(&asker, [closed](bool) { closed.Finish(); }));
  co_await closed.GetTask();
  RemoteContentLoader::Manager::Renew();
}

/// Selects the semester in which a signed-in family was learning last.
void FlowControl() {
  const bool isReview = ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode;
  if (!isReview && LKGlobalHelper::CheckFirstTimeEnterAppAndMark()) return;
  if (!ZMAccountManager::Instance().IsUserLoggedIn()) return;
  const AgeLevel learnt = LKGlobalHelper::LatestLearntAgeLevelWhenUserQuit();
  LKGlobalHelper::TargetAgeLevel() = learnt == AgeLevel::None ? AgeLevel::L3 : learnt;
  LKDataManager& catalogue = LKDataManager::Instance();
  catalogue.currentSemesterInfo = &catalogue.GetSemesterByAgeLevel(LKGlobalHelper::TargetAgeLevel());
}

}  // namespace

engine::Ref<LKGameManager> LKGameManager::Instance() { return engine::World::Get().Part<Running>().manager; }

void LKGameManager::OnCreated() {
  engine::World::Get().Part<Running>().manager = this;
  engine::World::Get().scenes.Keep(Object());
  LKAnalytics::LogEnterHotUpdateTime();
  LKAnalytics::LogEnterHotUpdate();
  removeBlueLightMask->SetActive(LKGlobalHelper::RemoveBlueLightEnabled());
  LKGlobalHelper::OnRemoveBlueLightChanged().Add(&*removeBlueLightMask, &engine::SceneObject::SetActive);
  hotUpdateController = &engine::Make<LKHotUpdateController>("HotUpdateControllerHorizontal", &Object());
  hotUpdateController->Initialize();
  LKLocalProgressDataManager::Initialize();
  LK::Core::LKProgressDataManager::Initialize();
  engine::Touches::SetMultiTouch(false);

  auto& testMode = ZM::Base::ZMBaseTestMode::Instance();
  testMode.OnTestModeToggled.Add(this, [](bool isOn) {
    if (isOn) QASupportManager::Instantiate();
  });
  if (testMode.IsEnabled()) QASupportManager::Instantiate();
  Object().GetOrAdd<LKQAPanel>();
  ListenToAccount();
  ZMBaseWebView::OnWebViewOpened().Add(this, [this](int) { isWebViewOn = true; });
  ZMBaseWebView::OnWebViewClosed().Add(this, [this](int) { isWebViewOn = false; });

  frameworkHandler.OnFrameworkReady.Add(this, &LKGameManager::ZMFrameworkOnFrameworkReady);
  frameworkHandler.Initialize();
}

void LKGameManager::ListenToAccount() {
  ZMAccountManager& account = ZMAccountManager::Instance();
  ZM::Account::ZMAccountEventMessenger::Instance().OnOpenAccountModule.Add(
      this, [](const std::string& accessPoint, const auto&) { LKAnalytics::SetZMAccountAccessPoint(accessPoint); });
  account.OnRegistrationComplete.Add(LKAnalytics::ActionRegister);
  account.OnLoginComplete.Add(LKAnalytics::ActionLogin);
  account.OnLogOut.Add(this, [this] {
    if (!isInitialized) return;
    // LKNavigationController closes the overlay itself
    if (navigationController->HasLoadedOverlay()) TaskRoad::StopTask();
    LKGameUnlocker::SetTargetCourseId({});
    S1LessonMainPageController::OnServerDataArrived("OnUserLogout");
  });
  ZMMyCenter::OnFullScreenOverlayToggled().Add(this, [](bool isOn) {
    // connects the account if the application was started offline
    if (isOn) ZM::Account::ZMAccountFlowManager::Instance().TryToConnect();
  });
  account.OnAccountDataRefreshSucceeded.Add(this, [](bool) { OfferWeChatServices(); });  // also raised after signing in
  account.OnLogOut.Add(OfferWeChatServices);
}

void LKGameManager::ZMFrameworkOnFrameworkReady() {
  if (ZMAccountManager::Instance().IsUserLoggedIn()) LKWeChatTeacherUtils::GetWechatTeacherQrCodeUrl();
  ZMDiagnostics::Initialize();
  LKRemoteConfigManager::Instance();  // creates the instance, which downloads settings that the first film needs
  updaterController.Initialize();
  Start(PreLoadContent());
}

Routine LKGameManager::PreLoadContent() {
  LKGlobalHelper::PreloadingState& preloading = LKGlobalHelper::Preloading();
  preloading.isShowingHotUpdateDownloadPage = preloading.isDownloadingHotUpdateConfig = true;
  co_await LoadCatalogue();
  preloading.isDownloadingHotUpdateConfig = false;
  co_await PrepareTaskIcons();
  preloading.isShowingHotUpdateDownloadPage = false;
  engine::RemoteContent::Get().Keep().Forget();

  hotUpdateController->ShowProgress(1, true);
  LKAnalytics::LogHotUpdateSuccess(hotUpdateController->NeedtoDownload());
  hotUpdateController->FadeOut(Bind(this, &LKGameManager::OnDoorOpened));
  InitMainView();  // visible behind the opening door
}

Routine LKGameManager::LoadCatalogue() {
  for (;;) {
    const engine::Asset<engine::Template> catalogue = co_await RemoteContentLoader::LoadContents<engine::Template>(
        ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath, true);
    if (catalogue && catalogue->Prototype().Get<LKDataManager>()) {
      catalogue->Make();
      co_return;
    }
    LKAnalytics::LogHotUpdateFail("内容加载失败,LKDataManager");
    const bool isFirstStart = !engine::RemoteContent::Get().Knows(ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath);
    co_await PrepareNextTry(*this, isFirstStart ? "内容加载失败。第一次打开需要连接网络。" : "内容加载失败",
                            {ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath});
  }
}

Routine LKGameManager::PrepareTaskIcons() {
  for (;;) {
    std::vector<std::string> icons;
    for (const LKTaskIconData& icon : LKDataManager::Instance().taskIconList) {
      // A mistake in the catalogue costs a task its icon, and keeps nobody out.
      if (engine::RemoteContent::Get().Knows(icon.IconPath)) icons.push_back(icon.IconPath);
    }
    const auto preparation = RemoteContentLoader::Manager::PrepareContentForLoadAsync(icons);
    co_await preparation->Task();
    if (preparation->Result().Succeedded) co_return;
    LKAnalytics::LogHotUpdateFail("预加载失败,Icons,Banners");
    co_await PrepareNextTry(*this, "预加载失败", icons);
    co_await LoadCatalogue();  // after a retry the catalogue may list other icons
  }
}

void LKGameManager::OnDoorOpened() {
  hotUpdateController->Object().Destroy();
  if (engine::BrokenFiles::TakeNews()) {
    ZMGenericPopupManager::ShowPopup(
        {"保存在这台设备上的部分内容已损坏，无法读取。原文件已保留。", "好的", HeaderIcons::Fenno_Annoyed});
  }
  LKGlobalHelper::CleanMemory();
  for (const LKTaskIconData& icon : LKDataManager::Instance().taskIconList) RemoteIcon::ReadAhead(icon.IconPath);
  LKGlobalHelper::CheckFirstTimeEnterAppAndMark();
}

void LKGameManager::InitMainView() {
  FlowControl();
  navigationController->Initialize(std::make_unique<S1NavigationConfig>());
  OfferWeChatServices();
  LKMyCenterSettingService::TryAddServiceToMyCenter();
  LearningReminders::OfferSwitch();
  isInitialized = true;
  OnRecivedAllData();
  ::LK::Core::ProgressEvents::Get().onServerDataArrived.Add(this, &LKGameManager::TryUpdateCourseLocation);
  LKLocalProgressDataManager::SendWaiting();
  S1LessonMainPageController::UpdateUserProgress();
}

void LKGameManager::TryUpdateCourseLocation() {
  if (!isInitialized) return;
  const auto json = ZM::WeChat::ZMWeChat::Instance().TryGetNewWeChatLaunchAppData();
  CourseIdContainer place;
  if (!json || !engine::ReadRecord(place, std::string_view(*json))) return;
  const CourseInfo* course = LKGameUnlocker::GetCourseInfoById(place.courseId);
  LKLogger::Log(fmt::format("TryGetNewWeChatLaunchAppData: json={}, courseId={} courseInfo={}", *json, place.courseId,
                            course ? course->courseName : ""));
  S1LessonMainPageController::RefreshCourseLocationByWechatLaunchAppData(place.courseId);
}

// Popups, web views, the settings and overlays handle the back key themselves, in higher layers.
void LKGameManager::OnBackKey() {
  if (!isInitialized || !navigationController || CommonUtils::IsAnyPageOverlay()) return;
  if (isWebViewOn || navigationController->HasLoadedOverlay()) return;
  if (!navigationController->IsOnStartPage()) return navigationController->ChangeToPreviousMainPage();
  if (engine::Screen::IsPortrait()) return;
  ZMGenericPopupManager::ShowPopup(
      ZMGenericPopupConfiguration("确定退出应用吗？", "确定", "取消", HeaderIcons::Fenno_Annoyed, "", true, true),
      +[](bool isSure) {
        if (isSure) engine::Application::Quit();
      });
}

void LKGameManager::OnPause(bool paused) {
  if (paused) {
    LKLocalProgressDataManager::SaveData();
    LKNotificationManager::RegisterNotifications();
  } else {
    LKNotificationManager::CancelAllNotifications();
    TryUpdateCourseLocation();
  }
}

void LKGameManager::OnFocus(bool focused) {
  if (!focused) LKLocalProgressDataManager::SaveData();
}

}  // namespace Inkleaf
