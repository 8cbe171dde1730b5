#include "activities/characters/writing/NewWriteCharacterLesson.h"

#include "common/tasks/WaitForCallback.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/strokes/SVGCharacterCreator.h"
#include "lesson/strokes/WriteCharacterUtility.h"

namespace Inkleaf {

using engine::SceneObject;
using engine::Seconds;
using engine::Tween;
using namespace ZM::LK::SVGCharacter;
using namespace WriteCharacterUtility;
using Entry = NewWriteCharacterLesson::CharacterWritingConfigs;

engine::Task<> Entry::Setup(SceneObject& defaultParent) {
  if (!PositionReference) PositionReference = &SceneObject::Make("Place", &defaultParent);
  writing = &SVGCharacterWriting::CreateWritingInstance(*PositionReference);
  ToggleWritingAssets(false);
  return writing->Setup({.VisualName = character.CharacterName,
                         .OverrideScale = Scale(),
                         .CharacterColor = characterColor,
                         .WritingColor = writingColor,
                         .DecoEffect = decoEffectType,
                         .CustomStrokes = customStrokes,
                         .PlayStrokeVO = playStrokeVO,
                         .AutoPlay = !enableTouch,
                         .PlaySpeed = playSpeed,
                         .EnableTouch = enableTouch});
}

void Entry::HandleStartWriting() {
  if (overrideBackground) {
    PrepareBackground(*overrideBackground);
    if (!UpdateStrokeMaterials(*overrideBackground, DrawInMaskMaterial, characterColor)) {
      CreateDefaultMask(*overrideBackground);
    }
  }
  ToggleWritingAssets(true);
}

void Entry::CreateDefaultMask(SceneObject& background) const {
  auto& mask = engine::Make<SVGCharacterCreator>(DefaultWritingMask, &background);
  const engine::Transform& place = PositionReference->transform;
  mask.GetTransform().SetPosition(place.Position());
  mask.GetTransform().SetRotation(place.Rotation());
  mask.GetTransform().SetLocalScale(place.WorldScale() / background.transform.WorldScale());
  mask.ChangeCharacterMaterial(DrawInMaskMaterial, characterColor);
  mask.Setup(character.CharacterName, Scale(), characterColor, writingColor, customStrokes, true).Forget();
}

void Entry::HideCharacter() {
  if (overrideBackground) {
    ResetBackground(*overrideBackground);
    UpdateStrokeMaterials(*overrideBackground, WritingMaterial, writingColor);
  }
  ToggleWritingAssets(false);
}

void NewWriteCharacterLesson::SetCharaterNameID(const ZM::LK::Core::Character& character) {
  for (Entry& entry : writings) entry.character = character;
}

void NewWriteCharacterLesson::HideWritingAssets() {
  for (Entry& entry : writings) entry.HideCharacter();
}

void NewWriteCharacterLesson::Initialize() {
  if (characters.size() > writings.size()) throw std::invalid_argument("there are more characters than writings");
  for (std::size_t i = 0; i < writings.size() && !characters.empty(); ++i) {
    writings[i].character = characters[i % characters.size()];
  }
  for (Entry& entry : writings) building.push_back(entry.Setup(defaultTransform ? *defaultTransform : Object()));
  PracticeActivity::Initialize();
}

void NewWriteCharacterLesson::ShowWritings(bool on) {
  for (const Entry& entry : writings) {
    if (entry.writing) entry.writing->Object().SetActive(on);
  }
}

engine::Routine NewWriteCharacterLesson::WriteAll() {
  for (std::size_t i = 0; i < building.size(); ++i) {
    Entry& entry = writings[i];
    try {
      co_await building[i];
      if (entry.cue) co_await Seconds(ZM::LK::Core::ActivitySoundManager::Play(entry.cue));
      entry.HandleStartWriting();
      co_await Seconds(0.3);
      entry.character.PlaySound();
      co_await WaitForCallback([&](engine::Callback<> done) { entry.writing->DoStart({}, {}, done); });
      if (entry.keepAt) co_await Keep(i);
    } catch (...) {
      engine::ReportError(this);  // a character without strokes must not hold the child up
    }
  }
}

engine::Routine NewWriteCharacterLesson::Keep(std::size_t index) {
  Entry& entry = writings[index];
  co_await Seconds(0.5);  // to look at it
  const engine::Transform& place = entry.PositionReference->transform;
  SceneObject& kept = SceneObject::Make("Kept", entry.keepAt.Get());
  kept.transform.SetPosition(place.Position());
  kept.transform.SetLocalScale(place.WorldScale() / entry.keepAt->transform.WorldScale());
  auto& likeness = kept.Add<SVGCharacterCreator>();
  (void)co_await likeness.Setup(entry.character.CharacterName, entry.Scale(), entry.writingColor, entry.writingColor,
                                entry.customStrokes, true);
  if (index + 1 < writings.size()) entry.HideCharacter();
  Tween::Scale(kept, 1.f, 0.5).Ease(engine::Ease::InOutQuad);
  co_await Tween::MoveLocal(kept, glm::vec3(0), 0.5).Ease(engine::Ease::InOutQuad);
}

void NewWriteCharacterLesson::StopWritings() {
  for (const Entry& entry : writings) {
    if (entry.writing) entry.writing->StopWriting();
  }
}

}  // namespace Inkleaf
