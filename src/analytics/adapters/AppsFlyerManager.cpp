/*
 * Runs the AppsFlyer service: creates the object that receives its callbacks, starts the SDK with
 * the configured keys, forwards events, and fills in this service's part of an opt-out request.
 * The handler also serves as a mark of state, since OptOut and Stop check it to see whether there
 * is anything to identify or end.
 */
#include "analytics/adapters/AppsFlyerManager.h"

#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/data/ModuleInformationData.h"
#include "framework/testmode/ZMBaseTestMode.h"

using namespace engine;

namespace Inkleaf {

AppsFlyerManager::AppsFlyerManager()
    : IRemoteOptOutable("AppsFlyerManager", ZMAnalyticsPlayerPrefs::AppsFlyerOptOutKey) {}

bool AppsFlyerManager::Start(const ZM::Base::AnalyticsInformationData& settings) {
  if (Application::Platform() == RunPlatform::Other) return false;
  // The object's name differs by platform because the service looks up its receiver by that name.
  handler = &World::Get().Persistent<AppsFlyerSDKHandler>(
      Application::Platform() == RunPlatform::IOS ? "AppsFlyerSDKHandlerIOS" : "AppsFlyerSDKHandler");
  appId = settings.appsFlyerAppId;
  apiKey = settings.appsFlyerAPIKey;
  // Without both keys the adapter doesn't count as started, but the handler exists from here on,
  // so Stop still has an object to destroy.
  if (appId.empty() || apiKey.empty()) {
    Log("_appID or _apiKey is empty.");
    return false;
  }
  sdk.debugging = true;  // until test mode is toggled for the first time
  ZM::Base::ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, [this](bool on) {
    Log("Toggling logging to: " + AnalyticsValue(on).Text());
    sdk.debugging = on;
  });
  Log("Starting the SDK with the app id " + appId);
  sdk.Start();
  return true;
}

void AppsFlyerManager::LogEvent(const std::string& eventName, const AnalyticsTexts& parameters) {
  if (!IsStarted()) return;
  // All values arrive as texts, so a number such as 12 is sent in quotes.
  sdk.Track(eventName, ZMAnalyticsRuntimeUtils::DictionaryToJSONString({parameters.begin(), parameters.end()}));
  ZMAnalyticsLogger::LogEventMessage(Label(), "Logging Event", eventName, parameters);
}

void AppsFlyerManager::OptOut(OptOutRequestData& request) {
  const bool isApple = IsEditorRun() || Application::Platform() == RunPlatform::IOS;
  // On iOS and in the editor the app id gets a prefix, so 123 becomes id123. Without a handler the
  // device's id stays empty.
  request.appsflyer = {handler ? sdk.DistinctId() : "", isApple ? "id" + appId : appId, apiKey};
}

void AppsFlyerManager::Stop() {
  if (!handler) return;
  sdk.Stop();
  // The reference is cleared as the object is destroyed, so a second Stop returns early and OptOut
  // no longer reads the device's id.
  std::exchange(handler, nullptr)->Object().Destroy();
}

}  // namespace Inkleaf
