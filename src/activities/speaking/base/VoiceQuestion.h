#pragma once

#include "lesson/runner/modules/LessonModule.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine

namespace Inkleaf {

class PlayVoiceButton;

/// The question of a speaking activity that is filled by hand.
struct VoiceQuestion {
  std::string QuestionText;  // left out: the words of the sound
  SoundAsset QuestionSound, PromptSound, RewardSound;
  PictureAsset PictureSvg;

  std::string Words() const;
  /// Each of them may be missing.
  void ShowOn(engine::Text* text, PlayVoiceButton* voiceButton, engine::Picture* picture) const;
};
ENGINE_DESCRIBE(VoiceQuestion, (), (QuestionText, QuestionSound, PromptSound, RewardSound, PictureSvg))

}  // namespace Inkleaf
