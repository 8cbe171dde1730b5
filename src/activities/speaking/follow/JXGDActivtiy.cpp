#include "activities/speaking/follow/JXGDActivtiy.h"

#include "lesson/runner/practice/FirstTimeFlag.h"

namespace Inkleaf {

using engine::Routine;

namespace {
FirstTimeFlag FlagOf(const LessonModule& module) { return {module.activityType, "FollowReadActivity"}; }
}  // namespace

bool JXGDActivtiy::IsFirstTimeDoActivity() { return FlagOf(*lessonModule).IsFirstTime(); }
void JXGDActivtiy::SetAlreadyDoActivity() { FlagOf(*lessonModule).SetDone(); }

void JXGDActivtiy::Read(const FollowReadLessonModule& module) {
  if (module.questionList.empty()) throw std::runtime_error("its questionList is empty");
  questionSound = module.questionSound;
  isHintVisualOpen = module.isHintVisualOpen;
  if (isHintVisualOpen) return;
  onStartPractice = nullptr;
  OnStartCallback = nullptr;
}

auto JXGDActivtiy::CollectLines() -> std::vector<Line> {
  std::vector<Line> all;
  for (const auto& question : lessonModule->questionList) all.push_back({question.text, question.questionSound});
  return all;
}

Routine JXGDActivtiy::PlayContentIn() {
  hintVisual->SetActive(isHintVisualOpen);
  hintVisual->transform.SetLocalPosition({0, hintVisual->transform.LocalPosition().y, 0});
  if (!isHintVisualOpen) co_await NewFollowReadString::PlayContentIn();
}

Routine JXGDActivtiy::Ask(SoundAsset question) {
  co_await TextCopies::Ask(question);
  if (!isHintVisualOpen) co_return;
  engine::Tween::MoveLocal(*hintVisual, engine::Axis::X, -contentInOut->outOfScreenPosition.x, 0.5);
  co_await NewFollowReadString::PlayContentIn();
  hintVisual->SetActive(false);
  NewFollowReadString::PlayStarSpot();
}

/// The sparkles are behind the sentence, so they start when that appears.
void JXGDActivtiy::PlayStarSpot() {
  if (!isHintVisualOpen) NewFollowReadString::PlayStarSpot();
}

void JXGDActivtiy::ShowNothingSaid() {
  picSvgRenderer->SetPicture(lessonModule->questionList.at(currentLineIndex).pic);
  Write({CurrentLine().text}, PinyinOf(CurrentLine()));
}

Routine JXGDActivtiy::PresentLine() {
  ShowNothingSaid();
  return TextCopies::PresentLine();
}

}  // namespace Inkleaf
