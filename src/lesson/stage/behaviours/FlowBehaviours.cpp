#include "lesson/stage/behaviours/FlowBehaviours.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"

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
  InteractBehaviourTrigger::DoInitialize();
  for (const ConditionalTrigger& trigger : conditionalTriggers) {
    if (trigger.behaviour) trigger.behaviour->DoInitialize();
  }
}

void ConditionalBehaviour::DoMyInteractLogic() {
  ++currentTriggerCount;
  ++currentRunningTrigger;  // this run itself, so that a part that ends at once doesn't end it
  for (ConditionalTrigger& trigger : conditionalTriggers) {
    const bool now = trigger.minTrigger <= currentTriggerCount && currentTriggerCount <= trigger.maxTrigger;
    if (!now || !trigger.canPlay || !trigger.behaviour) continue;
    if (trigger.once) trigger.canPlay = false;
    ++currentRunningTrigger;
    trigger.behaviour->StartInteract(engine::Bind(this, [this](FinishListener&) {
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
  InteractBehaviourTrigger::DoInitialize();
  for (const auto& task : TaskList) {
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
  if (count == 0) return;
  const int index = TaskIndex;
  TaskIndex = (TaskIndex + 1) % count;
  StartTask(index);
}

void QueueBehaviour::StartTask(int index) {
  const engine::Ref<FinishListener> task = TaskList.at(static_cast<std::size_t>(index));
  if (!task) return OnTaskFinished(*this);
  task->StartInteract(engine::Bind(this, &QueueBehaviour::OnTaskFinished));
}

void QueueBehaviour::OnTaskFinished(FinishListener&) {
  if (callFinishEachTaskEnd) DoMyInteractFinish();
}

FinishListener* RandomBehaviour::GetRandomFinishListener() const {
  if (finishListeners.empty()) return nullptr;
  return finishListeners[static_cast<std::size_t>(engine::Random::Int(0, static_cast<int>(finishListeners.size())))]
      .Get();
}

void RandomBehaviour::StartInteract(FinishCallback finishCallback) {
  if (FinishListener* child = GetRandomFinishListener()) {
    child->StartInteract(std::move(finishCallback));
  } else {
    finishCallback(*this);  // nobody shall wait for nothing
  }
}

void SendCompEventBehaviour::DoMyInteractLogic() {
  if (targetPractice) targetPractice->SendCompEvent(eventName);
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Lesson
