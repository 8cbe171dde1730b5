/*
 * Passes display requests on to one visualizer component, which owns the panels. The Display
 * methods create that component on demand through GetVisualizer, while updating, hiding and
 * disposing act only on one that was made before.
 */
#include "content/remote/ZMRemoteContentUIGeneric.h"

#include "content/remote/ZMRemoteContentUIGenericVisualizer.h"
#include "engine/assets/Template.h"

namespace ZM::Common::RemoteContent {

// Also makes a new one if the scene object behind the old reference has been destroyed.
ZMRemoteContentUIGenericVisualizer& ZMRemoteContentUIGeneric::GetVisualizer() {
  if (!visualizer || visualizer->Object().IsDestroyed()) {
    visualizer = &engine::Make<ZMRemoteContentUIGenericVisualizer>("ZMRemoteContentUIGenericVisualizer");
  }
  return *visualizer;
}

void ZMRemoteContentUIGeneric::DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponseCallback) {
  GetVisualizer().DisplayDownloadRequest(sizeInMb, std::move(userResponseCallback));
}

void ZMRemoteContentUIGeneric::DisplayDownloadProgress(engine::Callback<> onMovedToBackground) {
  GetVisualizer().DisplayDownloadProgress(std::move(onMovedToBackground));
}

void ZMRemoteContentUIGeneric::UpdateDownloadProgress(float progress) {
  if (visualizer) visualizer->UpdateDownloadProgress(progress);
}

// The error text is dropped; the panel shows a fixed localized message instead.
void ZMRemoteContentUIGeneric::DisplayErrorMessage(const std::string&, engine::Callback<> closedCallback) {
  GetVisualizer().DisplayErrorMessage(std::move(closedCallback));
}

void ZMRemoteContentUIGeneric::DisplayGenericLoading() { GetVisualizer().DisplayGenericLoading(); }

void ZMRemoteContentUIGeneric::Hide() {
  if (visualizer) visualizer->Hide();
}

// Clearing the reference lets the next Display call start with a new object.
void ZMRemoteContentUIGeneric::Dispose() {
  if (visualizer) visualizer->Object().Destroy();
  visualizer = nullptr;
}

}  // namespace ZM::Common::RemoteContent
