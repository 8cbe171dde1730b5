#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

class SceneObject;
class Transform;

/// What gives an object its behaviour. Authors set its described fields in templates; the engine
/// calls the On… methods that a class overrides, catches what they throw, logs it and goes on.
class Component : public Owner {
 public:
  ~Component() override;

  SceneObject& Object() const { return *object; }
  Transform& GetTransform() const;
  const ClassInfo& Class() const { return *info; }
  std::string Label() const override;

  /// Its own switch: a component that is off gets no frames and no touches, yet may be called.
  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool on);
  /// Switched on, on an object that is active with all its parents.
  bool IsRunning() const { return running && !destroyed; }

  /// Takes this component off its object; the rules are those of SceneObject::Destroy.
  void Destroy();
  bool IsDestroyed() const { return destroyed; }

  /// Runs a routine on this component up to its first wait. It ends when it is done or stopped, and
  /// when this component's object is deactivated or destroyed.
  RoutineHandle Start(Routine routine);
  void StopRoutines();

  /// Calls back after so many seconds of game time, or in the next frame for 0 and less. Goes on
  /// while the object is inactive and ends with the component.
  DelayedCall CallAfter(double seconds, Callback<> call);
  void CancelCalls();

  // The engine's calls, in the order in which they come.
  virtual void OnCreated() {}    // within the call that makes an active object, or at its first activation
  virtual void OnEnabled() {}    // each time it begins to run
  virtual void OnStarted() {}    // once, before its first fixed step or frame
  virtual void OnFixedStep() {}  // each 0.02 s
  virtual void OnFrame() {}
  virtual void OnLateFrame() {}    // after all frames, routines and tweens
  virtual void OnRectChanged() {}  // the size of its rectangle on the interface
  virtual void OnPause(bool) {}    // of the application: true when it goes, false when it comes back
  virtual void OnFocus(bool) {}
  virtual void OnQuit() {}
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}

 private:
  friend class SceneObject;
  friend class World;
  friend class Routine;
  friend class RoutineScheduler;

  // Every change of its life goes through these three.
  void Wake();  // created the first time, and enabled if it is to run now
  void Rest();  // disabled if it ran
  void End();   // disabled, destroyed, and every Ref to it reads as none

  SceneObject* object = nullptr;
  const ClassInfo* info = nullptr;
  detail::RoutineLinks* hosted = nullptr;    // routines that run on this component
  detail::RoutineLinks* authored = nullptr;  // routines that are methods of it
  bool enabled = true;
  bool running = false;  // between OnEnabled and OnDisabled
  bool created = false;
  bool started = false;
  bool destroyed = false;
};

}  // namespace engine
