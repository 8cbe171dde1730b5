#pragma once

#include "engine/base/Callback.h"
#include "engine/tween/Ease.h"

#include <functional>
#include <limits>

namespace engine {

class Component;
class SceneObject;

/// What a tween with several rounds does at the end of each round.
enum class Loop {
  Restart,       // it begins again
  BackAndForth,  // it goes back the way it came
  Onward,        // it continues from there, by the same distance again
};
ENGINE_DESCRIBE_ENUM(Loop, Restart, BackAndForth, Onward)

/// The engine's side of a tween: what it changes, and how far it has run. Other code uses Tween.
class Motion : public Owner {
 public:
  /// It ends when its owner is destroyed. Null is for sequences, which end when the objects that they move are
  /// destroyed.
  Motion(Owner* owner, double seconds);

  /// The duration of the delay and all rounds; infinite for an endless tween.
  double Length() const { return rounds < 0 ? std::numeric_limits<double>::infinity() : delay + duration * rounds; }
  void GoTo(double moment);
  void Rewind();
  void Complete();
  void Kill();
  /// It makes no more calls, and every Tween that refers to it becomes null.
  void End();

  virtual bool IsAlive() const { return owner.IsAlive() && boundTo.IsAlive(); }
  virtual bool Moves(const Owner& target) const { return owner.Is(target) || boundTo.Is(target); }
  /// Ends its effect on a target. A sequence continues with the other objects that it moves.
  virtual void Release(const Owner& target, bool complete);
  bool IsAsleep() const { return onlyWhileActive && !(owner.IsActive() && boundTo.IsActive()); }

  /// An owner; the tween ends when it is destroyed.
  struct Bond {
    LifeHold life;
    const SceneObject* object = nullptr;
    const Component* component = nullptr;

    Bond() = default;
    explicit Bond(Owner* to);
    bool IsAlive() const;
    bool IsActive() const;
    bool Is(const Owner& target) const;
  };

  double at = 0;    // seconds since its beginning, delay included
  double seen = 0;  // the clock at its last step
  double duration = 0;
  double delay = 0;
  int rounds = 1;  // less than 0: endless
  int round = 0;
  Loop loop = Loop::Restart;
  Ease ease = Ease::OutQuad;
  bool unscaled = false, onlyWhileActive = false, kept = false, paused = false;
  bool nested = false;  // part of a sequence, which drives it
  bool begun = false, done = false, ended = false;
  Bond owner, boundTo;
  Callback<> onUpdate, onDone, onKill;

 protected:
  /// Takes the values to start from, when the delay is over.
  virtual void Begin() {}
  /// 0 is the start and 1 the end; some eases go beyond both, and onward loops far beyond.
  virtual void Show(double part) = 0;
  virtual void ShowStart() { Show(0); }

 private:
  void Place();
};

}  // namespace engine
