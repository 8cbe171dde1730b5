#include "activities/characters/writing/NewWriteCharacterLesson.h"

#include "common/tasks/WaitForCallback.h"
#include "lesson/strokes/SVGCharacterCreator.h"
#include "lesson/strokes/WriteCharacterUtility.h"

namespace Inkleaf {

using engine::SceneObject;
using namespace ZM::LK::SVGCharacter;
using namespace WriteCharacterUtility;
using Entry = NewWriteCharacterLesson::CharacterWritingConfigs;

engine::Task<> Entry::Setup(SceneObject& defaultParent, bool playStrokeVO) {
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
  for (std::size_t i = 0; i < characters.size(); ++i) writings[i].character = characters[i];
  for (Entry& entry : writings) building.push_back(entry.Setup(defaultTransform ? *defaultTransform : Object(), true));
  PracticeActivity::Initialize();
}

void NewWriteCharacterLesson::DoToggleEnable(bool enable) {
  for (const Entry& entry : writings) {
    if (disableWritingsWhenDisable && entry.writing) entry.writing->Object().SetActive(enable);
  }
  PracticeActivity::DoToggleEnable(enable);
}

void NewWriteCharacterLesson::StartPractice() {
  PracticeActivity::StartPractice();
  writing = Start(WriteAll());
}

engine::Routine NewWriteCharacterLesson::WriteAll() {
  for (std::size_t i = 0; i < building.size(); ++i) {
    Entry& entry = writings[i];
    try {
      co_await building[i];
      entry.HandleStartWriting();
      CallAfter(0.3, engine::Bind(this, [said = entry.character] { said.PlaySound(); }));
      co_await WaitForCallback([&](engine::Callback<> done) { entry.writing->DoStart({}, {}, done); });
    } catch (...) {
      engine::ReportError(this);  // a character without strokes must not hold the child up
    }
  }
  PracticeActivity::CheckRewardAndFinish();
}

/// From outside: it is skipped.
void NewWriteCharacterLesson::CheckRewardAndFinish() {
  writing.Stop();
  for (const Entry& entry : writings) {
    if (entry.writing) entry.writing->StopWriting();
  }
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace Inkleaf
