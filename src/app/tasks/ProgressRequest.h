#pragma once

#include "app/tasks/ProgressNotice.h"

#include <optional>

namespace Inkleaf {

/// Asks for something of the child's until it comes: after the first failure by itself, then only when a parent wants
/// to. A page owns it, and says with Ended what has come of its download. While the page is hidden it goes on in
/// silence.
class ProgressRequest {
 public:
  ProgressRequest(engine::Component& page, std::string accessPoint, engine::Callback<> download);

  void Begin();
  void Ended(bool success);

 private:
  bool IsShown() const { return page.Object().IsActiveInScene(); }
  void Again(std::optional<LKPopupType> notice = {});

  engine::Component& page;
  std::string accessPoint;
  engine::Callback<> download;
  int failedTimes = 0;  // in a row
  engine::DelayedCall retry;
};

}  // namespace Inkleaf
