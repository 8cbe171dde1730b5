/*
 * Keeps settings and run state behind free functions. What must outlast the run goes to
 * Preferences, under fixed keys or one for each kid; the rest lives in one State object held by
 * the World. A change of the blue light setting is announced by an event, and requests to clean
 * memory are gathered into one delayed pass.
 */
#include "content/settings/LKGlobalHelper.h"

#include "account/ZMAccount.h"
#include "analytics/LKAnalytics.h"
#include "engine/assets/Resources.h"
#include "engine/fields/Enum.h"
#include "engine/files/Preferences.h"
#include "engine/routine/Task.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"

namespace Inkleaf {
namespace LKGlobalHelper {
namespace {

using engine::Preferences;

constexpr auto kFirstTime = "FirstTimeEnterApp", kBlueLight = "BlueLightEnabledKey";
constexpr auto kAgeAsked = "LKAgeSelectPopup", kAgeAnswer = "LKAgeSelectPopupResult";

struct State : engine::Owner {
  AgeLevel target = AgeLevel::L3;
  std::optional<bool> isFirstRun;
  PreloadingState preloading;
  engine::Event<bool> onBlueLight;
  bool isCleaning = false;
  engine::Event<> onCleaned;

  void Clean() {
    engine::Resources::UnloadUnused();
    // The flag is reset and the list taken out before the callbacks run, so a callback that calls
    // CleanMemory again starts a new pass.
    isCleaning = false;
    std::exchange(onCleaned, {})();
  }
};
State& Run() { return engine::World::Get().Part<State>(); }

// The ID is part of the key, so each kid has an entry of its own.
std::string LatestLearntKey() { return CurrentKidID() + "CurrentKidLatestLearntAgeLevel"; }

// `otherwise` stands in for a missing entry; a stored name that is no AgeLevel gives None.
AgeLevel StoredLevel(std::string_view key, std::string_view otherwise) {
  return engine::EnumFromName<AgeLevel>(Preferences::Text(key, otherwise)).value_or(AgeLevel::None);
}

}  // namespace

AgeLevel& TargetAgeLevel() { return Run().target; }
PreloadingState& Preloading() { return Run().preloading; }
std::string CurrentKidID() { return std::to_string(ZM::Account::ZMAccount::ActiveKidId()); }

AgeLevel LatestLearntAgeLevelWhenUserQuit() { return StoredLevel(LatestLearntKey(), "None"); }
void SetLatestLearntAgeLevelWhenUserQuit(AgeLevel level) {
  Preferences::SetText(LatestLearntKey(), engine::EnumName(level));
}

// The first three characters decide: an ID that starts with L07 stores L6, just as S02 does.
void UpdateLatestLearntAgeLevel(std::string_view exerciseID) {
  using enum AgeLevel;
  constexpr std::pair<std::string_view, AgeLevel> kLevels[] = {
      {"S01", L5}, {"S02", L6}, {"L07", L6}, {"L03", L3}, {"L04", L4}};
  for (const auto& [semester, level] : kLevels) {
    if (exerciseID.starts_with(semester)) SetLatestLearntAgeLevelWhenUserQuit(level);
  }
}

void SetAgeSelectPopupShowed() { Preferences::SetInteger(kAgeAsked, 1); }
bool GetAgeSelectPopupShowed() { return Preferences::Integer(kAgeAsked) == 1; }
AgeLevel AgeSelectPopupSelectedAgeLevel() { return StoredLevel(kAgeAnswer, "L3"); }
void SetAgeSelectPopupSelectedAgeLevel(AgeLevel level) {
  TargetAgeLevel() = level;
  Preferences::SetText(kAgeAnswer, engine::EnumName(level));
}

bool RemoveBlueLightEnabled() { return Preferences::Integer(kBlueLight) == 1; }
void SetRemoveBlueLightEnabled(bool on) {
  LKAnalytics::LogSwitchRemoveBlueLight(on);
  // Stored before the event, so a listener that reads the setting gets the new value.
  Preferences::SetInteger(kBlueLight, on);
  Run().onBlueLight(on);
}
engine::Event<bool>& OnRemoveBlueLightChanged() { return Run().onBlueLight; }

bool CheckFirstTimeEnterAppAndMark() {
  std::optional<bool>& isFirstRun = Run().isFirstRun;
  // Read before the mark is written and then remembered, so later calls in the first run still
  // return true.
  if (!isFirstRun) isFirstRun = Preferences::Integer(kFirstTime) != 1;
  Preferences::SetInteger(kFirstTime, 1);
  return *isFirstRun;
}

void CleanMemory(engine::Callback<> OnMemoryCleaned) {
  State& run = Run();
  run.onCleaned.Add(std::move(OnMemoryCleaned));
  // Only the first call schedules Clean; calls made before it runs just add their callback.
  if (!std::exchange(run.isCleaning, true)) engine::Pause(0).Then(engine::Bind(&run, &State::Clean));
}

}  // namespace LKGlobalHelper

bool LKGameLogicHelper::IsOverseaUser() {
  using namespace ZM::Base;
  // Any code but CN counts as overseas.
  return ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode != ZMBaseCountryCode::CN;
}

}  // namespace Inkleaf
