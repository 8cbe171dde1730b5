#include "activities/general/parts/QuestionTargetView.h"

#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Box;

namespace {

constexpr engine::Color alphaZero{1, 1, 1, 0};

void Show(const engine::Ref<engine::Picture>& on, const PictureAsset& picture) {
  if (on) on->SetPicture(picture);
}

Box BoundsOf(const engine::Ref<engine::Picture>& picture) {
  return picture && picture->picture ? picture->WorldBounds() : Box();
}

}  // namespace

void QuestionTargetView::SetData(const QuestionTarget& target) {
  questionTarget = target;
  Show(icon, target.svg);
  Show(hintSvg, target.hintSvg);
  Show(visualIndicator, target.visualIndicator);
  Show(cover, target.cover);
  ToggleHint(false);
  Cover(BoundsOf(hintSvg), hintCollider.Get());
}

void QuestionTargetView::LayoutAllChlid() {
  Box whole = BoundsOf(icon);
  whole.Add(BoundsOf(cover));
  const Box indicator = BoundsOf(visualIndicator);
  visualIndicatorBounds = indicator.Empty() ? indicator : Box::At(indicator.min - whole.Center(), indicator.Size());
  Cover(whole, Object().Get<engine::BoxCollider>());
}

void QuestionTargetView::Cover(const Box& world, engine::BoxCollider* collider) {
  if (world.Empty()) return;
  const glm::vec3 from = GetTransform().Position(), to(world.Center(), from.z);
  GetTransform().SetPosition(to);
  for (const auto& picture : {icon, hintSvg, visualIndicator, cover}) {
    if (picture) picture->GetTransform().SetPosition(picture->GetTransform().Position() + from - to);
  }
  if (!collider) return;
  collider->offset = collider->GetTransform().InPlane(world.Center());
  collider->size = world.Size() / glm::abs(glm::vec2(collider->GetTransform().WorldScale()));
}

void QuestionTargetView::ToggleHint(bool on) {
  if (!hintSvg || (on && tweener)) return;
  tweener.Kill();
  hintSvg->tint = on ? engine::Color() : alphaZero;
  if (!on) return;
  tweener = engine::Tween::Tint(*hintSvg, alphaZero, 0.4)
                .Ease(engine::Ease::InQuad)
                .Loops(engine::Tween::Endless, engine::Loop::BackAndForth);
}

engine::Routine QuestionTargetView::ShowFeedback(std::optional<QuestionFeedback> feedback) {
  const QuestionFeedback shown = feedback.value_or(
      QuestionFeedback{questionTarget.feedbackSvg, questionTarget.hintSvg, questionTarget.feedbackSound});
  if (shown.feedbackSvg) Show(icon, shown.feedbackSvg);
  if (shown.feedbackHintSvg) Show(hintSvg, shown.feedbackHintSvg);
  co_await engine::Seconds(std::max(ZM::LK::Core::ActivitySoundManager::Play(shown.feedbackSound), 2.f));
}

}  // namespace Inkleaf
