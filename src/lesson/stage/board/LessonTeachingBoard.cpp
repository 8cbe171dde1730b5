/*
 * Lowers and raises the teaching board. Show starts a routine that first removes a Zumo visible in
 * the scene, then lets the holder's animal jump up and pull, and finally drops the board. Hide
 * undoes this, and can also break in before the board has begun to fall. The `shown` flag records
 * the latest request, not the board's place, so repeated requests call back at once.
 */
#include "lesson/stage/board/LessonTeachingBoard.h"

#include "common/effects/EffectPlayer.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/hosts/AnimalsInScreenChecker.h"

namespace ZM::LK::Core {

using engine::Ease;
using engine::Seconds;

void LessonTeachingBoard::Show(engine::Callback<> callback, bool withAssets) {
  if (std::exchange(shown, true)) return callback();
  // Kept in a member, not in the routine, so that Hide can still call it after stopping the
  // routine.
  whenDown = std::move(callback);
  pulling = Start(PullDown(withAssets));
}

engine::Routine LessonTeachingBoard::PullDown(bool withAssets) {
  if ((zumoInScene = FindZumoInScene())) {
    zumoDisappearSmoke->GetTransform().SetPosition(zumoInScene->GetTransform().Position());
    zumoDisappearSmoke->Play(0);
    co_await Seconds(0.2);
    // The animal may have gone during the wait, so the reference is tested again.
    if (zumoInScene) zumoInScene->Object().SetActive(false);
  }
  const LessonUtils* stage = LessonUtils::Instance();
  // Without a stage, a holder or an animal the board simply comes down by itself.
  if (const engine::Ref<ZumoHolder> host = stage ? stage->ZumoHolder() : nullptr; host && host->Animal()) {
    constexpr double kEachWay = 0.4;
    host->PlayAnimalAnimation("PullDown");
    GeneralSoundPlayer::PlaySound("IG_SFX_BoardDrag");
    host->ChangeAnimalPosition(GetTransform().ToWorld(ZUMO_PULL_START_POSITION), kEachWay, Ease::OutQuad);
    co_await Seconds(kEachWay);
    // Not waited for: the animal falls while the board starts to move.
    host->ChangeAnimalPosition(GetTransform().ToWorld(ZUMO_PULL_DOWN_POSITION), kEachWay, Ease::InQuad);
  }
  GeneralSoundPlayer::PlaySound("IG_SFX_BoardMoveDown");
  // From 11 to 0 at speed 13 takes about 0.85 seconds. The callback now belongs to the tween, and
  // the member is left empty.
  MoveTo(SHOW_HEIGHT, 13, withAssets).Ease(Ease::OutBounce).OnDone(std::exchange(whenDown, {}));
}

LessonAnimal* LessonTeachingBoard::FindZumoInScene() const {
  const LessonUtils* stage = LessonUtils::Instance();
  if (!stage) return nullptr;
  for (const auto& zumo : stage->ZumosInLessonSector) {
    if (zumo && zumo->IsRunning() &&
        AnimalsInScreenChecker::IsInScreen(zumo->GetTransform().Position(), zumo->Object().layer))
      return zumo.Get();
  }
  return nullptr;
}

void LessonTeachingBoard::Hide(engine::Callback<> callback) {
  if (!std::exchange(shown, false)) return callback();
  if (pulling) {
    // Zumo hasn't pulled the board down yet, and drops back without it.
    pulling.Stop();
    if (const LessonUtils* stage = LessonUtils::Instance(); stage && stage->ZumoHolder())
      stage->ZumoHolder()->ChangeAnimalPosition(ZumoHolder::AnimalPosition::Hide, true, Ease::InQuad);
    // The board never came down, but whoever called Show must not wait forever.
    std::exchange(whenDown, {})();
  }
  if (zumoInScene) zumoInScene->Object().SetActive(true);
  GeneralSoundPlayer::PlaySound("IG_SFX_BoardMoveUp");
  MoveTo(HIDE_HEIGHT, 22, true).Ease(Ease::InQuad).OnDone(std::move(callback));
}

void LessonTeachingBoard::KillTween(bool withCallback) { withCallback ? moveTween.Complete() : moveTween.Kill(); }

engine::Tween LessonTeachingBoard::MoveTo(float height, float speed, bool sendEvent) {
  // Completing the earlier move runs its callback and puts the board at that move's end. The
  // height is read only afterwards, so the duration below fits: 11 units at speed 22 take 0.5
  // seconds.
  KillTween(true);
  moveTween = engine::Tween::MoveLocal(*board, engine::Axis::Y, height, std::abs(height - GetCurrentHeight()) / speed);
  if (sendEvent) moveTween.OnUpdate(engine::Bind(this, [this] { OnBoardMove(GetCurrentHeight()); }));
  return moveTween;
}

}  // namespace ZM::LK::Core
