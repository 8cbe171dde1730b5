#pragma once

#include "engine/base/Callback.h"
#include "lesson/stage/chains/TimelineBehaviour.h"

#include <vector>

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

  /// Its own interaction is over. Steps call it at the end of their work.
  void DoMyInteractFinish();
  /// The child takes part from the next initialisation on.
  void AddFinishListener(FinishListener& listener) { finishListeners.emplace_back(&listener); }
  bool Waiting() const { return waitingListenerCount > 0; }

  // For authors, who wire them to events.
  void Begin() { StartInteract({}); }

 protected:
  bool initialized = false;

 private:
  void OnChildFinished(FinishListener&);

  std::vector<engine::Ref<FinishListener>> waitForFinishListeners;
  std::vector<engine::Ref<FinishListener>> onceListeners;
  int waitingListenerCount = 0;
};
ENGINE_DESCRIBE_ENUM(FinishListener::PlayType, WaitForFinish, Once)
ENGINE_DESCRIBE(FinishListener, (TimelineBehaviour), (finishListeners, Begin, DoMyInteractFinish))

/// A step that does some work in a chain. Who derives from it overrides DoMyInteractLogic and calls
/// DoMyInteractFinish when the work is done, be it at once or much later.
class InteractBehaviourTrigger : public FinishListener {
 public:
  PlayType playType = PlayType::WaitForFinish;

  PlayType MyPlayType() const override { return playType; }
  /// Ignored while a run that is waited for hasn't reported yet.
  void StartInteract(FinishCallback finishCallback) override;
  void SendAllInteractFinishCallback() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;
  virtual void DoMyInteractLogic() { DoMyInteractFinish(); }

 protected:
  /// The work takes so many seconds; then the children start.
  void FinishAfter(double seconds);

 private:
  FinishCallback OnFinish;
};
ENGINE_DESCRIBE(InteractBehaviourTrigger, (FinishListener), (playType))

/// The base of what a tap sets off. The work stands in DoTapBehaviour.
class TapInteractListener : public InteractBehaviourTrigger {
 public:
  void DoMyInteractLogic() override { DoTapBehaviour(); }
  virtual void DoTapBehaviour() = 0;
  /// While a child taps quickly: how far it has come.
  virtual void DoRapidTapBehaviour(float) {}
};
ENGINE_DESCRIBE(TapInteractListener, (InteractBehaviourTrigger), ())

}  // namespace ZM::LK::Core
