#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace engine {
class Picture;
}

namespace Inkleaf {

/// The base of the two steps that ask an open question about a scene.
class OpenQuestionActivity : public GeneralRecordKeyWordsActivity, public Reads<OpenVoiceLessonModule> {
 public:
  engine::Ref<engine::Picture> background;

 protected:
  void Read(const OpenVoiceLessonModule& module) override;
  void ShowFeedbackPicture();
};
ENGINE_DESCRIBE(OpenQuestionActivity, (GeneralRecordKeyWordsActivity), (background))

}  // namespace Inkleaf
