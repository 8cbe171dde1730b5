#pragma once

/// The preferences that store which services a parent has opted out of.
namespace Inkleaf::ZMAnalyticsPlayerPrefs {

constexpr auto AnalyticsEnabledKey = "ZMAnalytics_Enabled";  // 0 after opting out of all services
// 1 if this service is opted out.
constexpr auto EngineAnalyticsOptOutKey = "ZMAnalytics_EngineAnalytics_OptedOut";
constexpr auto AppsFlyerOptOutKey = "ZMAnalytics_AppsFlyer_OptedOut";
constexpr auto FirebaseOptOutKey = "ZMAnalytics_Firebase_OptedOut";
constexpr auto MixpanelOptOutKey = "ZMAnalytics_Mixpanel_OptedOut";
constexpr auto SensorsDataOptOutKey = "ZMAnalytics_SensorsData_OptedOut";
constexpr auto MixpanelOptOutExtraKey = "Mixpanel.IsTracking";  // written by the service itself

/// For testers. The application itself never reverts an opt-out.
void DeleteAllAnalyticsPrefs();

}  // namespace Inkleaf::ZMAnalyticsPlayerPrefs
