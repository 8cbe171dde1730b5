/*
 * Deletes the stored switch for analytics as a whole and the opt-outs of the single services, then
 * logs it.
 */
#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"

#include "analytics/ZMAnalyticsLogger.h"
#include "engine/files/Preferences.h"

namespace Inkleaf::ZMAnalyticsPlayerPrefs {

void DeleteAllAnalyticsPrefs() {
  // A new opt-out key has to be added to this list too, or its opt-out survives the deletion.
  for (const char* key : {AnalyticsEnabledKey, EngineAnalyticsOptOutKey, AppsFlyerOptOutKey, FirebaseOptOutKey,
                          MixpanelOptOutKey, MixpanelOptOutExtraKey, SensorsDataOptOutKey}) {
    engine::Preferences::Delete(key);
  }
  ZMAnalyticsLogger::Log("ZMAnalyticsPlayerPrefs", "Deleted all player prefs for ZMAnalytics.");
}

}  // namespace Inkleaf::ZMAnalyticsPlayerPrefs
