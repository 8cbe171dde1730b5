#include "activities/characters/writing/LKWriteCharacterLesson.h"

#include "activities/characters/writing/CharacterCard.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/scene/Time.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/strokes/WriteCharacterUtility.h"

namespace Inkleaf {

using engine::Callback;
using engine::Seconds;
using ZM::LK::Core::ActivitySoundManager;

void LKWriteCharacterLesson::CharacterWritingConfigs::StartWriting() {
  if (overrideBackground) {
    if (auto* loader = overrideBackground->Get<CharacterCardLoader>()) loader->Setup(character);
    PrepareBackground(*overrideBackground);
  }
  ToggleWritingAssets(true);
}

void LKWriteCharacterLesson::SetCharacterNameID(const ZM::LK::Core::Character& character) {
  for (CharacterWritingConfigs& entry : writings) entry.character = character;
}

void LKWriteCharacterLesson::SetBackgrounds(engine::Material material) {
  for (const CharacterWritingConfigs& entry : writings) {
    if (entry.overrideBackground) ZM::LK::SVGCharacter::WritingConst::SetMaterials(*entry.overrideBackground, material);
  }
}

void LKWriteCharacterLesson::ShowWritings(bool on) {
  for (const auto& one : characterWritings) one->Object().SetActive(on);
}

engine::Routine LKWriteCharacterLesson::WriteAll() {
  const CharacterWriting::StrokeCallback onStroke = engine::Bind(this, &LKWriteCharacterLesson::OnStrokeFinish);
  for (const auto& one : characterWritings) {
    co_await Seconds(0.3);
    if (!writings.empty()) co_await Seconds(writings.front().character.PlaySound());
    co_await WaitForCallback([&](Callback<> done) { one->PlayAutoWrite(done, onStroke); });
    co_await Seconds(strokeSaidAt - engine::Time::Now());
    co_await Seconds(ActivitySoundManager::Play(hintWirte));
    co_await WaitForCallback([&](Callback<> done) { one->DoStart(done, onStroke); });
    co_await Seconds(strokeSaidAt - engine::Time::Now());
  }
}

void LKWriteCharacterLesson::OnStrokeFinish(const std::string& strokeName, bool isAuto) {
  if (!isAuto) ActivitySoundManager::PlaySound("StrockFinish");
  if (writingType == WritingType::Special || strokeName == "None") return;
  strokeSaidAt = engine::Time::Now() + ActivitySoundManager::PlaySound(strokeName);
}

void LKWriteCharacterLesson::StopWritings() {
  for (const auto& one : characterWritings) {
    if (!one->IsDone()) one->Restart();
  }
}

}  // namespace Inkleaf
