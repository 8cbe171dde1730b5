#include "analytics/standins/AnalyticsPlugins.h"

#include "analytics/standins/AnalyticsSdk.h"
#include "engine/files/Preferences.h"
#include "engine/native/NativeClasses.h"
#include "engine/native/NativeStandIn.h"

#include <boost/json.hpp>

namespace Inkleaf::AnalyticsPlugins {
namespace {

using Text = const std::string&;

class SensorsData : public engine::NativeStandIn {
 public:
  SensorsData() {
    Offer("Initialize", &SensorsData::Initialize);
    Offer("DisableSDK", &SensorsData::Disable);
    Offer("Track", &SensorsData::Track);
    Offer("TrackWithProperties", &SensorsData::TrackWith);
    Offer("StartTimeTrackingEvent", &SensorsData::StartTimer);
    Offer("StopTimeTrackingEvent", &SensorsData::Track);
    Offer("StopTimeTrackingEventWithProperties", &SensorsData::TrackWith);
    Offer("Login", &SensorsData::Login);
    Offer("LoginWithProperties", &SensorsData::LoginWith);
    Offer("Logout", &SensorsData::Logout);
    Offer("SetProfileOnce", &SensorsData::SetProfileOnce);
    Offer("SetProfile", &SensorsData::SetProfile);
    Offer("SetDynamicSuperProperties", &SensorsData::SetSuperProperties);
    Offer("GetDistinctId", &SensorsData::DistinctId);
    Offer("GetAnonymousId", &SensorsData::AnonymousId);
  }

 private:
  void Initialize(Text /*appName*/, Text /*platform*/, Text address, Text /*releaseChannel*/, bool debugging) {
    sdk.debugging = debugging;
    sdk.Start(address);
  }
  void Disable() { sdk.Stop(); }
  void Track(Text name) { sdk.Track(name); }
  void TrackWith(Text name, Text properties) { sdk.Track(name, properties); }
  void StartTimer(Text name) { sdk.StartTimer(name); }
  void Login(Text userId) { LoginWith(userId, {}); }
  void LoginWith(Text userId, Text properties) {
    sdk.loginId = userId;
    sdk.Tell("login", properties);
  }
  void Logout() { sdk.loginId.clear(); }
  void SetProfileOnce(Text properties) { sdk.Tell("profile once", properties); }
  void SetProfile(Text properties) { sdk.Tell("profile", properties); }
  /// Those of earlier calls stay: the test group and the family's id are set separately.
  void SetSuperProperties(Text properties) {
    const boost::json::value added = boost::json::parse(properties);
    for (const auto& [name, value] : added.as_object()) {
      sdk.superProperties[std::string(name)] = boost::json::serialize(boost::json::object{{name, value}});
    }
  }
  std::string DistinctId() const { return sdk.DistinctId(); }
  std::string AnonymousId() const { return sdk.AnonymousId(); }

  AnalyticsSdk sdk{"SensorsData"};
};

struct TestModeHelper : engine::NativeStandIn {
  TestModeHelper() { Offer("SaveTestModeEnabledData", &TestModeHelper::Save); }
  void Save(bool enabled) { engine::Preferences::SetInteger("SensorsData.TestMode", enabled); }
};

/// Returns no meta-data, because a desktop build has no manifest.
struct Utils : engine::NativeStandIn {
  Utils() { Offer("GetMetaData", &Utils::GetMetaData); }
  std::string GetMetaData(Text /*key*/) const { return {}; }
};

}  // namespace

void Register() {
  engine::NativeClasses::Add<SensorsData>(kSensorsData);
  engine::NativeClasses::Add<TestModeHelper>(kTestModeHelper);
  engine::NativeClasses::Add<Utils>(kUtils);
}

}  // namespace Inkleaf::AnalyticsPlugins
