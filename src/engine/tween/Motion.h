#pragma once

#include "engine/base/Callback.h"
#include "engine/tween/Ease.h"

#include <functional>
#include <limits>

namespace engine {

class Component;
class SceneObject;

/// What happens when a tween with several rounds has come to the end of one.
enum class Loop {
  Restart,       // it begins again
  BackAndForth,  // it goes back the way it came
  Onward,        // it goes on from there, as far again
};
ENGINE_DESCRIBE_ENUM(Loop, Restart, BackAndForth, Onward)

/// The engine's side of a tween: what it changes, and where in its run it stands. Everybody else holds
/// a Tween.
class Motion : public Owner {
 public:
  /// It ends with its owner. None is for sequences, which end with what they move.
  Motion(Owner* owner, double seconds);

  /// Delay and all rounds; infinite where it is endless.
  double Length() const { return rounds < 0 ? std::numeric_limits<double>::infinity() : delay + duration * rounds; }
  void GoTo(double moment);
  void Rewind();
  void Complete();
  void Kill();
  /// No call comes from it any more, and every Tween that held it is none.
  void End();

  virtual bool IsAlive() const { return owner.IsAlive() && boundTo.IsAlive(); }
  virtual bool Moves(const Owner& target) const { return owner.Is(target) || boundTo.Is(target); }
  /// Ends what it does to a target: all of it, but for a sequence that moves others as well.
  virtual void Release(const Owner& target, bool complete);
  bool IsAsleep() const { return onlyWhileActive && !(owner.IsActive() && boundTo.IsActive()); }

  /// Somebody whose end is also the tween's.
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
  bool nested = false;  // in a sequence, which leads it
  bool begun = false, done = false, ended = false;
  Bond owner, boundTo;
  std::function<float(float)> shape;  // in place of the ease
  Callback<> onStart, onUpdate, onDone, onKill;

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
