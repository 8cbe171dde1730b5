/*
 * Builds the testers' console on top of ZMZumoDebugConsole and fills it with one button for each
 * command. Load creates or finds the console, sets it up and calls AddCommands, which makes all
 * IZMConsoleCommands modules. Unload destroys the console.
 */
#include "qa/console/DeveloperConsole.h"

#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"

namespace ZM::Base {

using ZMCommon::ZMZumoDebug;
using ZMCommon::ZMZumoDebugConsole;

void DeveloperConsole::Load() {
  ZMZumoDebug::EnableDebugging();
  console = ZMZumoDebugConsole::Instance();
  console->autoShowOnLogMask = {false, false, false};
  console->SetDock(ZMZumoDebugConsole::Dock::Top);
  console->HideDebug();
  console->showButton->Object().NeedChild("Label").Need<engine::Text>().SetText("Open Console");
  // Added after HideDebug, so hiding the window during setup is not reported.
  console->OnVisibilityChanged.Add(this, [this](bool isVisible) { OnVisibilityChanged(isVisible); });
  AddCommands();
}

void DeveloperConsole::Unload() {
  if (!console) return;
  console->HideDebug();
  // The member is null before Destroy runs, so IsLoaded is already false by then.
  std::exchange(console, nullptr)->Object().Destroy();
}

void DeveloperConsole::AddCommands() {
  commands = engine::Classes::MakeAll<IZMConsoleCommands>();
  auto& button = *console->commands->Find("Content/Command");
  for (const auto& module : commands) {
    for (const IZMConsoleCommands::Command& command : module->Commands()) {
      engine::SceneObject& made = engine::Duplicate(button);
      made.SetName(command.name);
      made.SetActive(true);
      made.NeedChild("Label").Need<engine::Text>().SetText(command.description);
      // The handler copies run, because the vector from Commands() ends with the loop.
      made.Need<engine::Button>().onClick.Add(module.get(), [run = command.run] { run(); });
    }
  }
}

}  // namespace ZM::Base
