#include "content/lessons/RemoteContentUIManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/DLCDownloadPageVisual.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/scene/World.h"

using LK::Core::LKDataManager;

namespace Inkleaf {
namespace {

constexpr float kCatalogueShare = 0.25f;  // of the start's bar

bool IsStarting() { return LKGlobalHelper::Preloading().isShowingHotUpdateDownloadPage; }

/// The download page; null if it couldn't be visible now.
DLCDownloadPageVisual* Page() {
  for (auto* page : engine::World::Get().FindAll<DLCDownloadPageVisual>(engine::Include::Inactive)) {
    const engine::SceneObject* tasks = page->Object().Parent();
    if (tasks && tasks->IsActiveInScene()) return page;
  }
  return nullptr;
}

/// The very first day is downloaded without asking.
bool IsTrialDay() {
  const auto& course = LKDataManager::Instance().currentCourseInfo;
  if (!course || course->index != 0) return false;
  return course->name.find("S01W00") != std::string::npos || course->name.find("L03W00") != std::string::npos;
}

void ShowOnStartScreen(float progress) {
  const auto& start = LKGlobalHelper::Preloading();
  if (!start.screen) return;
  start.screen->ShowProgress(
      start.isDownloadingHotUpdateConfig ? progress * kCatalogueShare : std::lerp(kCatalogueShare, 1.f, progress),
      false);
}

}  // namespace

void RemoteContentUIManager::DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponseCallback) {
  LKLogger::Log("RemoteContentUIManager: DisplayDownloadRequest");
  wholeMegabytes = static_cast<int>(sizeInMb);
  if (const auto& screen = LKGlobalHelper::Preloading().screen; IsStarting() && screen) {
    screen->DisplayDownloadRequest(sizeInMb, std::move(userResponseCallback));
  } else if (IsStarting() || IsTrialDay()) {
    userResponseCallback(true);
  } else if (DLCDownloadPageVisual* page = Page()) {
    page->DisplayDownloadRequest(std::move(userResponseCallback));
  } else {
    generic.DisplayDownloadRequest(sizeInMb, std::move(userResponseCallback));
  }
}

void RemoteContentUIManager::DisplayDownloadProgress(engine::Callback<> onMovedToBackground) {
  LKLogger::Log("RemoteContentUIManager: DisplayDownloadProgress");
  downloadStartTime = engine::Time::Now();
  if (IsStarting()) {
    showProgress = ShowOnStartScreen;
  } else if (DLCDownloadPageVisual* page = Page()) {
    if (!IsTrialDay()) page->Show();  // a day that is already being downloaded needs no second question
    page->DisplayDownloadProgress(std::move(onMovedToBackground));
    showProgress = Bind(page, &DLCDownloadPageVisual::UpdateDownloadProgress);
  } else {
    generic.DisplayDownloadProgress(std::move(onMovedToBackground));
    showProgress = Bind(&generic, &IZMRemoteContentUI::UpdateDownloadProgress);
  }
}

void RemoteContentUIManager::UpdateDownloadProgress(float progress) { showProgress(progress); }

void RemoteContentUIManager::OnDownloadSucceeded() { Count(true); }

void RemoteContentUIManager::DisplayErrorMessage(const std::string& error, engine::Callback<>) {
  LKLogger::Log("RemoteContentUIManager: DisplayErrorMessage " + error);
  Count(false);
}

void RemoteContentUIManager::DisplayGenericLoading() {
  if (!IsStarting()) generic.DisplayGenericLoading();
}

void RemoteContentUIManager::Count(bool success) const {
  if (IsStarting()) return;
  const auto& week = LKDataManager::Instance().currentWeekInfo;
  LKAnalytics::LogDlcDownloadState(success, week ? week->id : "", static_cast<float>(wholeMegabytes),
                                   static_cast<float>(engine::Time::Now() - downloadStartTime));
}

}  // namespace Inkleaf
