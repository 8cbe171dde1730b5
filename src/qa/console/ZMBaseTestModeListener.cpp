/*
 * Offers a fixed table of test mode actions. Actions lists the names, and OnActionRequested runs
 * the function beside the matching name, so a new action needs just a new row in the table.
 */
#include "qa/console/ZMBaseTestModeListener.h"

#include "framework/backend/ZMBaseDataFetcherUrlManager.h"
#include "qa/console/ZMBaseDebuggingUtilities.h"

namespace ZM::Base {
namespace {

constexpr struct {
  const char* action;
  void (*act)();
} kActions[] = {
    {"ShareLogs", ZMBaseDebuggingUtilities::ShareConsoleLogs},
    {"ShareCmsBackendData", ZMBaseDebuggingUtilities::ShareCmsBackendData},
    {"ClearCachedBackendDataRequestUrl", ZMBaseDataFetcherUrlManager::ClearCachedFirstSucceedRequestUrl},
};

}  // namespace

std::vector<std::string> ZMBaseTestModeListener::Actions() const {
  std::vector<std::string> all;
  for (const auto& one : kActions) all.emplace_back(one.action);
  return all;
}

void ZMBaseTestModeListener::OnActionRequested(const std::string& action) {
  // A name that is not in the table does nothing.
  for (const auto& one : kActions) {
    if (one.action == action) one.act();
  }
}

}  // namespace ZM::Base
