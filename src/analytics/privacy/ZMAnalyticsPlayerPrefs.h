#pragma once

/// The stored opt-outs of a parent.
namespace Inkleaf::ZMAnalyticsPlayerPrefs {

constexpr auto AnalyticsEnabledKey = "ZMAnalytics_Enabled";  // 0 once all have opted out
// 1 for a service that has.
constexpr auto EngineAnalyticsOptOutKey = "ZMAnalytics_EngineAnalytics_OptedOut";
constexpr auto AppsFlyerOptOutKey = "ZMAnalytics_AppsFlyer_OptedOut";
constexpr auto FirebaseOptOutKey = "ZMAnalytics_Firebase_OptedOut";
constexpr auto MixpanelOptOutKey = "ZMAnalytics_Mixpanel_OptedOut";
constexpr auto SensorsDataOptOutKey = "ZMAnalytics_SensorsData_OptedOut";
constexpr auto MixpanelOptOutExtraKey = "Mixpanel.IsTracking";  // the service's own

/// For testers. The application never takes a no back.
void DeleteAllAnalyticsPrefs();

}  // namespace Inkleaf::ZMAnalyticsPlayerPrefs
