#include "lesson/runner/practice/HelpingHand.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/ui/ScreenPlace.h"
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
constexpr float kGlance = 0.2f;     // between two calls of Look
constexpr float kLongWait = 3;      // if the game keeps the child waiting longer, a new turn begins after it
constexpr float kTap = 0.4f;        // a longer touch moves something
constexpr float kLongestHalt = 10;  // a finger that rests longer moves nothing; the child may be lost
constexpr float kAfterTouch = 4;    // the finger stays away after a touch, to show what the move has done
constexpr float kGesture = 2.8f;    // the finger shows its gesture once in this time
constexpr float kWayHome = 1.5f;    // an object that was dropped anywhere returns to its place in this time
constexpr float kPoliteness = 5;    // help waits no longer than this for somebody who speaks

constexpr float kTapWay = 0.03f;  // a touch that goes further moves something; in parts of the screen's height
constexpr float kMoved = 0.5f;    // the finger follows an object that has moved further than this, in units

bool IsAt(const NextMove& one, const NextMove& other) {
  return one.gesture == other.gesture &&
         std::ranges::equal(one.way, other.way, [](glm::vec3 a, glm::vec3 b) { return glm::distance(a, b) < kMoved; });
}

/// Of the thing to tap, in the world that the finger is in.
std::optional<glm::vec3> PlaceOf(const NextMove& move) {
  const engine::Camera* camera = engine::Camera::Main();
  if (!camera || !move.thing || move.way.empty()) return {};
  const auto pixel = engine::ScreenPlace::Of(*move.thing, move.thing->transform.Position());
  return pixel ? std::optional(camera->ToWorld(*pixel)) : std::nullopt;
}

bool IsButton(const KnowsNextMove* asker) { return dynamic_cast<const LeadsOn*>(asker); }

TeachHintConfig ConfigFor(const NextMove& move) {
  TeachHintConfig config{.teachState = move.gesture, .originPos = move.way.front(), .endPos = move.way.back()};
  if (IsTap(move.gesture)) {
    config.originScale = glm::vec3(0.7f);
    config.duration = 0.5f;
    config.loopTimes = 3;
    config.interval = 2;
  } else if (move.way.size() > 2) {
    config.via.assign(move.way.begin() + 1, move.way.end() - 1);
  }
  return config;
}

}  // namespace

HelpingHand& HelpingHand::For(PracticeActivity& activity) {
  auto& hand = engine::SceneObject::Make("HelpingHand", &activity.Object()).Add<HelpingHand>();
  hand.activity = &activity;
  hand.finger = &hand.Object().Add<TeachHintBehavior>();
  return hand;
}

void HelpingHand::Begin() {
  Hide();
  done.clear();
  left = activity->AsksBeforeShowing() > 0 ? kAgain : kFirst;
  teaches = false;
  waits = rest = 0;
  helped = 0;
  tries = false;
}

void HelpingHand::TeachAfter(float seconds) {
  left = teaches ? std::min(left, seconds) : seconds;
  teaches = true;
  promise = kLongWait;
}

void HelpingHand::OnFrame() {
  seen = shown ? seen + Time::Delta() : 0;
  FollowTouches();
  FollowThing();
  unseen += Time::Delta();
  if (unseen >= kGlance && activity->AwaitsChild()) Look(std::exchange(unseen, 0.f));
}

void HelpingHand::FollowTouches() {
  const auto touches = engine::Touches::All();
  if (touches.empty()) {
    still = way = 0;
    moves = false;
    return;
  }
  tries = true;
  still += Time::Delta();
  for (const engine::Touch& touch : touches)
    way += glm::length(touch.delta) / static_cast<float>(engine::Screen::Size().y);
  if (way > kTapWay) {
    still = way = 0;
    moves = true;
  }
  const bool rests = still > kLongestHalt;
  moves = !rests && (moves || still > kTap);
  if (shown && !rests) finger->Hush();  // the child hears only what its touch brings
  const bool isFollowed = IsFollowed(touches);
  if (!shown || rests || (!moves && IsTap(shown->gesture) && !isFollowed)) return;
  const bool isCut = seen < kGesture && !isFollowed;
  if (isCut && wasCut) return;  // a child who touches without a pause would never see the whole gesture
  wasCut = isCut;
  Hide();
  rest = kAfterTouch;
}

