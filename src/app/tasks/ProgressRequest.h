#pragma once

#include "app/tasks/ProgressNotice.h"

#include <optional>

namespace Inkleaf {

/// Repeats a page's download of the child's progress until it succeeds. The first retry is automatic, for further ones
/// a popup asks the parent. The page calls Ended after each download. While the page is hidden, all retries are
/// automatic.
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
