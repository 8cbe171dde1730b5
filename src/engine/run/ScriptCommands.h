#pragma once

#include "engine/routine/Routine.h"
#include "engine/run/Script.h"

#include <string>
#include <string_view>

namespace engine {

/// A command that scripts may use.
///
///     ScriptCommands::Add({"pause", "[SECONDS]", "the application goes to the background and comes back", Pause});
struct ScriptCommand {
  std::string name;
  std::string arguments;  // "OBJECT [SECONDS]"; with other forms: "OBJECT or X Y"
  std::string help;
  /// Ends when the command is done. Throws ScriptError if it fails, or if the run isn't in the expected state.
  Routine (*play)(ScriptLine line);
  /// Called before the first scene if the script contains the command, to set up the simulated device.
  void (*prepare)(const ScriptLine& line) = nullptr;
};

/// The commands of scripts. Each part of the engine adds its own where it registers its classes.
struct ScriptCommands {
  static void Add(ScriptCommand command);  // in place of one with the same name
  static const ScriptCommand* Find(std::string_view name);
  /// Throws ScriptError where the command is unknown or its arguments are too few or too many.
  static void Check(const ScriptLine& line);
  /// A line for each command.
  static std::string Help();
};

}  // namespace engine
