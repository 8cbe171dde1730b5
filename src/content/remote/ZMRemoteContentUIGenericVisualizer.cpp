/*
 * Fills and switches the panels and passes button presses back to callbacks. Questions are
 * collected until one answer settles them all, whereas the progress and error panels keep only the
 * latest callback. Hide closes what the Display methods opened, except for an open question.
 */
#include "content/remote/ZMRemoteContentUIGenericVisualizer.h"

#include "content/remote/ZMRemoteContentLocalization.h"
#include "engine/scene/SceneObject.h"

#include <fmt/format.h>

namespace ZM::Common::RemoteContent {
namespace {

using Texts = ZMRemoteContentLocalization;

void Say(engine::Text& text, const char* message) { text.SetText(Texts::GetLocalizedMessage(message)); }

}  // namespace

// A second question while one is open replaces the text, so the latest size shows, but the earlier
// callback stays in the list.
void ZMRemoteContentUIGenericVisualizer::DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponse) {
  requests.push_back(std::move(userResponse));
  requestText->SetText(Texts::GetRequestDownloadMessage(sizeInMb));
  Say(*acceptLabel, Texts::acceptMsg);
  Say(*declineLabel, Texts::declineMsg);
  requestUI->SetActive(true);
}

void ZMRemoteContentUIGenericVisualizer::Respond(bool accepted) {
  // The panel closes and the list is emptied before the callbacks run, so a callback that asks
  // again opens a fresh question that isn't closed or answered here.
  requestUI->SetActive(false);
  for (const auto& request : std::exchange(requests, {})) request(accepted);
}

void ZMRemoteContentUIGenericVisualizer::DisplayDownloadProgress(engine::Callback<> userCancel) {
  cancelDownloadCallback = std::move(userCancel);
  Say(*progressTitleText, Texts::downloadProgressMsg);
  Say(*toBackgroundLabel, Texts::toBackgroundMsg);
  UpdateDownloadProgress(0);
  progressUI->SetActive(true);
}

void ZMRemoteContentUIGenericVisualizer::UpdateDownloadProgress(float progress) {
  // The cast cuts off decimals: 0.756 shows 75%.
  progressText->SetText(fmt::format("{}%", static_cast<int>(progress * 100)));
  progressBar->transform.SetLocalScale({progress, 1, 1});
}

void ZMRemoteContentUIGenericVisualizer::CancelDownload() {
  progressUI->SetActive(false);
  cancelDownloadCallback();
}

// The close button only calls `closed`; the panel stays until Hide.
void ZMRemoteContentUIGenericVisualizer::DisplayErrorMessage(engine::Callback<> closed) {
  closedErrorCallback = std::move(closed);
  Say(*errorText, Texts::downloadFailedMsg);
  Say(*closeLabel, Texts::closeMsg);
  errorUI->SetActive(true);
}

void ZMRemoteContentUIGenericVisualizer::DisplayGenericLoading() {
  genericLoadingUI->SetActive(true);
  // Stops an earlier routine, so that two don't write the same text.
  dots.Stop();
  dots = Start(AnimateDots());
}

engine::Routine ZMRemoteContentUIGenericVisualizer::AnimateDots() {
  for (;;) {
    for (const char* text : {".", ". .", ". . ."}) {
      genericLoadingText->SetText(text);
      co_await engine::Seconds(1);
    }
  }
}

// A question that isn't answered yet stays visible.
void ZMRemoteContentUIGenericVisualizer::Hide() {
  requestUI->SetActive(!requests.empty());
  for (const auto& panel : {progressUI, errorUI, genericLoadingUI}) panel->SetActive(false);
  // AnimateDots has no end of its own.
  dots.Stop();
}

}  // namespace ZM::Common::RemoteContent
