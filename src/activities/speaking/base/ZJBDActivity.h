#pragma once

#include "activities/speaking/base/OpenQuestionActivity.h"

namespace Inkleaf {

/// "直接表达": the child says what it likes, hears itself, and is answered.
class ZJBDActivity : public OpenQuestionActivity {
 public:
  bool IsFirstTimeDoActivity() override { return true; }

 protected:
  engine::Routine ChangeVisualForFeedback() override;
  void ResetVisualForRestartGame() override;
};
ENGINE_DESCRIBE(ZJBDActivity, (OpenQuestionActivity), ())

}  // namespace Inkleaf
