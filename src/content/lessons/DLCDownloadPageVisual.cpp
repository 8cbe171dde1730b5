#include "content/lessons/DLCDownloadPageVisual.h"

#include "engine/scene/SceneObject.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <fmt/format.h>

namespace Inkleaf {
namespace {

constexpr float kCatchUp = 0.005f;  // of the way to the true progress, with each report

}  // namespace

void DLCDownloadPageVisual::Show() {
  downloadButton->SetActive(true);
  downloadingObj->SetActive(false);
  if (taskItemsArea) taskItemsArea->SetActive(false);
  Object().SetActive(true);
  Play("FennoIdle");
}

void DLCDownloadPageVisual::Hide() {
  if (taskItemsArea) taskItemsArea->SetActive(true);
  Object().SetActive(false);
}

void DLCDownloadPageVisual::DisplayDownloadRequest(engine::Callback<bool> userResponseCallback) {
  requests.push_back(std::move(userResponseCallback));
  Show();
  if (isConfirmed) OnDownloadButtonPressed();
}

void DLCDownloadPageVisual::OnDownloadButtonPressed() {
  for (const auto& request : std::exchange(requests, {})) request(true);
}

void DLCDownloadPageVisual::DisplayDownloadProgress(engine::Callback<> onMovedToBackground) {
  onMoveToBackground = std::move(onMovedToBackground);
  downloadButton->SetActive(false);
  downloadingObj->SetActive(true);
  currentProgress = 0;
  UpdateDownloadProgress(0);
}

void DLCDownloadPageVisual::UpdateDownloadProgress(float progress) {
  const bool done = progress >= 1;
  currentProgress = done ? 1 : std::lerp(currentProgress, progress, kCatchUp);
  Play(done ? "FennoHappy" : "FennoWalk");
  downloadingText->SetText(done ? "下载完成" : fmt::format("已下载{}%...", static_cast<int>(currentProgress * 100)));
  downloadingMask->SetFill(currentProgress);
}

void DLCDownloadPageVisual::DisplayErrorMessage(engine::Callback<> closedCallback) {
  using namespace ZM::Base::GenericPopup;
  ZMGenericPopupManager::ShowPopup({"下载失败。", "好的", HeaderIcons::Fenno_Annoyed, "", true, true},
                                   Bind(this, [closedCallback](bool) { closedCallback(); }));
  Show();
}

void DLCDownloadPageVisual::Play(const char* clip) {
  if (Object().IsActiveInScene() && std::exchange(playing, clip) != clip) fennoHolder->Play(clip);
}

}  // namespace Inkleaf
