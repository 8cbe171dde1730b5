#include "app/tasks/FinishPage.h"

#include "content/progress/LKProgressDataManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "sound/GeneralUISoundPlayer.h"

namespace Inkleaf {

using engine::Tween;
using namespace ::LK::Core;

namespace {
constexpr float kWalk = 4.5f, kWalkSeconds = 3, kPale = 0.3f;
}

void FinishPage::InitTasksStatus(CourseTaskInfo& previousTaskInfo, CourseTaskInfo& nextTaskInfo) {
  previousTask->Initialize(previousTaskInfo);
  nextTask->Initialize(nextTaskInfo);
  const auto arrived = [this](bool success, const std::shared_ptr<LKCourseProgressData>& progress) {
    if (!success) return;
    previousTask->UpdateLearningProgress(*progress);
    nextTask->UpdateLearningProgress(*progress);
  };
  LKProgressDataManager::DownloadCourseData(*previousTaskInfo.parentCourseInfo, Bind(this, arrived));
}

void FinishPage::DoInitialize() {
  OpenChoice(false);
  fennoHolder->LoadAnimal();
}

void FinishPage::DoStart() {
  fennoHolder->PlayAnimalAnimation("Walk");
  Tween::Move(fennoHolder->Object(), engine::Axis::X, fennoHolder->GetTransform().Position().x + kWalk, kWalkSeconds)
      .Ease(engine::Ease::Linear)  // one hop is as long as another
      .OnDone(Bind(this, [this] {
        fennoHolder->PlayAnimalAnimation("LookUp", 0.5f);
        GeneralUISoundPlayer::Instance().PlayUISound(kArrivalSound, false);
      }));
  previousTask->ChangeAlpha(1, kPale, kWalkSeconds);
  nextTask->ChangeAlpha(kPale, 1, kWalkSeconds);

  OpenChoice(true);
  Tween::Value(&*countDownRing, 0.f, 1.f, countDown, &engine::Image::SetFill)
      .Ease(engine::Ease::Linear)
      .OnDone(Bind(this, &FinishPage::GotoNext));
}

void FinishPage::OpenChoice(bool open) {
  isChoosing = open;
  retryButton->SetInteractable(open);
  nextButton->SetInteractable(open);
}

void FinishPage::Choose(const engine::Event<>& choice) {
  if (!isChoosing) return;
  OpenChoice(false);
  choice();
}

}  // namespace Inkleaf
