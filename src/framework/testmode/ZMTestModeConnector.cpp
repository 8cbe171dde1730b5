/*
 * Fetches a requested action from a native class and acts on it. Each call of
 * FetchExternalTestModeEvent handles one action: it raises an event, sends back the list of known
 * actions, or asks the listeners that offer it. "Enable" and "ShareActionData" are matched first,
 * so a listener can't receive them.
 */
#include "framework/testmode/ZMTestModeConnector.h"

#include "engine/fields/Classes.h"
#include "engine/native/NativeClasses.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace ZM::Base {
namespace {

using engine::NativeObject;

constexpr auto kReceiver = "com.zumoko.nativetestmodereceiver.NativeTestModeReceiver";
constexpr auto kForwarder = "com.zumoko.nativetestmodereceiver.NativeTestModeActionForwarder";

std::string TakeAction() {
  if (!engine::NativeClasses::Static(kReceiver)) return {};
  auto action = NativeObject::Class(kReceiver).Call<std::string>("getStateByTag", "ZMTestModeAction");
  constexpr std::string_view kPrefix = "TestMode/";
  // Searches from the start after each removal, so a prefix joined together by one is found too:
  // "TestTestMode/Mode/X" becomes "TestMode/X" and then "X".
  for (auto at = action.find(kPrefix); at != std::string::npos; at = action.find(kPrefix)) {
    action.erase(at, kPrefix.size());
  }
  return action;
}

}  // namespace

ZMTestModeConnector& ZMTestModeConnector::Instance() { return engine::World::Get().Part<ZMTestModeConnector>(); }

ZMTestModeConnector::ZMTestModeConnector() : listeners(engine::Classes::MakeAll<IZMTestModeActionListener>()) {}

void ZMTestModeConnector::FetchExternalTestModeEvent() {
  const std::string action = TakeAction();
  if (action == "Enable") {
    OnExternalTestModeTriggered(action);
  } else if (action == "ShareActionData") {
    std::string all;
    for (const auto& listener : listeners) {
      // Each name ends with a semicolon, the last one too: "A" and "B" give "A;B;".
      for (const std::string& one : listener->Actions()) all += one + ";";
    }
    NativeObject::Class(kForwarder).Call<bool>("forwardActionsToTestModeApp", all);
  } else if (!action.empty()) {
    for (const auto& listener : listeners) {
      // Kept in a local so that both iterators below belong to the same container.
      const auto actions = listener->Actions();
      if (std::ranges::find(actions, action) != actions.end()) listener->OnActionRequested(action);
    }
  }
}

}  // namespace ZM::Base