/// Whether the child taps what the finger shows.
bool HelpingHand::IsFollowed(std::span<const engine::Touch> touches) const {
  if (!shown || !IsTap(shown->gesture) || !shown->thing) return false;
  const engine::Box thing = engine::ScreenPlace::Around(*shown->thing);
  return std::ranges::any_of(touches, [&](const engine::Touch& touch) { return thing.Contains(touch.position); });
}

void HelpingHand::FollowThing() {
  LessonUtils* stage = LessonUtils::Instance();
  const auto place = shown ? PlaceOf(*shown) : std::nullopt;
  if (!place || !stage) return;
  const glm::vec3 by = *place - std::exchange(thingPlace, *place);
  if (by == glm::vec3(0)) return;
  stage->ShiftHintFinger(by);
  shown->way.front() += by;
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
  const bool isFirst = done.empty(), waited = std::exchange(waits, 0.f) > kLongWait;
  const auto most = done.find(turn.asker);
  const bool isNew = most == done.end();
  // A child who undoes a move and makes it again hasn't come further.
  const bool isRight = !isNew && turn.move->done > most->second;
  if (waited) done.clear();  // the game may have begun a new round
  const bool isNextTurn = isRight || isNew || waited;
  if (isNextTurn) done[turn.asker] = turn.move->done;
  if (isNextTurn && !isFirst) {
    Hide();
    if (isRight || promise <= 0) {
      left = kAgain;
      teaches = false;
    }
    rest = 0;
    helped = 0;
    tries = false;
  }
  promise -= seconds;

  const bool speaks = ActivitySoundManager::SomebodySpeaks();
  const bool listens = speaks && !tries && !shown;  // the child listens to the question
  if (!listens || teaches) left -= seconds;
  if (left <= 0 && !moves && !listens && (!speaks || left < -kPoliteness)) Help();
  const bool isHeard = !ZMCommon::SoundPlayer::AreSoundsMuted();  // else repeating the question is no help
  const bool tellsAnswer = !IsButton(turn.asker) && !teaches && isHeard;
  if (helped > (tellsAnswer ? activity->AsksBeforeShowing() : 0) && !moves && rest <= 0) PointAt(*turn.move);
}

/// Called while there is no move to show: the game is busy, or the child holds an object or has just let go of it. Only
/// a busy game delays the next help.
void HelpingHand::Wait(float seconds) {
  const bool holds = !engine::Touches::All().empty();
  if (!holds) waits += seconds;
  const bool triesOn = tries && (holds || waits < kWayHome);
  if (triesOn) left -= seconds;
  if (!shown || (triesOn && wasCut && seen < kGesture)) return;
  rest = kAfterTouch;
  Hide();
}

void HelpingHand::Help() {
  ++helped;
  left = kAgain;
  tries = false;
  if (!teaches || helped > 1) activity->AskAgain();
  finger->SpeakOn();
}

void HelpingHand::PointAt(const NextMove& move) {
  if (shown && IsAt(*shown, move)) return;
  shown = move;
  if (move.way.empty()) return finger->HideFinger();
  thingPlace = PlaceOf(move).value_or(glm::vec3(0));
  finger->SetHintConfig(ConfigFor(move));
  if (finger->IsShown()) {
    finger->SetOriginPos(move.way.front());  // starts the finger, which is already shown, from the new place
  } else {
    finger->ShowActivityTeachHint();
  }
}

void HelpingHand::Hide() {
  if (std::exchange(shown, {}) && engine::World::IsRunning()) finger->StopTeachHint();
}

}  // namespace Inkleaf
