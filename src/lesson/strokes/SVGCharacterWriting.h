#pragma once

#include "engine/routine/Task.h"
#include "input/ZMTouch.h"
#include "lesson/strokes/CharacterEffectLoader.h"

#include <string>

namespace ZM::LK::SVGCharacter {

class CharacterWritingStroke;
class SVGCharacterCreator;

struct CharacterWritingConfig {
  std::string VisualName;
  float OverrideScale = 0;                     // 0 or less keeps the scale of the SVGCharacterCreator
  engine::Color CharacterColor, WritingColor;  // before and after it is written
  CharacterEffectType DecoEffect = CharacterEffectType::General01;
  std::string CustomStrokes;  // "3, 1"; empty: all
  bool PlayStrokeVO = false;  // says each stroke's name
  bool AutoPlay = false;      // writes itself
  float NoticeDelay = 0;      // seconds until the hint runs
  float PlaySpeed = 0;        // of the hint and of writing by itself, in world units a second
  bool EnableTouch = true;
};
ENGINE_DESCRIBE(CharacterWritingConfig, (),
                (VisualName, OverrideScale, CharacterColor, WritingColor, DecoEffect, CustomStrokes, PlayStrokeVO,
                 AutoPlay, NoticeDelay, PlaySpeed, EnableTouch))

/// Lets a child write a whole character, one stroke after the other.
///
///     auto& writing = SVGCharacterWriting::CreateWritingInstance(place);
///     co_await writing.Setup({.VisualName = "永", …});
///     writing.DoStart({}, {}, Bind(this, &Lesson::OnWritten));
class SVGCharacterWriting : public engine::Component {
 public:
  engine::Ref<SVGCharacterCreator> svgCharacter;

  static SVGCharacterWriting& CreateWritingInstance(engine::SceneObject& parent);

  /// Builds the character. Fails if there is no stroke data for it.
  engine::Task<> Setup(CharacterWritingConfig config);
  /// Starts with the first stroke. `strokeFinishing` and `strokeFinished` get each stroke's index: when its ink reaches
  /// the end, and when its name has been said.
  void DoStart(engine::Callback<int> strokeFinishing, engine::Callback<int> strokeFinished,
               engine::Callback<> characterFinished);
  void StopWriting();

  // For an owner that moves the ink itself.
  void SetCurrentClip(float fraction);
  void SetCurrentClipToPosition(glm::vec3 world);
  void StartCurrentNoticeAnimation();
  void StopCurrentNoticeAnimation();

 private:
  void StartStroke(std::size_t index);
  void OnStrokeFinished(int index);
  void OnTouchDown(ZMCommon::ZMTouch& touch);
  void OnTouchUp(ZMCommon::ZMTouch& touch);

  CharacterWritingConfig config;
  engine::Ref<CharacterWritingStroke> currentStroke;
  engine::Callback<int> strokeFinishingCallback, strokeFinishedCallback;
  engine::Callback<> characterCallback;
  int stops = 0;
};
ENGINE_DESCRIBE(SVGCharacterWriting, (engine::Component), (svgCharacter, StopWriting))

}  // namespace ZM::LK::SVGCharacter
