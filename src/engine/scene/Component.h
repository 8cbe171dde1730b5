#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

class SceneObject;
class Transform;

/// Base class of all behaviour of scene objects. Authors set its described fields in templates. The engine calls the
/// On… methods that a class overrides; it catches and logs their exceptions and continues.
class Component : public Owner {
 public:
  ~Component() override;

  SceneObject& Object() const { return *object; }
  Transform& GetTransform() const;
  const ClassInfo& Class() const { return *info; }
  std::string Label() const override;

  /// Whether this component itself is enabled. A disabled one gets no frames and no touches, but can still be called.
  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool on);
  /// Enabled, on an object that is active together with all its parents.
  bool IsRunning() const { return running && !destroyed; }

  /// Removes this component from its object; the rules are those of SceneObject::Destroy.
  void Destroy();
  bool IsDestroyed() const { return destroyed; }

  /// Starts a routine on this component and runs it up to its first wait. It is stopped when this component's object
  /// is deactivated or destroyed.
  RoutineHandle Start(Routine routine);
  void StopRoutines();

  /// Calls back after so many seconds of game time, or in the next frame for 0 and less. The call also comes while
  /// the object is inactive, but not after the component is destroyed.
  DelayedCall CallAfter(double seconds, Callback<> call);
  void CancelCalls();

  // Called by the engine, in this order.
  virtual void OnCreated() {}    // during the call that creates an active object, or at its first activation
  virtual void OnEnabled() {}    // each time it starts running
  virtual void OnStarted() {}    // once, before its first fixed step or frame
  virtual void OnFixedStep() {}  // every 0.02 s
  virtual void OnFrame() {}
  virtual void OnLateFrame() {}    // after all OnFrame calls, routines and tweens
  virtual void OnRectChanged() {}  // its rectangle on a canvas has a new size
  virtual void OnPause(bool) {}    // of the application: true when it is suspended, false when it resumes
  virtual void OnFocus(bool) {}
  virtual void OnQuit() {}
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}

 private:
  friend class SceneObject;
  friend class World;
  friend class Routine;
  friend class RoutineScheduler;

  // All changes of its state go through these three functions.
  void Wake();  // creates it the first time, and enables it if it should run now
  void Rest();  // disables it if it was running
  void End();   // disables and destroys it; every Ref to it becomes null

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
