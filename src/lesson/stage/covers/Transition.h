#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace ZM::LK::Core {

/// Covers the whole stage, so that it can be changed unseen, and uncovers it again. A kind of cover tells how it
/// comes, goes and rests. The template covers/All has one of each that lessons ask for.
class Transition : public engine::Component {
 public:
  enum class TransitionState { StartTransition, TransitionIn, TransitionOut };

  engine::Ref<engine::SceneObject> coverPictures;  // active only while it is under way

  engine::Event<> OnTransitionStart, OnTransitionOnScreen, OnTransitionEnd;

  /// The first of any kind in the scenes, or none.
  static Transition* Instance();
  /// The one whose turn it is: rainbow, yellow brush, green brush. None where the scenes lack it.
  static Transition* GetCurrentInstance();
  /// Happens at the end of every transition, of whatever kind.
  static void MoveToNextIndex();
  /// One of the three operations below. Without a cover it tells the log and calls back at once.
  static void Play(Transition* cover, TransitionState state, engine::Callback<> callback, int viewIndex = 0);

  /// From the start of covering until the cover has gone.
  bool IsTransitionIn() const { return isTransitionIn; }
  void SetIsTransitionIn(bool in) { isTransitionIn = in; }

  /// Calls back when the stage is covered.
  void PlayTransitionIn(engine::Callback<> callback, int viewIndex = 0);
  /// Calls back when the cover has gone.
  void PlayTransitionOut(engine::Callback<> callback);
  /// Both halves. Calls back between them, unless the kind says otherwise.
  virtual void StartTransition(engine::Callback<> callback, int viewIndex = 0);
  void Test() { StartTransition({}); }

  /// Under a camera the pictures grow with what it sees.
  void OnLateFrame() override;

 protected:
  virtual engine::Routine Cover(int viewIndex) = 0;
  virtual engine::Routine Uncover() = 0;
  /// Ends what still moves, and puts all where it waits out of sight.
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
