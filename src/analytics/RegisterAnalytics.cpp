/*
 * Makes the analytics classes known to the engine through one call, with the plugins' own
 * registration ahead of the module's classes.
 */
#include "analytics/LKAnalyticsAppStartTracker.h"
#include "analytics/ZMAnalytics.h"
#include "analytics/privacy/ZMAnalyticsPrivacyOverlay.h"
#include "analytics/standins/AnalyticsPlugins.h"
#include "engine/fields/RegisterClass.h"
#include "framework/data/ZMModuleVersionChecker.h"

namespace Inkleaf {
namespace {

// Points at AnalyticsInformationData, the settings type from which ZMAnalytics::Initialize reads
// the version and the switches.
struct ZMAnalyticsModuleVersionInformation : ZM::Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(ZM::Base::AnalyticsInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMAnalytics/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMAnalyticsModuleVersionInformation, (ZM::Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace Inkleaf

void RegisterAnalytics() {
  using namespace Inkleaf;
  AnalyticsPlugins::Register();
  // The last class in the list lives in the unnamed namespace above, so it can be registered only
  // from here.
  engine::RegisterClasses<ZMBaseAnalyticsProxy, LKAnalyticsAppStartTracker, AppsFlyerSDKHandler,
                          ZMAnalyticsPrivacyOverlay, ZMAnalyticsLoadingCircle, ZMAnalyticsLanguageTextSnippet,
                          ZMAnalyticsModuleVersionInformation>();
}
