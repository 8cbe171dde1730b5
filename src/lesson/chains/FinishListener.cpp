#include "lesson/chains/FinishListener.h"

#include "common/timing/Later.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Core {
namespace {

void TellOfMissingChild(const FinishListener& parent) {
  engine::log::Error("FinishListener: there is a null reference on {}", parent.Object().Name());
}

engine::Routine UntilOver(engine::Tween tween) { co_await tween; }

}  // namespace

void FinishListener::DoInitialize() {
  if (initialized) return;
  initialized = true;
  for (const engine::Ref<FinishListener>& child : finishListeners) {
    if (!child) {
      TellOfMissingChild(*this);
      continue;
    }
    try {
      child->DoInitialize();
    } catch (...) {
      engine::ReportError(child.Get());
    }
    (child->MyPlayType() == PlayType::Once ? onceListeners : waitForFinishListeners).push_back(child);
  }
}

void FinishListener::ResetListener() {
  initialized = false;
  waitForFinishListeners.clear();
  onceListeners.clear();
  waitingListenerCount = 0;
  for (const engine::Ref<FinishListener>& child : finishListeners) {
    if (!child) {
      TellOfMissingChild(*this);
      continue;
    }
    std::erase_if(child->waiters, [this](const Waiter& waiter) { return waiter.node == this; });
    child->ResetListener();
  }
}

void FinishListener::Begin() {
  if (!initialized) DoInitialize();
  StartInteract({});
}

void FinishListener::DoMyInteractFinish() {
  ++finishes;
  // Child nodes may finish at once, and a callback may start or reset this very node: walk through copies.
  const bool childrenReport = !Waiting() && !waitForFinishListeners.empty();
  if (childrenReport) {
    waitingListenerCount = static_cast<int>(waitForFinishListeners.size());
    for (const auto& child : std::vector(waitForFinishListeners))
      Await(child, engine::Bind(this, &FinishListener::OnChildFinished));
  }
  for (const auto& child : std::vector(onceListeners)) {
    try {
      if (child) child->StartInteract({});
    } catch (...) {
      engine::ReportError(child.Get());
    }
  }
  if (!childrenReport && !Waiting()) SendAllInteractFinishCallback();
}

void FinishListener::OnChildFinished() {
  if (--waitingListenerCount <= 0) SendAllInteractFinishCallback();
}

void FinishListener::Await(const engine::Ref<FinishListener>& node, engine::Callback<> ended) {
  if (!node || node->IsDestroyed()) return ended();
  node->waiters.push_back({this, std::move(ended)});
  try {
    node->StartInteract(engine::Bind(node.Get(), &FinishListener::TellWaiters));
  } catch (...) {
    engine::ReportError(node.Get());
    if (node) node->TellWaiters();
  }
}

void FinishListener::Report(const FinishCallback& starter) {
  // Cleared first, because a callback may start this node again.
  const std::vector<Waiter> told = std::exchange(waiters, {});
  starter(*this);
  for (const Waiter& waiter : told) {
    if (waiter.node == this || (waiter.node && !waiter.node->IsDestroyed())) waiter.ended();
  }
}

void FinishListener::OnDestroyed() {
  if (engine::World::IsRunning()) TellWaiters();
}

void FinishListener::ThrowMissing(std::string_view field) {
  throw engine::MissingReference(fmt::format("its field \"{}\" is not set, or what it named is gone", field));
}

void InteractBehaviourTrigger::StartInteract(FinishCallback finishCallback) {
  if (playType == PlayType::WaitForFinish && OnFinish) return;
  OnFinish = std::move(finishCallback);
  const unsigned before = finishes;
  try {
    if (!initialized) DoInitialize();
    DoMyInteractLogic();
  } catch (...) {
    engine::ReportError(this);
    if (finishes == before) DoMyInteractFinish();
  }
}

void InteractBehaviourTrigger::SendAllInteractFinishCallback() { Report(std::exchange(OnFinish, {})); }

void InteractBehaviourTrigger::OnStart(const std::string&, const std::string&) { StartInteract({}); }

void InteractBehaviourTrigger::FinishAfter(double seconds) {
  CallAfter(seconds, engine::Bind(this, &InteractBehaviourTrigger::DoMyInteractFinish));
}

void InteractBehaviourTrigger::FinishAfter(const engine::Tween& tween) { FinishAfter(UntilOver(tween)); }

void InteractBehaviourTrigger::FinishAfter(engine::Routine routine) {
  work.Stop();
  // A routine that ends at once may already have started this step again when Start returns.
  if (const auto started = Inkleaf::DelayInvoker::Instance().Start(Work(std::move(routine)))) work = started;
}

void InteractBehaviourTrigger::StopWork() {
  if (!work) return;
  std::exchange(work, {}).Stop();
  if (!Waiting()) SendAllInteractFinishCallback();
}

engine::Routine InteractBehaviourTrigger::Work(engine::Routine routine) {
  try {
    co_await std::move(routine);
  } catch (...) {
    engine::ReportError(this);
  }
  work = {};
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Core
