#include "lesson/runner/practice/HelpingHand.h"

#include "engine/scene/Time.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/practice/TeachHintBehavior.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtils.h"
#include "sound/SoundPlayer.h"

namespace Inkleaf {

using namespace ZM::LK::Core;
using engine::Time;

namespace {

// Seconds.
constexpr float kGlance = 0.2f;   // between two calls of Look
constexpr float kLongWait = 3;    // if the game keeps the child waiting longer, a new turn begins after it
constexpr float kAfterTouch = 4;  // the finger stays away after a touch, to show what the move has done
constexpr float kWayHome = 1.5f;  // an object that was dropped anywhere returns to its place in this time
constexpr float kPoliteness = 5;  // help waits no longer than this for somebody who speaks

bool IsButton(const KnowsNextMove* asker) { return dynamic_cast<const LeadsOn*>(asker); }

}  // namespace

HelpingHand& HelpingHand::For(PracticeActivity& activity) {
  auto& hand = engine::SceneObject::Make("HelpingHand", &activity.Object()).Add<HelpingHand>();
  hand.activity = &activity;
  hand.pointer.finger = &hand.Object().Add<TeachHintBehavior>();
  return hand;
}

void HelpingHand::Begin() {
  done.clear();
  left = activity->AsksBeforeShowing() > 0 ? kAgain : kFirst;
  teaches = false;
  waits = 0;
  BeginTurn();
}

void HelpingHand::BeginTurn() {
  pointer.Hide();
  rest = 0;
  helped = 0;
  tries = false;
}

void HelpingHand::TeachAfter(float seconds) {
  left = teaches ? std::min(left, seconds) : seconds;
  teaches = true;
  promise = kLongWait;
}

void HelpingHand::OnFrame() {
  pointer.Update();
  FollowTouches();
  unseen += Time::Delta();
  if (unseen >= kGlance && activity->AwaitsChild()) Look(std::exchange(unseen, 0.f));
}

void HelpingHand::FollowTouches() {
  hands.Update();
  if (!hands.IsTouching()) return;
  tries = true;
  if (!pointer.IsShown() || hands.IsResting()) return;
  pointer.finger->Hush();  // the child hears only what its touch brings
  const bool isFollowed = pointer.IsFollowed();
  if (pointer.ShowsTap() && !hands.IsMoving() && !isFollowed) return;
  const bool isCut = !pointer.WasSeen() && !isFollowed;
  if (isCut && wasCut) return;  // a child who touches without a pause would never see the whole gesture
  wasCut = isCut;
  pointer.Hide();
  rest = kAfterTouch;
}

HelpingHand::Turn HelpingHand::FindTurn() const {
  Turn button;
  const auto ask = [&](const engine::SceneObject& top, const PracticeActivity* owner) -> Turn {
    for (const KnowsNextMove* asker : top.GetAllBelow<KnowsNextMove>()) {
      const auto* part = dynamic_cast<const engine::Component*>(asker);
      const bool isButton = IsButton(asker);
      if (isButton ? button.asker != nullptr : !activity->IsPractising()) continue;
      if (part->Object().GetAbove<PracticeActivity>() != owner) continue;  // a nested activity has its own helping hand
      auto move = asker->FindNextMove();
      if (!move) continue;
      if (!isButton) return {asker, move};
      button = {asker, move};
    }
    return {};
  };
  if (const Turn game = ask(activity->Object(), activity.Get()); game.asker) return game;
  const LessonUtils* stage = LessonUtils::Instance();
  if (!button.asker && stage && stage->finishAndRestart) ask(*stage->finishAndRestart, nullptr);
  return button;
}

void HelpingHand::Look(float seconds) {
  rest -= seconds;
  const Turn turn = FindTurn();
  if (!turn.move) return Wait(seconds);
  NoticeProgress(turn);
  promise -= seconds;

  const bool speaks = ActivitySoundManager::SomebodySpeaks();
  const bool listens = speaks && !tries && !pointer.IsShown();  // the child listens to the question
  if (!listens || teaches) left -= seconds;
  if (left <= 0 && !hands.IsMoving() && !listens && (!speaks || left < -kPoliteness)) Help();
  const bool isHeard = !ZMCommon::SoundPlayer::AreSoundsMuted();  // else repeating the question is no help
  const bool tellsAnswer = !IsButton(turn.asker) && !teaches && isHeard;
  const bool isHelped = helped > (tellsAnswer ? activity->AsksBeforeShowing() : 0);
  if (isHelped && !hands.IsMoving() && rest <= 0) pointer.Show(*turn.move);
}

/// Called while there is no move to show: the game is busy, or the child holds an object or has just let go of it. Only
/// a busy game delays the next help.
void HelpingHand::Wait(float seconds) {
  if (!hands.IsTouching()) waits += seconds;
  const bool triesOn = tries && (hands.IsTouching() || waits < kWayHome);
  if (triesOn) left -= seconds;
  if (!pointer.IsShown() || (triesOn && wasCut && !pointer.WasSeen())) return;
  rest = kAfterTouch;
  pointer.Hide();
}

/// A new turn begins with a right move, with another game or button, and after the game has kept the child waiting.
void HelpingHand::NoticeProgress(const Turn& turn) {
  const bool isFirst = done.empty(), waited = std::exchange(waits, 0.f) > kLongWait;
  const auto most = done.find(turn.asker);
  const bool isNew = most == done.end();
  // A child who undoes a move and makes it again hasn't come further.
  const bool isRight = !isNew && turn.move->done > most->second;
  if (!isRight && !isNew && !waited) return;
  if (waited) done.clear();  // the game may have begun a new round
  done[turn.asker] = turn.move->done;
  if (isFirst) return;
  if (isRight) wasCut = false;  // the child has understood the gesture
  if (isRight || promise <= 0) {
    left = kAgain;
    teaches = false;
  }
  BeginTurn();
}

void HelpingHand::Help() {
  ++helped;
  left = kAgain;
  tries = false;
  if (!teaches || helped > 1) activity->AskAgain();
  pointer.finger->SpeakOn();
}

}  // namespace Inkleaf
