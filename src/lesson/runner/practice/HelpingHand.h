#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/stage/hints/NextMove.h"

#include <map>
#include <span>

namespace engine {
struct Touch;
}

namespace Inkleaf {

class PracticeActivity;
class TeachHintBehavior;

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

  void OnFrame() override;
  void OnDisabled() override { Hide(); }

 private:
  struct Turn {
    const ZM::LK::Core::KnowsNextMove* asker = nullptr;
    std::optional<ZM::LK::Core::NextMove> move;
  };

  Turn FindTurn() const;
  void FollowTouches();
  bool IsFollowed(std::span<const engine::Touch> touches) const;
  void FollowThing();
  void Look(float seconds);
  void Wait(float seconds);
  void Help();
  void PointAt(const ZM::LK::Core::NextMove& move);
  void Hide();

  engine::Ref<PracticeActivity> activity;
  engine::Ref<TeachHintBehavior> finger;
  std::map<const ZM::LK::Core::KnowsNextMove*, int> done;  // the most right moves that there have been in this turn
  std::optional<ZM::LK::Core::NextMove> shown;
  glm::vec3 thingPlace{0};   // world position of the object that the finger shows to be tapped
  float unseen = 0;          // seconds since the last call of Look
  float left = 0;            // seconds until the next help
  float waits = 0;           // seconds for which there has been no move to show
  float still = 0, way = 0;  // seconds for which the fingers have hardly moved, and how far they have moved meanwhile
  float rest = 0;            // seconds until the finger may come back after a touch
  float seen = 0;            // seconds for which the finger has been shown
  float promise = 0;         // seconds for which a call of TeachAfter outlasts the start of a new turn
  int helped = 0;            // number of times since the last right move
  bool moves = false;        // the child is moving something now
  bool tries = false;        // the child has touched the screen since the last help
  bool wasCut = false;       // a touch hid the finger before it had shown its gesture once
  bool teaches = false;
};
ENGINE_DESCRIBE(HelpingHand, (engine::Component), ())

}  // namespace Inkleaf
