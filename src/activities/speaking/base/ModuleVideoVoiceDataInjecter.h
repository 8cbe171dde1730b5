#pragma once

#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/runner/practice/DataInjecter.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine

namespace Inkleaf {

class EffectPlayer;

/// The activity on the same object as a ModuleVideoVoiceDataInjecter, which listens to the child.
struct IVideoVoiceActivity {
  virtual ~IVideoVoiceActivity() = default;
  virtual void SetUp(const KeyWordTalkLessonModule& module, const std::vector<std::string>& keywords) = 0;
};

/// Fills the step in which a film stops and the child says what it sees, and shows the answer at the end:
/// activities/VideoVoice.
class ModuleVideoVoiceDataInjecter : public DataInjecter, public Reads<KeyWordTalkLessonModule> {
 public:
  struct FeedbackData {
    SoundAsset feedbackSound;
    engine::Ref<engine::Text> feedbackText;
    engine::Ref<engine::Picture> pic;
  };

  engine::Ref<engine::Picture> questionPic;
  FeedbackData feedbackData;
  SoundAsset promptSound;
  engine::Ref<engine::SceneObject> originVisual, feedbackVisual;  // the panels of the question and of the answer
  engine::Ref<EffectPlayer> finishEffectPlayer;

  void OnFinishLogic(engine::Callback<> callback) override { Start(ShowAnswer(std::move(callback))); }

 protected:
  void Read(const KeyWordTalkLessonModule& module) override;

 private:
  engine::Routine ShowAnswer(engine::Callback<> callback);
};
ENGINE_DESCRIBE(ModuleVideoVoiceDataInjecter::FeedbackData, (), (feedbackSound, feedbackText, pic))
ENGINE_DESCRIBE(ModuleVideoVoiceDataInjecter, (DataInjecter),
                (questionPic, feedbackData, promptSound, originVisual, feedbackVisual, finishEffectPlayer))

}  // namespace Inkleaf
