#pragma once

#include "engine/base/Callback.h"
#include "lesson/chains/TimelineBehaviour.h"

#include <string_view>
#include <vector>

namespace engine {
class Tween;
}

namespace ZM::LK::Core {

/// A node of a chain. When its own work is finished it starts its child nodes, waits for those that must be waited for,
/// and then reports that it is finished itself.
class FinishListener : public TimelineBehaviour {
 public:
  enum class PlayType { WaitForFinish, Once };
  using FinishCallback = engine::Callback<FinishListener&>;

  std::vector<engine::Ref<FinishListener>> finishListeners;

  virtual PlayType MyPlayType() const { return PlayType::Once; }
  virtual void StartInteract(FinishCallback finishCallback) = 0;
  /// Collects the child nodes, once until the next ResetListener.
  virtual void DoInitialize();
  virtual void ResetListener();
  virtual void SendAllInteractFinishCallback() {}

  /// Call it when the node's own work is finished. Starts the child nodes.
  void DoMyInteractFinish();
  /// Adds a child node, which is started from the next initialisation on.
  void AddFinishListener(FinishListener& listener) { finishListeners.emplace_back(&listener); }
  bool Waiting() const { return waitingListenerCount > 0; }

  /// For templates, which connect it to events.
  void Begin();
  /// Starts it and calls back at its end, also if it was already running or is destroyed.
  void StartAndTell(engine::Callback<> ended) { Await(this, std::move(ended)); }

  /// Overrides must call this one too, so that the chain continues when the node is destroyed.
  void OnDestroyed() override;

 protected:
  /// Starts another node and calls back at its end, also if it was already running, is restarted by other code, is
  /// missing or is destroyed.
  void Await(const engine::Ref<FinishListener>& node, engine::Callback<> ended);
  /// Notifies the nodes that wait for this one, and the code that started it.
  void Report(const FinishCallback& starter);

  /// Returns the target of a reference field. If it is empty, throws an error with the field's name.
  template <class T>
  static T& Required(const engine::Ref<T>& reference, std::string_view field) {
    if (!reference) ThrowMissing(field);
    return *reference;
  }

  bool initialized = false;
  unsigned finishes = 0;  // how often its own work has finished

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

/// A step that does something in a chain. DoMyInteractLogic does the work and ends with DoMyInteractFinish or a
/// FinishAfter. Exceptions are logged and the step counts as finished, so a chain always finishes.
///
///     void RingBehaviour::DoMyInteractLogic() {
///       FinishAfter(Tween::PunchRotation(Required(bell, "bell"), {0, 0, 20}, 0.5));
///     }
class InteractBehaviourTrigger : public FinishListener {
 public:
  PlayType playType = PlayType::WaitForFinish;

  PlayType MyPlayType() const override { return playType; }
  /// Initialises it if necessary. Ignored while a previous run that others wait for hasn't finished.
  void StartInteract(FinishCallback finishCallback) override;
  void SendAllInteractFinishCallback() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

  virtual void DoMyInteractLogic() { DoMyInteractFinish(); }
  /// The progress while a child taps quickly.
  virtual void DoRapidTapBehaviour(float) {}

 protected:
  void FinishAfter(double seconds);
  /// Finishes when the tween has ended, complete or killed. Replaces the tween or routine of an earlier run.
  void FinishAfter(const engine::Tween& tween);
  /// Runs a routine, also while the object is hidden, and finishes when it ends or throws. Replaces an earlier one
  /// too.
  void FinishAfter(engine::Routine routine);
  /// Stops that tween or routine: the child nodes aren't started, but nodes that wait for this step continue.
  void StopWork();

 private:
  engine::Routine Work(engine::Routine routine);

  FinishCallback OnFinish;
  engine::RoutineHandle work;
};
ENGINE_DESCRIBE(InteractBehaviourTrigger, (FinishListener), (playType))

/// The reaction to a tap, as a step.
using TapInteractListener = InteractBehaviourTrigger;

}  // namespace ZM::LK::Core
