#pragma once

#include "lesson/runner/modules/LessonModule.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine

namespace Inkleaf {

class PlayVoiceButton;

/// The question of a speaking activity with its content in the template.
struct VoiceQuestion {
  std::string QuestionText;  // default: the text of the sound
  SoundAsset QuestionSound, PromptSound, RewardSound;
  PictureAsset PictureSvg;

  std::string Words() const;
  /// Each parameter may be null.
  void ShowOn(engine::Text* text, PlayVoiceButton* voiceButton, engine::Picture* picture) const;
};
ENGINE_DESCRIBE(VoiceQuestion, (), (QuestionText, QuestionSound, PromptSound, RewardSound, PictureSvg))

}  // namespace Inkleaf
