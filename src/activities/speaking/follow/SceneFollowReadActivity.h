#pragma once

#include "activities/general/parts/QuestionCard.h"
#include "activities/speaking/follow/NewFollowReadString.h"
#include "activities/speaking/follow/TextCopies.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace Inkleaf {

/// "场景跟读": questions about a scene. The sentence that answers each is shown in characters, in pinyin or not at all.
class SceneFollowReadActivity : public NewFollowReadString,
                                public TextCopies,
                                public Reads<SceneFollowReadLessonModule> {
 public:
  engine::Ref<QuestionCard> question;
  engine::Ref<engine::Picture> backgroundPicSvgRenderer;
  engine::Ref<engine::SceneObject> followReadString;  // holds the two copies

  SceneFollowReadActivity() { keepsFirstTimeFlag = true; }

 private:
  void Read(const SceneFollowReadLessonModule& module) override;
  std::vector<Line> CollectLines() override;
  const SceneFollowReadLessonModule::FollowRead& Item() const;
  std::string ShownText() const;

  int ShowLineIndex() const override { return 0; }
  void ShowNothingSaid() override;
  engine::Routine PresentLine() override;
  void ShowHit(int index, int score, std::optional<int> volume) override;
  engine::Routine ConcludeLine() override;
  bool OverrideChangeVisualOnFinish() const override { return false; }

  std::vector<SceneFollowReadLessonModule::FollowRead> items;
};
ENGINE_DESCRIBE(SceneFollowReadActivity, (NewFollowReadString, TextCopies),
                (question, backgroundPicSvgRenderer, followReadString))

}  // namespace Inkleaf
