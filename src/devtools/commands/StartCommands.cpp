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
std::map<std::string, Routine (*)(ScriptLine)> ownPlays;  // of those commands

void Agree(const ScriptLine&) {
  ZMPrivacyPolicyDataHelper::CacheHasAgreedPrivacyPolicyData(true);
  ZMPrivacyPolicyDataHelper::CacheStatusOfPrivacyPolicy(ZMBaseLegalAgreementStatus::Accepted);
}

void UseEdition(const ScriptLine& line) { engine::Application::SetEdition(line.Text(0)); }

Routine Nothing(ScriptLine) { co_return; }

/// Who jumps past the start finds the framework running, and nothing of the start lying over the scene.
Routine Jump(ScriptLine line) {
  if (ZMStarter::IsPresent() && !LKGameManager::Instance()) {
    const auto isConnected = [] {
      return ZMBaseConnectionManager::Instance().ConnectionState() != ZMBaseConnectionState::Pending;
    };
    co_await engine::Until(isConnected, 1, &engine::Time::Real);  // a run without a backend gets its popup instead
    if (line.Text(0) != "Main") ZMBase::Instance().LaunchUtilitiesAndModules();  // there the game manager does
  }
  // It outlives its scene, and the next one may bring another catalogue.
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
