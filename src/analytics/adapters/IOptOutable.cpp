/*
 * Keeps an adapter's two flags in step with its stored preference. Initialize reads the preference
 * before it may call Start, and StoreOptOut writes it. For a remote service, CompleteOptingOut
 * runs Stop and StoreOptOut only after the backend has reported success.
 */
#include "analytics/adapters/IOptOutable.h"

#include "engine/files/Preferences.h"
#include "engine/run/Application.h"

namespace Inkleaf {

void IOptOutable::Initialize(const ZM::Base::AnalyticsInformationData& settings) {
  isOptedOut = engine::Preferences::Integer(optOutKey) == 1;
  if (isOptedOut) return Log("Opted out, won't initialize.");
  // A running adapter isn't started twice, but a failed Start is tried again by the next call.
  if (!isStarted) isStarted = Start(settings);
}

bool IOptOutable::StoreOptOut() {
  isStarted = false;
  engine::Preferences::SetInteger(optOutKey, 1);
  // If saving fails, the adapter is left stopped but not opted out, so a later attempt can store
  // it again.
  isOptedOut = engine::Preferences::Save();
  return isOptedOut;
}

bool IOptOutable::IsEditorRun() { return engine::Application::Platform() == engine::RunPlatform::Editor; }

bool IRemoteOptOutable::CompleteOptingOut(bool success) {
  Log(success ? "Opt out success" : "Opt out failed");
  if (!success) return false;
  Stop();
  return StoreOptOut();
}

}  // namespace Inkleaf
