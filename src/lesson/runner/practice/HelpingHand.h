#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/stage/hints/NextMove.h"

#include <map>

namespace Inkleaf {

class PracticeActivity;
class TeachHintBehavior;

/// Leaves no child alone with an exercise: one that hasn't come further for half a minute is asked again, and a finger
/// shows the next right move until it is done. Each activity has one. The moves come from the games and buttons below
/// the activity that derive from KnowsNextMove.
class HelpingHand : public engine::Component {
 public:
  static constexpr float kFirst = 16, kAgain = 30;  // seconds without a right move

  /// Makes one for an activity.
  static HelpingHand& For(PracticeActivity& activity);
  /// The child's turn begins.
  void Begin();
  /// The finger shows the next move after so many seconds, also where a child would first be asked again. Called again,
  /// it never comes later.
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
  void FollowThing();
  void Look(float seconds);
  void Wait(float seconds);
  void Help();
  void PointAt(const ZM::LK::Core::NextMove& move);
  void Hide();

  engine::Ref<PracticeActivity> activity;
  engine::Ref<TeachHintBehavior> finger;
  std::map<const ZM::LK::Core::KnowsNextMove*, int> done;
  std::optional<ZM::LK::Core::NextMove> shown;
  glm::vec3 thingPlace{0};   // in the world, of the thing that the finger wants tapped
  float unseen = 0;          // since the last look
  float left = 0;            // until the next help
  float waits = 0;           // for which the child has had to wait
  float still = 0, way = 0;  // how long fingers have rested on the screen, and how far they came meanwhile
  float rest = 0;            // until the finger comes back after a touch
  float seen = 0;            // for how long the finger has been there
  float promise = 0;         // for which TeachAfter also holds for a new turn that begins
  int helped = 0;            // since the last right move
  bool moves = false;        // the child is just moving something
  bool tries = false;        // it has touched something since it was helped
  bool wasCut = false;       // a touch hid the last finger too early
  bool teaches = false;
};
ENGINE_DESCRIBE(HelpingHand, (engine::Component), ())

}  // namespace Inkleaf
