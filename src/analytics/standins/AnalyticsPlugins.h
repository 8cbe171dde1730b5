#pragma once

namespace Inkleaf::AnalyticsPlugins {

constexpr auto kSensorsData = "com.zumoko.sensorsdata.ZMAnalyticsSensorsData";
constexpr auto kTestModeHelper = "com.zumoko.sensorsdata.ZMAnalyticsSensorsDataTestModeHelper";
constexpr auto kUtils = "com.zumoko.zmanalytics.ZMAnalyticsUtilsAndroid";

/// Registers a stand-in for each of these native classes.
void Register();

}  // namespace Inkleaf::AnalyticsPlugins
