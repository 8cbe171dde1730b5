#include "app/navigation/LKNavigationController.h"

#include "account/ZMAccount.h"
#include "account/family/ZMAccountManager.h"
#include "analytics/LKAnalytics.h"
#include "app/tasks/TaskRoad.h"
#include "common/log/LKLogger.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/assets/Prefetch.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Afterimage.h"

#include <map>

namespace Inkleaf {
namespace {

using ZM::Account::ZMAccountManager;
using ZM::Base::ScreenOrientation;

constexpr auto kLessonsAccessPoint = "Lessons Page";

struct Initialized {
  engine::Ref<LKNavigationController> controller;
};

void Turn(ScreenOrientation from, ScreenOrientation to, engine::Callback<> then) {
  if (from == to) return then();
  ZM::Base::ZMBaseOrientationController::Instance().ChangeOrientation(to, std::move(then));
}

/// Loads one template at a time, because each takes time on the main thread.
engine::Task<std::vector<engine::Asset<engine::Template>>> ReadAll(std::vector<std::string> templates) {
  std::vector<engine::Asset<engine::Template>> all;
  for (const std::string& path : templates) all.push_back(co_await engine::Prefetch::Load<engine::Template>(path));
  co_return all;
}

}  // namespace

engine::Ref<LKNavigationController> LKNavigationController::Instance() {
  return engine::World::Get().Part<Initialized>().controller;
}

void LKNavigationController::Initialize(std::unique_ptr<LKNavigationConfig> config) {
  if (IsInitialized()) return;
  engine::World::Get().Part<Initialized>().controller = this;
  config->SetupConfig();
  pages.Initialize(std::move(config));
  pages.OnPageStarting.Add(this, &LKNavigationController::ShowPages);
  CreateMainPageViews();
  ZMAccountManager::Instance().OnLogOut.Add(this, &LKNavigationController::OnUserLogOut);
  LKAnalytics::EnterLessonSchedulePage("Initialize");
  ChangeMainPage(StartPage());
}

void LKNavigationController::CreateMainPageViews() {
  std::map<std::string, LKMainPageView*> views;
  for (const auto& page : pages.Config()->MainPageControllers) {
    const std::string type = page->MainPageViewType();
    LKMainPageView*& view = views[type];
    if (!view) view = &engine::Make<LKMainPageView>("MainPageViews/" + type, &*mainPageViewsParent);
    page->Initialize(*view);
  }
}

bool LKNavigationController::SendToLoginPage() {
  if (!TaskRoad::MustSignIn()) return false;
  TaskRoad::AskToSignIn();
  return true;
}

void LKNavigationController::OpenAccountModule(const std::string& moduleName) {
  ZM::Account::ZMAccount::Instance().OpenAccountModule(moduleName, {});
  if (moduleName == kLessonsAccessPoint) hasShowedLoginPage = true;
}

void LKNavigationController::OnUserLogOut() {
  if (ZMAccountManager::Instance().IsUserLoggedIn()) return;
  LKAnalytics::EnterLessonSchedulePage("UserLogOut");
  if (HasLoadedOverlay()) CloseCurrentOverlay();  // if the task continued, its results would go to the next family
  ChangeMainPage(StartPage());
}

void LKNavigationController::OpenOverlay(const std::string& overlayType) {
  if (!IsInitialized() || (currentOverlay && overlayType == currentOverlayType)) return;
  // Checked before the current overlay is removed, so that a wrong name doesn't leave an empty screen.
  const auto source = engine::Resources::Load<engine::Template>("MainPageOverlays/" + overlayType);
  if (!source || !source->Prototype().Get<LKMainPageOverlay>()) {
    return LKLogger::LogError("Expected an overlay at the top of the template MainPageOverlays/" + overlayType);
  }
  const ScreenOrientation before =
      currentOverlay ? currentOverlay->OrientationType() : pages.Current()->OrientationType();
  const bool isPageRunning = currentOverlayType.empty();
  Start(engine::Afterimage::FadeOut());
  UnloadOverlay();
  if (isPageRunning) pages.Current()->Stop();
  mainPageCamera->SetActive(false);
  mainPageViewsParent->SetActive(false);

  auto& overlay = source->Make(&*mainPageViewsOverlayParent).Need<LKMainPageOverlay>();
  currentOverlay = &overlay;
  currentOverlayType = overlayType;
  overlay.OnOpen();
  if (currentOverlay != &overlay) return;  // OnOpen has already opened another overlay
  Turn(before, overlay.OrientationType(), Bind(&overlay, [&overlay, overlayType] {
         engine::Time::SetTargetRate(overlay.FrameRate());
         LKLogger::Log("Opened overlay: " + overlayType);
       }));
}

void LKNavigationController::ReadAhead(std::vector<std::string> templates) {
  if (!ahead) ahead = ReadAll(std::move(templates));
}

void LKNavigationController::CloseCurrentOverlay() {
  if (!currentOverlay || currentOverlayType.empty()) return;
  const engine::Ref<LKMainPageOverlay> closing = currentOverlay;
  LKLogger::Log("Closing overlay: " + std::exchange(currentOverlayType, {}));
  pages.Current()->Start();
  Turn(closing->OrientationType(), pages.Current()->OrientationType(), Bind(this, [this, closing] {
         if (currentOverlay == closing) ShowPages();  // else another one was opened meanwhile
       }));
}

void LKNavigationController::ShowPages() {
  if (currentOverlay) Start(engine::Afterimage::FadeOut());
  mainPageCamera->SetActive(true);
  mainPageViewsParent->SetActive(true);
  ahead = {};
  UnloadOverlay();
  engine::Time::SetTargetRate(pages.Current()->FrameRate());
}

void LKNavigationController::UnloadOverlay() {
  currentOverlayType.clear();
  const engine::Ref<LKMainPageOverlay> overlay = std::exchange(currentOverlay, nullptr);
  if (!overlay) return;
  const engine::Callback<> close = Bind(&*overlay, &LKMainPageOverlay::OnClose);
  close();  // called as a Callback, so that an exception in OnClose doesn't keep the overlay open
  overlay->Object().Destroy();
  LKGlobalHelper::CleanMemory();
}

}  // namespace Inkleaf
