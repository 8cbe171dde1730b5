#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace ZM::LK::Core {

/// Covers the whole stage, so that it can be changed unseen, and uncovers it again. Each kind of cover has its own
/// animation. The template covers/All has one of each kind that lessons use.
class Transition : public engine::Component {
 public:
  enum class TransitionState { StartTransition, TransitionIn, TransitionOut };

  engine::Ref<engine::SceneObject> coverPictures;  // active only while the transition runs

  engine::Event<> OnTransitionStart, OnTransitionOnScreen, OnTransitionEnd;

  /// Returns the first transition of any kind in the scenes, or null.
  static Transition* Instance();
  /// Returns the next transition in turn: rainbow, yellow brush, green brush. Null if the scenes don't have it.
  static Transition* GetCurrentInstance();
  /// Called at the end of every transition of any kind.
  static void MoveToNextIndex();
  /// Calls one of the three methods below. Without a cover it logs a warning and calls back at once.
  static void Play(Transition* cover, TransitionState state, engine::Callback<> callback, int viewIndex = 0);

  /// True from the start of covering until the cover is gone.
  bool IsTransitionIn() const { return isTransitionIn; }
  void SetIsTransitionIn(bool in) { isTransitionIn = in; }

  /// Calls back when the stage is covered.
  void PlayTransitionIn(engine::Callback<> callback, int viewIndex = 0);
  /// Calls back when the cover is gone.
  void PlayTransitionOut(engine::Callback<> callback);
  /// Covers and uncovers the stage. Calls back between the two, unless the subclass does it differently.
  virtual void StartTransition(engine::Callback<> callback, int viewIndex = 0);
  void Test() { StartTransition({}); }

  /// Scales the pictures so that they fill the camera's view.
  void OnLateFrame() override;

 protected:
  virtual engine::Routine Cover(int viewIndex) = 0;
  virtual engine::Routine Uncover() = 0;
  /// Stops all motion, and moves everything off the screen.
  virtual void Rest() = 0;
  virtual engine::Routine Whole(engine::Callback<> callback, int viewIndex);

  engine::Routine In(engine::Callback<> callback, int viewIndex);
  engine::Routine Out(engine::Callback<> callback);
  void RaiseTransitionStartEvent();
  void RaiseTransitionEndEvent();

 private:
  bool isTransitionIn = false;
};
ENGINE_DESCRIBE_ENUM(Transition::TransitionState, StartTransition, TransitionIn, TransitionOut)
ENGINE_DESCRIBE(Transition, (engine::Component), (coverPictures, Test))

}  // namespace ZM::LK::Core
