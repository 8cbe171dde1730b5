#include "app/schedule/SemesterCurtain.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Rectangle.h"
#include "sound/GeneralUISoundPlayer.h"

namespace Inkleaf {

using engine::Tween;

namespace {
constexpr double kCurtainMoveTime = 0.75, kCurtainDelay = 0.1;
}

void SemesterCurtain::PlayCurtainInOut(engine::Callback<> onCover, engine::Callback<> onDone) {
  GeneralUISoundPlayer::Instance().PlayUISound("级别切换树叶音效", true);
  change.emplace("the change of semester");
  Object().SetActive(true);
  const auto opened = [this, onDone] {
    Object().SetActive(false);
    change.reset();
    onDone();
  };
  PlayCurtain(true, Bind(this, [this, onCover, opened] {
                onCover();
                PlayCurtain(false, Bind(this, opened));
              }));
}

void SemesterCurtain::PlayCurtain(bool isShow, engine::Callback<> onDone) {
  const int last = static_cast<int>(Object().Children().size()) - 1;
  Tween::Scale(*scrollBackgroundParent, isShow ? 2 : 1, last * kCurtainDelay + kCurtainMoveTime);
  for (int turn = 0; turn <= last; ++turn) {
    engine::SceneObject& piece = Object().Child(isShow ? turn : last - turn);
    const engine::Rectangle& place = engine::Rectangle::Of(piece);
    const glm::vec2 closed = place.Size() * (place.Pivot() * 2.f - 1.f);
    const Tween move =
        Tween::MoveOffset(piece, isShow ? closed : glm::vec2(0), kCurtainMoveTime).Delay(turn * kCurtainDelay);
    if (turn == last) move.OnDone(onDone);
  }
}

}  // namespace Inkleaf
