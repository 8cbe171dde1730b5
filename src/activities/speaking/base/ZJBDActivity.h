#pragma once

#include "activities/speaking/base/OpenQuestionActivity.h"

namespace Inkleaf {

/// "直接表达": the child says anything about the scene, hears the recording, and gets an answer.
class ZJBDActivity : public OpenQuestionActivity {
 public:
  bool IsFirstTimeDoActivity() override { return true; }

 protected:
  engine::Routine ChangeVisualForFeedback() override;
  void ResetVisualForRestartGame() override;
};
ENGINE_DESCRIBE(ZJBDActivity, (OpenQuestionActivity), ())

}  // namespace Inkleaf
