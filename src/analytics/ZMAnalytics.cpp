/*
 * Starts the analytics services that the settings enable and hands them to the privacy controller,
 * grouped by how a parent opts out of them. Initialize publishes the instance first, because code
 * that it triggers already asks for it through Instance. Work that depends on the backend waits
 * for the game data event. ZMBaseAnalyticsProxy lets the framework log by naming a service, and
 * converts its parameters to this module's value type on the way.
 */
#include "analytics/ZMAnalytics.h"

#include "analytics/ZMAnalyticsSessionTracker.h"
#include "analytics/standins/AnalyticsPlugins.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/modules/ModuleInstance.h"
#include "framework/testmode/ZMBaseTestMode.h"

using namespace engine;
using namespace ZM::Base;

namespace Inkleaf {
namespace {

auto& GameDataEvent() { return ZMBaseEventAggregator::GetEvent<OnGameDataReceivedEvent>(); }

void SaveTestModeEnabledData(bool enabled) {
  NativeObject::Class(AnalyticsPlugins::kTestModeHelper).Call("SaveTestModeEnabledData", enabled);
}

}  // namespace

ZMAnalytics& ZMAnalytics::Instance() {
  if (ModuleInstance<ZMAnalytics>::IsSet()) return ModuleInstance<ZMAnalytics>::Get();
  ZMBase* root = World::Get().ExistingPersistent<ZMBase>();
  // The warning is limited to projects whose settings enable the module; where it is disabled, an
  // instance that nobody initialised is the normal case.
  if (root && root->RuntimeCoreData().analyticsInformationData.enabled) {
    ZMAnalyticsLogger::LogWarning("ZMAnalytics",
                                  "Module has not been initialized via ZMBase. This Instance will not send events.");
  }
  return ModuleInstance<ZMAnalytics>::Get();
}

void ZMAnalytics::Initialize() {
  // Must come before the session tracker is created below: its OnCreated logs an event through
  // Instance().
  ModuleInstance<ZMAnalytics>::Set(*this);
  const AnalyticsInformationData& settings = ZMBase::Instance().RuntimeCoreData().analyticsInformationData;
  ZMAnalyticsLogger::Log("ZMAnalytics", settings.version);

  std::vector<ILocalOptOutable*> local;
  std::vector<IRemoteOptOutable*> remote;
  // A disabled service is neither initialised nor listed, so the privacy controller never gets to
  // see it. The lists hold pointers to this object's own members, so they are valid only as long
  // as this object is.
  const auto start = [&](bool enabled, auto& adapter, auto& list) {
    if (!enabled) return;
    adapter.Initialize(settings);
    list.push_back(&adapter);
  };
  start(settings.engineAnalyticsEnabled, EngineAnalytics, local);
  start(settings.appsFlyerEnabled, AppsFlyer, remote);
  start(settings.mixpanelEnable, Mixpanel, remote);
  start(settings.firebaseEnabled, Firebase, local);
  start(settings.sensorsDataEnabled, SensorsData, remote);
  privacyController.Initialize(std::move(local), std::move(remote));

  // The question makes sense only after the controller has received its lists. Without consent to
  // analytics no tracker exists, and so no session events are sent.
  if (privacyController.IsAnalyticsEnabled()) {
    World::Get().Persistent<ZMAnalyticsSessionTracker>("ZMAnalyticsSessionTracker");
  }
  if (settings.sensorsDataEnabled) ZMBaseTestMode::Instance().OnTestModeToggled.Add(SaveTestModeEnabledData);
  GameDataEvent().Subscribe(this, &ZMAnalytics::HandleGameDataReceived);
  // The module reports itself as initialised only when its language has loaded, not when this
  // method returns.
  ZMBaseLanguageManager::Instance().LoadModuleLanguage(GetModuleKey(), Bind(this, [this] { ReportInitialized(); }));
}

void ZMAnalytics::HandleGameDataReceived() {
  // The handler runs for the first game data only; later data doesn't reach it unless Initialize
  // subscribes again.
  GameDataEvent().Unsubscribe(this, &ZMAnalytics::HandleGameDataReceived);
  SensorsData.HandleOnBackendDataReceived();
  // The controller hears of the data unless all three tests fail. A player with the country code
  // CN, with test mode off and on a phone, is left out; the same player in the editor is not.
  if (ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode != ZMBaseCountryCode::CN ||
      ZMBaseTestMode::Instance().IsEnabled() || Application::Platform() == RunPlatform::Editor) {
    privacyController.DoOnBackendDataReceived();
  }
}

void ZMBaseAnalyticsProxy::LogEvent(Service service, const std::string& name, const Parameters& parameters) {
  if (!World::IsRunning()) return;
  AnalyticsParameters values;
  for (const auto& [key, value] : parameters) {
    // The visit wraps whichever type the framework's variant holds, so a number stays a number and
    // isn't turned into text.
    values.emplace_back(key, std::visit([](const auto& one) { return AnalyticsValue(one); }, value));
  }
  ZMAnalytics& analytics = ZMAnalytics::Instance();
  switch (service) {
    case Service::SensorsData:
      return values.empty() ? analytics.SensorsData.LogEvent(name) : analytics.SensorsData.LogEvent(name, values);
    // This overload may erase entries from the parameters it is given. Here that touches only the
    // local copy, not the framework's parameters.
    case Service::EngineAnalytics:
      return values.empty() ? analytics.EngineAnalytics.LogEvent(name)
                            : analytics.EngineAnalytics.LogEvent(name, values);
    case Service::Mixpanel: return analytics.Mixpanel.LogEvent(name, values);
  }
}

}  // namespace Inkleaf
