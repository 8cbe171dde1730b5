#include "lesson/strokes/StrokeDecoration.h"

#include "common/effects/EffectPlayer.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Sequence.h"

namespace ZM::LK::SVGCharacter {
namespace {

using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

constexpr float kRollDegrees = -100;  // per unit of distance

/// Creates the icon, hidden. It is below a new object, which grows in its place, so that the icon keeps the scale of
/// its template.
void Replace(Ref<SceneObject>& icon, const engine::Asset<engine::Template>& pattern, engine::Component& under,
             int order) {
  if (icon) icon->Destroy();
  icon = nullptr;
  if (!pattern) return;
  icon = &SceneObject::Make("Icon", &under.Object());
  icon->SetActive(false);
  icon->Add<engine::SortingGroup>().order = order;
  pattern->Make(icon.Get());
  icon->ForEach([&](SceneObject& part) { part.layer = under.Object().layer; });
}

void Play(Inkleaf::EffectPlayer& player) {
  if (player.particleTemplate) player.Play(0);
}

}  // namespace

void StrokeDecoration::Setup(const CharacterEffect& effect, int standardSorting) {
  Close();
  endEffect->SetParticle(effect.EndEffect);
  endEffect->SetSortingOrder(standardSorting + 5);
  Replace(endIcon, effect.EndIcon, *endEffect, standardSorting + 6);
  Replace(noticeIcon, effect.NoticeIcon, *noticeFollower, standardSorting + 8);
  followEffect->SetParticle(effect.DragEffect);
  followEffect->SetSortingOrder(standardSorting + 9);
  Replace(followIcon, effect.DragIcon, *followEffect, standardSorting + 10);
  rotateFollowIcon = effect.RotateDragIcon;

  noticeFollower->OnEndReached.RemoveAllOf(this);
  noticeFollower->OnEndReached.Add(this, &StrokeDecoration::HideNotice);
}

void StrokeDecoration::Open(glm::vec3 start, glm::vec3 end) {
  followEffect->GetTransform().SetPosition(start);
  followEffect->Object().SetActive(true);
  Play(*followEffect);
  Grow(followIcon);
  ShowEnd(end);
}

void StrokeDecoration::ShowEnd(glm::vec3 end) {
  endEffect->GetTransform().SetPosition(end);
  endEffect->Object().SetActive(true);
  Grow(endIcon);
}

void StrokeDecoration::SettleEnd() {
  if (!endIcon) return;
  Tween::KillAll(*endIcon);
  endIcon->transform.SetLocalScale(glm::vec3(1));
}

void StrokeDecoration::Grow(const Ref<SceneObject>& icon) {
  if (!icon) return;
  icon->transform.SetLocalScale(glm::vec3(0));
  icon->SetActive(true);
  Tween::Scale(*icon, 1.f, IconScaleDuration).Ease(Ease::OutBack);
}

void StrokeDecoration::MoveTo(glm::vec3 place, bool roll) {
  const float way = glm::distance(followEffect->GetTransform().Position(), place);
  followEffect->GetTransform().SetPosition(place);
  if (!roll || !rotateFollowIcon || !followIcon) return;
  followIcon->transform.SetLocalAngles(followIcon->transform.LocalAngles() + glm::vec3(0, 0, kRollDegrees * way));
}

void StrokeDecoration::Wiggle(bool on) {
  wiggle.Rewind();  // otherwise the brush would stay tilted when a child takes it in mid-swing
  wiggle.Kill();
  if (!on || !followIcon) return;
  wiggle = Tween::Sequence()
               .Append(Tween::TurnBy(*followIcon, {0, 0, 15}, 0.3))
               .Append(Tween::TurnBy(*followIcon, {0, 0, -15}, 0.3))
               .Wait(2)
               .Loops(Tween::Endless);
}

void StrokeDecoration::RunNotice(float from, float to, float speed) {
  if (!noticeIcon) return;
  noticeFollower->clipTo = to;
  noticeFollower->speed = speed;
  noticeFollower->follow = true;
  noticeFollower->SetPart(from);
  if (followIcon) noticeIcon->transform.SetLocalRotation(followIcon->transform.LocalRotation());
  noticeIcon->SetActive(true);
}

void StrokeDecoration::HideNotice() {
  noticeFollower->follow = false;
  if (noticeIcon) noticeIcon->SetActive(false);
}

void StrokeDecoration::Finish() {
  Wiggle(false);
  followEffect->Stop();
  followEffect->GetTransform().SetPosition(endEffect->GetTransform().Position());
  Play(*endEffect);
  for (const Ref<SceneObject>& icon : {followIcon, endIcon}) {
    if (!icon) continue;
    Tween::KillAll(*icon);
    Tween::Scale(*icon, 0.f, IconScaleDuration).Ease(Ease::InBack).OnDone(engine::Bind(icon.Get(), [icon] {
      icon->SetActive(false);
    }));
  }
}

void StrokeDecoration::Close() {
  Wiggle(false);
  HideNotice();
  for (const Ref<SceneObject>& icon : {followIcon, endIcon}) {
    if (icon) Tween::KillAll(*icon);
  }
  for (const Ref<Inkleaf::EffectPlayer>& player : {followEffect, endEffect}) {
    player->Stop();
    player->Object().SetActive(false);
  }
}

}  // namespace ZM::LK::SVGCharacter
