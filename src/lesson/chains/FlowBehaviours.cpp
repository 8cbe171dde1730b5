#include "lesson/chains/FlowBehaviours.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"

#include <ranges>

namespace ZM::LK::Lesson {

void DelayBehaviour::DoMyInteractLogic() { delay > 0 ? FinishAfter(delay) : DoMyInteractFinish(); }

void EngineEventProxyBehaviour::DoMyInteractLogic() {
  if (Callback.HasHandlers()) {
    Callback();
  } else {
    engine::log::Error(" EngineEventProxyBehaviour has no callback! Check it!");
  }
  DoMyInteractFinish();
}

void ConditionalBehaviour::DoInitialize() {
  if (initialized) return;
  InteractBehaviourTrigger::DoInitialize();
  for (const ConditionalTrigger& trigger : conditionalTriggers | std::views::reverse) {
    if (trigger.behaviour) trigger.behaviour->DoInitialize();
  }
}

void ConditionalBehaviour::DoMyInteractLogic() {
  ++currentTriggerCount;
  ++currentRunningTrigger;  // counts this run itself, so that a part that ends at once doesn't end the run
  for (ConditionalTrigger& trigger : conditionalTriggers) {
    const bool now = trigger.minTrigger <= currentTriggerCount && currentTriggerCount <= trigger.maxTrigger;
    if (!now || !trigger.canPlay || !trigger.behaviour) continue;
    if (trigger.once) trigger.canPlay = false;
    ++currentRunningTrigger;
    Await(trigger.behaviour, engine::Bind(this, [this] {
            --currentRunningTrigger;
            SendFinishEvent();
          }));
  }
  --currentRunningTrigger;
  SendFinishEvent();
}

void ConditionalBehaviour::SendFinishEvent() {
  if (currentRunningTrigger == 0) DoMyInteractFinish();
}

void QueueBehaviour::DoInitialize() {
  if (initialized) return;
  InteractBehaviourTrigger::DoInitialize();
  for (const auto& task : TaskList | std::views::reverse) {
    if (task) task->DoInitialize();
  }
  if (taskQueueType != QueueType::Specific) TaskIndex = 0;
}

void QueueBehaviour::DoMyInteractLogic() {
  const int count = static_cast<int>(TaskList.size());
  switch (taskQueueType) {
    case QueueType::OneTime: return TaskIndex < count ? StartTask(TaskIndex++) : DoMyInteractFinish();
    case QueueType::Specific: return TaskIndex < count ? StartTask(TaskIndex) : DoMyInteractFinish();
    case QueueType::Random: return count > 0 ? StartTask(engine::Random::Int(0, count)) : DoMyInteractFinish();
    case QueueType::Circle: break;
  }
  if (count == 0) return DoMyInteractFinish();
  const int index = TaskIndex;
  TaskIndex = (TaskIndex + 1) % count;
  StartTask(index);
}

void QueueBehaviour::StartTask(int index) {
  Await(TaskList.at(static_cast<std::size_t>(index)), engine::Bind(this, &QueueBehaviour::OnTaskFinished));
}

void QueueBehaviour::OnTaskFinished() {
  if (callFinishEachTaskEnd) DoMyInteractFinish();
}

FinishListener* RandomBehaviour::GetRandomFinishListener() const {
  if (finishListeners.empty()) return nullptr;
  return finishListeners[static_cast<std::size_t>(engine::Random::Int(0, static_cast<int>(finishListeners.size())))]
      .Get();
}

void RandomBehaviour::StartInteract(FinishCallback finishCallback) {
  const engine::Ref<FinishListener> child = GetRandomFinishListener();
  if (child && !finishCallback) return child->StartInteract({});
  Await(child, engine::Bind(this, [this, child, finishCallback] { finishCallback(child ? *child : *this); }));
}

void SendCompEventBehaviour::DoMyInteractLogic() {
  if (auto* practice = targetPractice ? targetPractice.Get() : Object().GetAbove<Core::SendsCompEvents>())
    practice->SendCompEvent(eventName);
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Lesson
