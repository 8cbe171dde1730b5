#pragma once

#include "engine/scene/Component.h"
#include "framework/web/ZMWebRequest.h"

#include <deque>
#include <map>
#include <memory>

namespace ZM::Base {

/// Lets a few web requests run at once, and the others wait in the order in which they came.
class ZMWebRequestManager : public engine::Component {
 public:
  static constexpr std::size_t ConcurrentRequestsCount = 6;
  static ZMWebRequestManager& Instance();

  /// Nothing has moved in an awaited request for too long.
  bool HasStalled() const;
  /// All awaited requests fail now, instead of after their last attempt.
  void GiveUpAwaited();

  // Called only by the requests.
  void StartRequest(std::shared_ptr<ZMWebRequest> request);
  void StopRequest(ZMWebRequest& request);

 private:
  engine::Routine Run(std::shared_ptr<ZMWebRequest> request);
  void TryStartNextPendingRequest();

  std::map<ZMWebRequest*, engine::RoutineHandle> running;
  std::deque<std::shared_ptr<ZMWebRequest>> waiting;
};

}  // namespace ZM::Base
