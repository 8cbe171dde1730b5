#include "app/start/LKGameManager.h"
#include "app/start/ZMStarter.h"
#include "devtools/commands/Commands.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptCommands.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionManager.h"
#include "framework/legal/ZMPrivacyPolicy.h"

#include <map>

namespace Inkleaf {
namespace {

using namespace ZM::Base;
using engine::Routine;
using engine::ScriptCommands;
using engine::ScriptLine;

constexpr const char* kJumpingCommands[] = {"scene", "practice", "task"};
std::map<std::string, Routine (*)(ScriptLine)> ownPlays;  // the original functions of the wrapped commands

void Agree(const ScriptLine&) {
  ZMPrivacyPolicyDataHelper::CacheHasAgreedPrivacyPolicyData(true);
  ZMPrivacyPolicyDataHelper::CacheStatusOfPrivacyPolicy(ZMBaseLegalAgreementStatus::Accepted);
}

void UseEdition(const ScriptLine& line) { engine::Application::SetEdition(line.Text(0)); }

Routine Nothing(ScriptLine) { co_return; }

/// Runs a command that opens a scene directly. Launches the framework first if the normal start was skipped, and
/// removes what the start has created.
Routine Jump(ScriptLine line) {
  if (ZMStarter::IsPresent() && !LKGameManager::Instance()) {
    const auto isConnected = [] {
      return ZMBaseConnectionManager::Instance().ConnectionState() != ZMBaseConnectionState::Pending;
    };
    // without a backend, continue after a second, and a popup appears
    co_await engine::Until(isConnected, 1, &engine::Time::Real);
    // in the scene "Main", LKGameManager launches them
    if (line.Text(0) != "Main") ZMBase::Instance().LaunchUtilitiesAndModules();
  }
  // LKGameManager is kept across scene loads, but the next scene may load another catalogue.
  if (const auto manager = LKGameManager::Instance()) manager->Object().Destroy();
  co_await ownPlays.at(line.command)(line);
}

}  // namespace

void AddStartCommands() {
  ScriptCommands::Add(
      {"agreed", "", "must come first: a parent has agreed to the privacy policy before", Nothing, Agree});
  ScriptCommands::Add({"edition", "NAME", "must come first: the run uses this variant: assets/editions/NAME.json",
                       Nothing, UseEdition});
  for (const char* name : kJumpingCommands) {
    engine::ScriptCommand command = *ScriptCommands::Find(name);
    ownPlays.try_emplace(name, std::exchange(command.play, Jump));
    command.prepare = Agree;
    ScriptCommands::Add(command);
  }
}

}  // namespace Inkleaf
