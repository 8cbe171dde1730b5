#include "app/start/LKHotUpdateController.h"

#include "analytics/LKAnalytics.h"
#include "common/text/CommonTexts.h"
#include "engine/run/PageChange.h"
#include "sound/GeneralUISoundPlayer.h"

#include <fmt/format.h>

#include <cmath>

namespace Inkleaf {

using engine::Time;

void LKHotUpdateController::Initialize() {
  LKGlobalHelper::Preloading().screen = this;
  ShowProgress(0, true);
  lastRefreshTime.reset();
}

void LKHotUpdateController::DisplayDownloadRequest(float size, engine::Callback<bool> callback) {
  if (!NeedtoDownload()) LKAnalytics::LogHotUpdateLoadStart();
  sizeInMb = size;
  OnDownloadStart();
  callback(true);
}

void LKHotUpdateController::ShowProgress(float percent, bool ignoreRefreshRate) {
  if (!ignoreRefreshRate && lastRefreshTime && Time::Now() - *lastRefreshTime < refreshCooldownTime) return;
  lastRefreshTime = Time::Now();
  progress->SetValue(std::max(0.1f, percent));
  progressText->SetText(fmt::format("{}%", std::ceil(percent * 100)));
  progressBarEndPart->SetActive(percent >= 1);
  downloadText->SetText(DownloadText(percent));
}

std::string LKHotUpdateController::DownloadText(float percent) const {
  const double elapsed = Time::Now() - startTime;
  if (percent <= 0 || percent >= 1 || elapsed <= 0) return {};
  double speed = sizeInMb * percent / elapsed;
  const char* unit = "MB/s";
  for (const char* smaller : {"KB/s", "B/s"}) {
    if (speed < 1) speed *= 1024, unit = smaller;
  }
  const int remaining = static_cast<int>(std::min((1 - percent) * elapsed / percent, 1e6));
  return fmt::format("{} 网速：{:.1f}{}\n剩余时间：{}",
                     LKGlobalHelper::Preloading().isDownloadingHotUpdateConfig ? "下载配置信息" : "下载基础资源", speed,
                     unit, CommonUtils::ParseTimeForChinese(remaining));
}

void LKHotUpdateController::FadeOut(engine::Callback<> onFinish) { Start(OpenDoor(std::move(onFinish))); }

engine::Routine LKHotUpdateController::OpenDoor(engine::Callback<> onFinish) {
  const engine::PageChange change("the opening of the door");
  for (const auto& object : hideObjects) object->SetActive(false);
  GeneralUISoundPlayer::Instance().PlayUISound("木门开启_热更新", true);
  if (openDoorDirector->Play("DoorOpen", 0)) {
    co_await engine::Until([this] { return openDoorDirector->NormalizedTime() >= 1; });
  }
  view->Destroy();
  onFinish();
}

}  // namespace Inkleaf
