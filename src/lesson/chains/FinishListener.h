#pragma once

#include "engine/base/Callback.h"
#include "lesson/chains/TimelineBehaviour.h"

#include <string_view>
#include <vector>

namespace engine {
class Tween;
}

namespace ZM::LK::Core {

/// One node of an interaction chain: when its own interaction is over it starts its children, waits for
/// those that are to be waited for, and then reports that it is finished.
class FinishListener : public TimelineBehaviour {
 public:
  enum class PlayType { WaitForFinish, Once };
  using FinishCallback = engine::Callback<FinishListener&>;

  std::vector<engine::Ref<FinishListener>> finishListeners;

  virtual PlayType MyPlayType() const { return PlayType::Once; }
  virtual void StartInteract(FinishCallback finishCallback) = 0;
  /// Files the children, once until the next ResetListener.
  virtual void DoInitialize();
  virtual void ResetListener();
  virtual void SendAllInteractFinishCallback() {}

  /// Its own interaction is over: the children start.
  void DoMyInteractFinish();
  /// The child takes part from the next initialisation on.
  void AddFinishListener(FinishListener& listener) { finishListeners.emplace_back(&listener); }
  bool Waiting() const { return waitingListenerCount > 0; }

  /// For authors, who wire it to events.
  void Begin();
  /// Starts it and calls back at its end, also where it was running already or is destroyed midway.
  void StartAndTell(engine::Callback<> ended) { Await(this, std::move(ended)); }

  /// Who overrides it calls this one too: the chain goes on without a node that is destroyed midway.
  void OnDestroyed() override;

 protected:
  /// Starts another node and calls back at its end, also where it was running already, is started
  /// anew by somebody else, is missing or gets destroyed.
  void Await(const engine::Ref<FinishListener>& node, engine::Callback<> ended);
  /// Tells the nodes that await this one, and the one who started it.
  void Report(const FinishCallback& starter);

  /// What a reference field points to. Throws with the field's name where it is empty.
  template <class T>
  static T& Required(const engine::Ref<T>& reference, std::string_view field) {
    if (!reference) ThrowMissing(field);
    return *reference;
  }

  bool initialized = false;
  unsigned finishes = 0;  // how often its own interaction was over

 private:
  [[noreturn]] static void ThrowMissing(std::string_view field);
  void TellWaiters() { Report({}); }
  void OnChildFinished();

  std::vector<engine::Ref<FinishListener>> waitForFinishListeners;
  std::vector<engine::Ref<FinishListener>> onceListeners;
  int waitingListenerCount = 0;

  struct Waiter {
    engine::Ref<FinishListener> node;
    engine::Callback<> ended;
  };
  std::vector<Waiter> waiters;
};
ENGINE_DESCRIBE_ENUM(FinishListener::PlayType, WaitForFinish, Once)
ENGINE_DESCRIBE(FinishListener, (TimelineBehaviour), (finishListeners, Begin, DoMyInteractFinish))

/// A step that does some work in a chain. The work stands in DoMyInteractLogic and ends with DoMyInteractFinish or
/// a FinishAfter. Where it throws, the error is logged and the step counts as done: a chain always finishes.
///
///     void RingBehaviour::DoMyInteractLogic() {
///       FinishAfter(Tween::PunchRotation(Required(bell, "bell"), {0, 0, 20}, 0.5));
///     }
class InteractBehaviourTrigger : public FinishListener {
 public:
  PlayType playType = PlayType::WaitForFinish;

  PlayType MyPlayType() const override { return playType; }
  /// Initialises it where nobody has. Ignored while a run that is waited for hasn't reported yet.
  void StartInteract(FinishCallback finishCallback) override;
  void SendAllInteractFinishCallback() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

  virtual void DoMyInteractLogic() { DoMyInteractFinish(); }
  /// While a child taps quickly: how far it has come.
  virtual void DoRapidTapBehaviour(float) {}

 protected:
  void FinishAfter(double seconds);
  /// When the tween is over, be it done or killed. Replaces the tween or routine of an earlier run.
  void FinishAfter(const engine::Tween& tween);
  /// Runs a routine, also while the object is hidden, and finishes when it ends or throws. Replaces likewise.
  void FinishAfter(engine::Routine routine);
  /// Gives up that tween or routine: the children don't start, but whoever waits for this step goes on.
  void StopWork();

 private:
  engine::Routine Work(engine::Routine routine);

  FinishCallback OnFinish;
  engine::RoutineHandle work;
};
ENGINE_DESCRIBE(InteractBehaviourTrigger, (FinishListener), (playType))

/// What a tap sets off is a step like any other.
using TapInteractListener = InteractBehaviourTrigger;

}  // namespace ZM::LK::Core
