#include "framework/web/ZMWebRequestManager.h"

#include "engine/scene/World.h"

#include <algorithm>

namespace ZM::Base {

using engine::NextFrame;
using engine::Routine;

ZMWebRequestManager& ZMWebRequestManager::Instance() {
  return engine::World::Get().Persistent<ZMWebRequestManager>("ZMWebRequestManager");
}

void ZMWebRequestManager::StartRequest(std::shared_ptr<ZMWebRequest> request) {
  waiting.push_back(std::move(request));
  TryStartNextPendingRequest();
}

void ZMWebRequestManager::TryStartNextPendingRequest() {
  if (waiting.empty() || running.size() >= ConcurrentRequestsCount) return;
  const std::shared_ptr<ZMWebRequest> next = std::move(waiting.front());
  waiting.pop_front();
  running[next.get()] = Start(Run(next));
}

void ZMWebRequestManager::StopRequest(ZMWebRequest& request) {
  if (const auto found = running.find(&request); found != running.end()) {
    found->second.Stop();
    running.erase(found);
    TryStartNextPendingRequest();
  } else {
    std::erase_if(waiting, [&](const auto& one) { return one.get() == &request; });
  }
}

bool ZMWebRequestManager::HasStalled() const {
  return std::ranges::any_of(running, [](const auto& one) { return one.first->HasStalled(); });
}

void ZMWebRequestManager::GiveUpAwaited() {
  for (const auto& [request, handle] : running) {
    if (request->IsAwaited()) request->GiveUp();
  }
}

Routine ZMWebRequestManager::Run(std::shared_ptr<ZMWebRequest> request) {
  do {
    request->Send();
    while (request->IsUnderWay()) co_await NextFrame();
  } while (request->TryRestart());
  if (!running.erase(request.get())) co_return;  // a handler of OnRequestWillRestart has stopped it
  TryStartNextPendingRequest();
  request->RaiseDone();
}

}  // namespace ZM::Base
