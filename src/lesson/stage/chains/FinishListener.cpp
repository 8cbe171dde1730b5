/*
 * Runs a tree of interaction steps. DoInitialize sorts each node's children into those it waits
 * for and those it merely starts. StartInteract stores the callback and does the step's work;
 * DoMyInteractFinish then starts the children, and the last awaited child to report triggers the
 * node's own callback, which passes the end up the tree. Without initialisation the sorted lists
 * are empty, and a step reports without starting its children.
 */
#include "lesson/stage/chains/FinishListener.h"

#include "common/log/LKLogger.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {
namespace {

void TellOfMissingChild(const FinishListener& parent) {
  Inkleaf::LKLogger::LogError("FinishListener: there is a null reference on " + parent.Object().Name());
}

}  // namespace

void FinishListener::DoInitialize() {
  if (initialized) return;
  // Set before the children are visited, so that a chain leading back to this node doesn't recurse
  // forever.
  initialized = true;
  for (const engine::Ref<FinishListener>& child : finishListeners) {
    if (!child) {
      TellOfMissingChild(*this);
      continue;
    }
    child->DoInitialize();
    (child->MyPlayType() == PlayType::Once ? onceListeners : waitForFinishListeners).push_back(child);
  }
}

void FinishListener::ResetListener() {
  initialized = false;
  waitForFinishListeners.clear();
  onceListeners.clear();
  waitingListenerCount = 0;
  for (const engine::Ref<FinishListener>& child : finishListeners) {
    if (child) {
      child->ResetListener();
    } else {
      TellOfMissingChild(*this);
    }
  }
}

void FinishListener::DoMyInteractFinish() {
  // Children may finish at once, and a callback may start or reset this very node: walk through copies.
  const bool childrenReport = waitingListenerCount < 1 && !waitForFinishListeners.empty();
  if (childrenReport) {
    const auto waited = waitForFinishListeners;
    // The full count stands before the first child starts. With two children that finish at once
    // it goes 2, 1, 0; counting up while starting them would report after the first.
    waitingListenerCount = static_cast<int>(waited.size());
    for (const engine::Ref<FinishListener>& child : waited) {
      if (child) {
        child->StartInteract(engine::Bind(this, &FinishListener::OnChildFinished));
      } else {
        OnChildFinished(*this);  // destroyed meanwhile: nobody waits for it
      }
    }
  }
  for (const engine::Ref<FinishListener>& child : std::vector(onceListeners)) {
    if (child) child->StartInteract({});
  }
  // When children were waited for, OnChildFinished reports, and may have done so already, leaving
  // the count at 0; without the first test the end would be sent twice.
  if (!childrenReport && waitingListenerCount < 1) SendAllInteractFinishCallback();
}

void FinishListener::OnChildFinished(FinishListener&) {
  if (--waitingListenerCount <= 0) SendAllInteractFinishCallback();
}

void InteractBehaviourTrigger::StartInteract(FinishCallback finishCallback) {
  // A stored callback marks a run that is still waited for. A run started with an empty callback
  // leaves no such mark and can be started again.
  if (playType == PlayType::WaitForFinish && OnFinish) return;
  OnFinish = std::move(finishCallback);
  DoMyInteractLogic();
}

void InteractBehaviourTrigger::SendAllInteractFinishCallback() {
  // Forgotten first, so that the callback may start this step again with one of its own.
  if (const FinishCallback finished = std::exchange(OnFinish, {})) finished(*this);
}

void InteractBehaviourTrigger::OnStart(const std::string&, const std::string&) {
  DoInitialize();
  StartInteract({});
}

void InteractBehaviourTrigger::FinishAfter(double seconds) {
  CallAfter(seconds, engine::Bind(this, &InteractBehaviourTrigger::DoMyInteractFinish));
}

}  // namespace ZM::LK::Core
