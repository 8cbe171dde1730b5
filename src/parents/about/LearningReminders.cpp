#include "parents/about/LearningReminders.h"

#include "engine/files/Preferences.h"
#include "framework/ZMBase.h"
#include "parents/settings/ZMGameSettings.h"
#include "ui-services/popups/StorageNotice.h"

namespace Inkleaf {
namespace {

constexpr auto kKey = "LearningReminders";

struct SwitchInSettings : engine::Owner {
  bool isThere = false;
};

}  // namespace

bool LearningReminders::AreOn() { return engine::Preferences::Integer(kKey, 1) == 1; }

void LearningReminders::Switch(bool on) {
  engine::Preferences::SetInteger(kKey, on);
  StorageNotice::SavePreferences();
}

void LearningReminders::OfferSwitch() {
  using namespace ZM::Base;
  if (ZMBase::Instance().RuntimeCoreData().gameInformationData.region != ZMBaseRegion::Global) return;
  auto& place = engine::World::Get().Part<SwitchInSettings>();
  if (std::exchange(place.isThere, true)) return;
  ZMGameSettings& settings = ZMGameSettings::Instance();
  settings.AddCustomToggleableSettingButton(kKey, "Reminders", AreOn(), "parents/signs/letter");
  settings.OnCustomSettingToggled.Add(&place, [](const std::string& id, bool on) {
    if (id == kKey) Switch(on);
  });
}

}  // namespace Inkleaf
