#include "activities/games/scene/Scenery.h"

#include "activities/general/tap/GeneralTapObject.h"
#include "common/objects/CommonLayout.h"
#include "engine/ui/Text.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::LessonModulize::Scenery {

using Core::ActivitySoundManager;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using Inkleaf::QuestionTargetView;
namespace CommonUtils = Inkleaf::CommonUtils;

namespace {

engine::Picture& IconOf(SceneObject& choice) { return Ref(choice.Find("Visual/Icon"))->Need<engine::Picture>(); }
engine::Text& LabelOf(SceneObject& choice) { return Ref(choice.Find("Visual/Text/Text"))->Need<engine::Text>(); }

}  // namespace

void PlaceInScene(SceneObject& choice, const Inkleaf::PictureAsset& picture) {
  engine::Picture& icon = IconOf(choice);
  icon.SetPicture(picture);
  icon.GetTransform().SetLocalScale(glm::vec3(1));
  auto* collider = choice.Get<engine::BoxCollider>();
  CommonUtils::LayoutByChildBounds(choice, icon.Object(), collider, CommonUtils::MinColliderSize, true);
  // Moves the label clear of the picture, above or below it as in the template.
  SceneObject* label = choice.Find("Visual/Text");
  if (!label || !collider) return;
  const float side = label->transform.LocalPosition().y < 0 ? -1 : 1;
  label->transform.SetLocalPosition({0, side * (collider->size.y / 2 + 0.4f), 0});
}

void FitOnTray(SceneObject& choice, const Inkleaf::PictureAsset& picture) {
  constexpr float kPage = 2.4f;  // the size of a word's picture, for which the template's scale is made
  engine::Picture& icon = IconOf(choice);
  icon.SetPicture(picture);
  const engine::Box drawn = icon.LocalBounds();
  if (drawn.Empty()) return;
  engine::Transform& place = icon.GetTransform();
  const float scale = std::min(1.f, place.LocalScale().x * kPage * 0.78f / std::max(drawn.Size().x, drawn.Size().y));
  place.SetLocalScale(glm::vec3(scale));
  place.SetLocalPosition(place.LocalPosition() - glm::vec3(drawn.Center() * scale, 0));
}

void SetLabel(SceneObject& choice, const std::string& text) { LabelOf(choice).SetText(text); }

void ToggleLabel(SceneObject& choice, bool show) {
  engine::Text& label = LabelOf(choice);
  label.Object().Parent()->SetActive(show && label.Length() > 0);
}

void ShowTarget(QuestionTargetView& view, const QuestionTargetView::QuestionTarget& target) {
  if (!view.hintCollider) view.hintCollider = &view.Object().Need<engine::BoxCollider>();
  view.SetData(target);
  if (!target.hintSvg) view.LayoutAllChlid();
  SceneObject* light = view.Object().Find("Light");
  if (!light) return;
  light->SetActive(static_cast<bool>(target.svg));
  if (!target.svg) return;
  const engine::Box figure = view.icon->WorldBounds();
  light->transform.SetPosition({figure.Center().x, figure.min.y + 0.2f, light->transform.Position().z});
}

void AnswerTaps(QuestionTargetView& view) {
  auto& tapObject = view.Object().Need<Lesson::GeneralTapObject>();
  tapObject.Setup(engine::Bind(&view, [&view](Lesson::GeneralTapObject&) {
    ActivitySoundManager::Play(view.questionTarget.sound);
    SceneObject& object = view.Object();
    Utils::TweenerDestroyHelper::KillTween(object);
    object.transform.SetLocalScale(glm::vec3(1));
    Utils::TweenerDestroyHelper::Record(object,
                                        engine::Tween::Scale(object, 1.08f, 0.2).Loops(2, engine::Loop::BackAndForth));
  }));
  tapObject.ToggleTapCount(true);
}

void ShowEndText(SceneObject& question, engine::Text& label, const std::string& text) {
  if (text.empty()) return;
  question.SetActive(false);
  label.SetText(text);
  label.Object().Parent()->SetActive(true);
}

Routine SayEnd(Ref<engine::Text> label, Inkleaf::SoundAsset sound) {
  if (sound) co_await engine::Seconds(ActivitySoundManager::Play(sound));
  label->Object().Parent()->SetActive(false);
}

}  // namespace ZM::LK::LessonModulize::Scenery
