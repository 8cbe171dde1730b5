/*
 * Plays the companion's side: Request leaves a wish and simulates a pause, GetStateByTag hands the
 * wish over, and ForwardActions keeps what comes back. The static methods and the object share
 * this state through the world's Desk.
 */
#include "framework/testmode/NativeTestModeCompanion.h"

#include "engine/scene/World.h"
#include "framework/testmode/ZMBaseTestModeDataManager.h"

namespace ZM::Base {
namespace {

struct Desk {
  std::string wish, forwarded;
};
Desk& TheDesk() { return engine::World::Get().Part<Desk>(); }

}  // namespace

NativeTestModeCompanion::NativeTestModeCompanion() {
  Offer("getStateByTag", &NativeTestModeCompanion::GetStateByTag);
  Offer("forwardActionsToTestModeApp", &NativeTestModeCompanion::ForwardActions);
}

void NativeTestModeCompanion::EnableTestMode() { ZMBaseTestModeDataManager::EnableForNextStart(); }

void NativeTestModeCompanion::Request(const std::string& action) {
  // Must be set before the pause ends, since ZMBaseTestMode fetches at that moment. "ShareLogs"
  // becomes "TestMode/ShareLogs".
  TheDesk().wish = "TestMode/" + action;
  engine::World::Get().RaisePause(true);
  engine::World::Get().RaisePause(false);
}

const std::string& NativeTestModeCompanion::ForwardedActions() { return TheDesk().forwarded; }

std::string NativeTestModeCompanion::GetStateByTag(const std::string& tag) {
  // Reading empties the wish, so one request is answered once. Other tags leave it in place.
  return tag == "ZMTestModeAction" ? std::exchange(TheDesk().wish, {}) : std::string();
}

bool NativeTestModeCompanion::ForwardActions(const std::string& actions) {
  TheDesk().forwarded = actions;
  return true;
}

}  // namespace ZM::Base
