#pragma once

#include "engine/fields/WiredEvent.h"
#include "lesson/chains/CompEvent.h"
#include "lesson/chains/FinishListener.h"

#include <vector>

namespace ZM::LK::Lesson {

using Core::FinishListener;
using Core::InteractBehaviourTrigger;

/// Waits.
class DelayBehaviour : public Core::InteractBehaviourTrigger {
 public:
  double delay = 0;
  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(DelayBehaviour, (Core::InteractBehaviourTrigger), (delay))

/// Calls the operations connected in the template.
class EngineEventProxyBehaviour : public Core::InteractBehaviourTrigger {
 public:
  engine::WiredEvent<> Callback;
  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(EngineEventProxyBehaviour, (Core::InteractBehaviourTrigger), (Callback))

/// A part of a ConditionalBehaviour, which runs in certain runs.
struct ConditionalTrigger {
  engine::Ref<InteractBehaviourTrigger> behaviour;
  int minTrigger = 1, maxTrigger = 1;
  bool once = false;
  bool canPlay = true;
};
ENGINE_DESCRIBE(ConditionalTrigger, (), (behaviour, minTrigger, maxTrigger, once, canPlay))

/// Does something different each time: the n-th run starts the parts whose range contains n.
class ConditionalBehaviour : public InteractBehaviourTrigger {
 public:
  std::vector<ConditionalTrigger> conditionalTriggers;

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  /// Finishes when no part is running.
  void SendFinishEvent();

 private:
  int currentTriggerCount = 0;
  int currentRunningTrigger = 0;
};
ENGINE_DESCRIBE(ConditionalBehaviour, (InteractBehaviourTrigger), (conditionalTriggers))

/// Starts one of its tasks in each run.
class QueueBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class QueueType { OneTime, Circle, Random, Specific };

  std::vector<engine::Ref<FinishListener>> TaskList;
  QueueType taskQueueType = QueueType::OneTime;
  bool callFinishEachTaskEnd = true;
  int TaskIndex = 0;

  void DoInitialize() override;
  void DoMyInteractLogic() override;

 private:
  void StartTask(int index);
  void OnTaskFinished();
};
ENGINE_DESCRIBE_ENUM(QueueBehaviour::QueueType, OneTime, Circle, Random, Specific)
ENGINE_DESCRIBE(QueueBehaviour, (Core::InteractBehaviourTrigger),
                (TaskList, taskQueueType, callFinishEachTaskEnd, TaskIndex))

/// Starts one of its child nodes at random.
class RandomBehaviour : public FinishListener {
 public:
  FinishListener* GetRandomFinishListener() const;
  void StartInteract(FinishCallback finishCallback) override;
};
ENGINE_DESCRIBE(RandomBehaviour, (FinishListener), ())

/// Sends an event to the parts of an activity.
class SendCompEventBehaviour : public InteractBehaviourTrigger {
 public:
  engine::Ref<Core::SendsCompEvents> targetPractice;  // default: the activity that contains it
  Core::CompEvent eventName = Core::CompEvent::PracticeStart;

  void SetData(Core::SendsCompEvents* practice, Core::CompEvent event) { targetPractice = practice, eventName = event; }
  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(SendCompEventBehaviour, (InteractBehaviourTrigger), (targetPractice, eventName))

}  // namespace ZM::LK::Lesson
