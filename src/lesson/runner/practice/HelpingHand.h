#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/runner/practice/MovePointer.h"
#include "lesson/runner/practice/TouchWatch.h"

#include <map>

namespace Inkleaf {

class PracticeActivity;

/// Helps a child who doesn't get on with an exercise. After some time without a right move it asks the question again,
/// and lets a finger show the next right move until the child makes it. Each activity has one. The games and buttons
/// below the activity that derive from KnowsNextMove provide the moves.
class HelpingHand : public engine::Component {
 public:
  /// Seconds without a right move until the first help, and until each later one.
  static constexpr float kFirst = 16, kAgain = 30;

  /// Creates the helping hand of an activity.
  static HelpingHand& For(PracticeActivity& activity);
  /// Call it when the child's turn begins.
  void Begin();
  /// Lets the finger show the next move after this many seconds, even in activities that otherwise ask again first. A
  /// second call can only shorten the wait.
  void TeachAfter(float seconds);
  /// Asks the question again after a pause in which nobody speaks, unless the child has made a right move by then.
  void AskAfterMistake() { now.asks = true, now.quiet = 0; }

  void OnFrame() override;
  void OnDisabled() override { pointer.Hide(); }

 private:
  struct Turn {
    const ZM::LK::Core::KnowsNextMove* asker = nullptr;
    std::optional<ZM::LK::Core::NextMove> move;
  };

  /// What has happened in the child's turn. Each turn begins with a new one.
  struct State {
    float left = kAgain;   // seconds until the next help
    float waits = 0;       // seconds for which there has been no move to show
    float rest = 0;        // seconds until the finger may come back after a touch
    float promise = 0;     // seconds for which a call of TeachAfter outlasts the start of a new turn
    float quiet = 0;       // seconds since the last mistake or spoken line
    float unasked = 60;    // seconds since the question was repeated
    int helped = 0;        // number of times that the child was helped
    bool tries = false;    // the child has touched the screen since the last help
    bool wasCut = false;   // a touch hid the finger before it had shown its gesture once
    bool asks = false;     // the child has made a mistake and hasn't heard the question since
    bool teaches = false;  // the finger comes without a question before it, because of TeachAfter
  };

  void FollowTouches();
  /// Returns the game that waits for the child, or else the button, with its move.
  Turn FindTurn() const;
  /// Returns the first game or button below an object that has a move. Those with another owner belong to a nested
  /// activity, which has its own helping hand.
  static Turn FindBelow(const engine::SceneObject& top, const PracticeActivity* owner, bool buttons);
  void Look(float seconds);
  void Wait(float seconds);
  void NoticeProgress(const Turn& turn);
  void BeginTurn(State next);
  void Help();
  void AskAgain();

  engine::Ref<PracticeActivity> activity;
  TouchWatch hands;
  MovePointer pointer;
  std::map<const ZM::LK::Core::KnowsNextMove*, int> done;  // the most right moves that there have been
  State now;
  float unseen = 0;  // seconds of the child's turn since the last call of Look
};
ENGINE_DESCRIBE(HelpingHand, (engine::Component), ())

}  // namespace Inkleaf
