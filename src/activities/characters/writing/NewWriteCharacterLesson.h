#pragma once

#include "activities/characters/writing/WritingLesson.h"
#include "activities/characters/writing/WritingPlace.h"
#include "lesson/strokes/SVGCharacterWriting.h"

namespace Inkleaf {

/// The child traces characters that are built from their strokes, one after the other.
class NewWriteCharacterLesson : public WritingLesson {
 public:
  struct CharacterWritingConfigs : WritingPlace {
    static constexpr const char* DefaultWritingMask = "DefaultWritingMask";
    static constexpr float DefaultWritingScale = 0.0055f;

    float overrideScale = -1;                              // 0 or less: the default
    engine::Color characterColor{1, 0.5843f, 0.4941f, 1};  // before it is written
    engine::Color writingColor{0, 0, 0, 1};                // after it was written
    ZM::LK::SVGCharacter::CharacterEffectType decoEffectType{};
    std::string customStrokes;     // "3, 1"; empty: all
    bool enableTouch = true;       // false: it writes itself, at the playSpeed
    float playSpeed = 0;           // of the rings that show the way, in units a second; at 0 they stay at the brush
    bool playStrokeVO = true;      // says the name of each stroke
    engine::Asset<SoundInfo> cue;  // played before it: "Once more!"
    engine::Ref<engine::SceneObject> keepAt;  // the finished character moves there, and makes room for the next

    /// Builds the character at its place, which stays hidden.
    engine::Task<> Setup(engine::SceneObject& defaultParent);
    void SetupSerializeFields(float scale, engine::Color character, engine::Color written) {
      overrideScale = scale, characterColor = character, writingColor = written;
    }
    void HandleStartWriting();
    void HideCharacter();
    /// Adds the pale character to a background that has none.
    void CreateDefaultMask(engine::SceneObject& background) const;
    float Scale() const { return overrideScale > 0 ? overrideScale : DefaultWritingScale; }

    engine::Ref<ZM::LK::SVGCharacter::SVGCharacterWriting> writing;
  };

  std::vector<CharacterWritingConfigs> writings;
  std::vector<ZM::LK::Core::Character> characters;    // for the writings in their order, used cyclically
  engine::Ref<engine::SceneObject> defaultTransform;  // for writings without a position; default: its own object

  /// Sets the character of all writings. Call it before Initialize.
  void SetCharaterNameID(const ZM::LK::Core::Character& character);
  void HideWritingAssets();

  void Initialize() override;

 private:
  engine::Routine WriteAll() override;
  void ShowWritings(bool on) override;
  void StopWritings() override;
  /// Moves a copy of the finished character to its keepAt.
  engine::Routine Keep(std::size_t index);

  std::vector<engine::Task<>> building;  // one for each entry
};
ENGINE_DESCRIBE(NewWriteCharacterLesson::CharacterWritingConfigs, (WritingPlace),
                (overrideScale, characterColor, writingColor, decoEffectType, customStrokes, enableTouch, playSpeed,
                 playStrokeVO, cue, keepAt))
ENGINE_DESCRIBE(NewWriteCharacterLesson, (WritingLesson), (writings, characters, defaultTransform, HideWritingAssets))

}  // namespace Inkleaf
