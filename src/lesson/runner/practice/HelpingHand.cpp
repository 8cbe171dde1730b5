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
constexpr float kPause = 0.5f;    // between the word of a wrong thing and the question, or they sound like one sentence
constexpr float kNagging = 8;     // a help so soon after the question doesn't repeat it
constexpr float kAfterTouch = 4;  // the finger stays away after a touch, to show what the move has done
constexpr float kWayHome = 1.5f;  // an object that was dropped anywhere returns to its place in this time
constexpr float kPoliteness = 5;  // help waits no longer than this for somebody who speaks
constexpr float kToGoOn = 10;     // until the button that leads on is shown when everything is done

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
  BeginTurn({.left = activity->AsksBeforeShowing() > 0 ? kAgain : kFirst});
}

void HelpingHand::BeginTurn(State next) {
  pointer.Hide();
  now = next;
}

void HelpingHand::TeachAfter(float seconds) {
  now.left = now.teaches ? std::min(now.left, seconds) : seconds;
  now.teaches = true;
  now.promise = kLongWait;
}

void HelpingHand::OnFrame() {
  pointer.Update();
  FollowTouches();
  if (activity->AwaitsChild()) unseen += Time::Delta();
  if (unseen >= kGlance) Look(std::exchange(unseen, 0.f));
}

void HelpingHand::FollowTouches() {
  hands.Update();
  if (!hands.IsTouching()) return;
  now.tries = true;
  if (!pointer.IsShown() || hands.IsResting()) return;
  pointer.finger->Hush();  // the child hears only what its touch brings
  const bool isFollowed = pointer.IsFollowed();
  if (pointer.ShowsTap() && !hands.IsMoving() && !isFollowed) return;
  const bool isCut = !pointer.WasSeen() && !isFollowed;
  if (isCut && now.wasCut) {  // a child who touches without a pause would never see the whole gesture
    now.rest = kWayHome;      // until its object is back, the game names another one, and the finger would leap there
    return;
  }
  now.wasCut = isCut;
  pointer.Hide();
  now.rest = kAfterTouch;
}

HelpingHand::Turn HelpingHand::FindTurn() const {
  Turn turn;
  if (activity->IsPractising()) turn = FindBelow(activity->Object(), activity.Get(), false);
  if (!turn.move) turn = FindBelow(activity->Object(), activity.Get(), true);
  const LessonUtils* stage = LessonUtils::Instance();
  if (!turn.move && stage && stage->finishAndRestart) turn = FindBelow(*stage->finishAndRestart, nullptr, true);
  return turn;
}

HelpingHand::Turn HelpingHand::FindBelow(const engine::SceneObject& top, const PracticeActivity* owner, bool buttons) {
  for (const KnowsNextMove* asker : top.GetAllBelow<KnowsNextMove>()) {
    const auto* part = dynamic_cast<const engine::Component*>(asker);
    if (IsButton(asker) != buttons || part->Object().GetAbove<PracticeActivity>() != owner) continue;
    if (auto move = asker->FindNextMove()) return {asker, std::move(move)};
  }
  return {};
}

void HelpingHand::Look(float seconds) {
  now.rest -= seconds;
  const Turn turn = FindTurn();
  if (!turn.move) return Wait(seconds);
  NoticeProgress(turn);
  now.promise -= seconds;

  const bool speaks = ActivitySoundManager::SomebodySpeaks();
  now.quiet = speaks ? 0 : now.quiet + seconds;
  now.unasked += seconds;
  if (now.asks && now.quiet >= kPause && !hands.IsTouching()) AskAgain();
  const bool listens = speaks && !now.tries && !pointer.IsShown();  // the child listens to the question
  if (!listens || now.teaches) now.left -= seconds;
  if (now.left <= 0 && !hands.IsMoving() && !listens && (!speaks || now.left < -kPoliteness)) Help();
  const bool isHeard = !ZMCommon::SoundPlayer::AreSoundsMuted();  // else repeating the question is no help
  const bool tellsAnswer = !IsButton(turn.asker) && !now.teaches && isHeard;
  const bool isHelped = now.helped > (tellsAnswer ? activity->AsksBeforeShowing() : 0);
  if (isHelped && !hands.IsMoving() && now.rest <= 0) pointer.Show(*turn.move);
}

/// Called while there is no move to show: the game is busy, or the child holds an object or has just let go of it. Only
/// a busy game delays the next help.
void HelpingHand::Wait(float seconds) {
  if (!hands.IsTouching()) now.waits += seconds;
  const bool triesOn = now.tries && (hands.IsTouching() || now.waits < kWayHome);
  if (triesOn) now.left -= seconds;
  if (!pointer.IsShown() || (triesOn && now.wasCut && !pointer.WasSeen())) return;
  now.rest = kAfterTouch;
  pointer.Hide();
}

/// A new turn begins with a right move, with another game or button, and after the game has kept the child waiting.
void HelpingHand::NoticeProgress(const Turn& turn) {
  const bool isFirst = done.empty(), waited = std::exchange(now.waits, 0.f) > kLongWait;
  const auto most = done.find(turn.asker);
  const bool isNew = most == done.end();
  // A child who undoes a move and makes it again hasn't come further.
  const bool isRight = !isNew && turn.move->done > most->second;
  if (!isRight && !isNew && !waited) return;
  if (waited) done.clear();  // the game may have begun a new round
  done[turn.asker] = turn.move->done;
  if (isFirst) return;
  const bool isPromised = !isRight && now.promise > 0;
  const float left = isPromised ? now.left : activity->IsPractising() ? kAgain : kToGoOn;
  BeginTurn(isPromised ? State{.left = left, .promise = now.promise, .teaches = true} : State{.left = left});
}

void HelpingHand::Help() {
  ++now.helped;
  now.left = kAgain;
  now.tries = false;
  if (now.unasked > kNagging && (!now.teaches || now.helped > 1)) AskAgain();
  pointer.finger->SpeakOn();
}

void HelpingHand::AskAgain() {
  now.asks = false;
  now.unasked = 0;
  activity->AskAgain();
}

}  // namespace Inkleaf
