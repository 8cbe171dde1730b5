#include "lesson/runner/practice/HelpingHand.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/practice/TeachHintBehavior.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace ZM::LK::Core;
using engine::Time;

namespace {

// Seconds.
constexpr float kGlance = 0.2f;      // between two looks at the game
constexpr float kLongWait = 3;       // for the game; after it the child's turn begins anew
constexpr float kTap = 0.4f;         // a touch that lasts longer, or goes further, moves something
constexpr float kLongestTouch = 10;  // then it doesn't know where to, or rests its hand on the screen
constexpr float kAfterTouch = 4;     // it sees first what comes of its move
constexpr float kPoliteness = 5;     // for which help waits for somebody who speaks

constexpr float kTapWay = 0.03f;  // of the screen's height
constexpr float kMoved = 0.5f;    // units by which a thing has moved before the finger follows it

bool IsAt(const NextMove& one, const NextMove& other) {
  return one.gesture == other.gesture &&
         std::ranges::equal(one.way, other.way, [](glm::vec3 a, glm::vec3 b) { return glm::distance(a, b) < kMoved; });
}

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
}

void HelpingHand::OnFrame() {
  FollowTouches();
  unseen += Time::Delta();
  if (unseen >= kGlance && activity->AwaitsChild()) Look(std::exchange(unseen, 0.f));
}

void HelpingHand::FollowTouches() {
  const auto touches = engine::Touches::All();
  held = touches.empty() ? 0 : held + Time::Delta();
  way = touches.empty() ? 0 : way + glm::length(touches.front().delta) / static_cast<float>(engine::Screen::Size().y);
  moves = held < kLongestTouch && (held > kTap || way > kTapWay);
  tries = tries || !touches.empty();
  if (!shown || touches.empty() || (!moves && IsTap(shown->gesture))) return;
  Hide();
  rest = kAfterTouch;
}

HelpingHand::Turn HelpingHand::FindTurn() const {
  Turn button;
  const auto ask = [&](const engine::SceneObject& top, const PracticeActivity* owner) -> Turn {
    for (const KnowsNextMove* asker : top.GetAllBelow<KnowsNextMove>()) {
      const auto* part = dynamic_cast<const engine::Component*>(asker);
      const bool isButton = dynamic_cast<const LeadsOn*>(part);
      if (isButton ? button.asker != nullptr : !activity->IsPractising()) continue;
      if (part->Object().GetAbove<PracticeActivity>() != owner) continue;  // that one has its own hand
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

bool HelpingHand::HasComeFurther(const Turn& turn) {
  const bool waited = std::exchange(waits, 0.f) > kLongWait;
  const auto [known, isNew] = done.try_emplace(turn.asker, turn.move->done);
  return std::exchange(known->second, turn.move->done) != turn.move->done || isNew || waited;
}

void HelpingHand::Look(float seconds) {
  const Turn turn = FindTurn();
  if (!turn.move) {
    waits += seconds;
    return Hide();
  }
  const bool isFirst = done.empty();
  if (HasComeFurther(turn) && !isFirst) {
    Hide();
    left = kAgain;
    rest = 0;
    helped = 0;
    tries = teaches = false;
  }

  const bool speaks = ActivitySoundManager::SomebodySpeaks();
  const bool listens = speaks && !tries && !shown;  // to its question
  if (!listens || teaches) left -= seconds;
  rest -= seconds;
  if (left <= 0 && !moves && !listens && (!speaks || left < -kPoliteness)) Help();
  if (helped > (teaches ? 0 : activity->AsksBeforeShowing()) && !moves && rest <= 0) PointAt(*turn.move);
}

void HelpingHand::Help() {
  ++helped;
  left = kAgain;
  tries = false;
  if (!teaches || helped > 1) activity->AskAgain();
}

void HelpingHand::PointAt(const NextMove& move) {
  if (shown && IsAt(*shown, move)) return;
  finger->SetHintConfig(ConfigFor(move));
  if (shown) {
    finger->SetOriginPos(move.way.front());  // it is seen already
  } else {
    finger->ShowActivityTeachHint();
  }
  shown = move;
}

void HelpingHand::Hide() {
  if (std::exchange(shown, {}) && engine::World::IsRunning()) finger->StopTeachHint();
}

}  // namespace Inkleaf
