/*
 * Calls back 10 and 20 seconds after the start, unless StopChecking ends the routine earlier.
 */
#include "framework/connection/ZMBaseConnectionStateChecker.h"

namespace ZM::Base {
namespace {

engine::Routine Check(engine::Callback<CheckType> callback) {
  co_await engine::Seconds(ZMBaseConnectionStateChecker::FirstCheckTime);
  callback(CheckType::FirstTime);
  // Waits just for the rest, 20 - 10 = 10 seconds.
  co_await engine::Seconds(ZMBaseConnectionStateChecker::SecondCheckTime -
                           ZMBaseConnectionStateChecker::FirstCheckTime);
  callback(CheckType::SecondTime);
}

}  // namespace

void ZMBaseConnectionStateChecker::StartChecking(engine::Callback<CheckType> callback) {
  checking.emplace(Check(std::move(callback)));
}

void ZMBaseConnectionStateChecker::StopChecking() {
  // Nothing to stop if the connection ended before any fetching started.
  if (checking) checking->Stop();
}

}  // namespace ZM::Base
