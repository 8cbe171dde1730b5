/*
 * Defines the built-in commands of scripts and the table in which commands are found by name. Each
 * command is a routine that ends when its line is done and throws if it fails; most act by adding
 * window events or by asking the Screen or the World. Check needs only the table, so wrong names
 * and argument counts show up before anything is played. What an argument means is examined when
 * its line is played.
 */
#include "engine/run/ScriptCommands.h"

#include "engine/run/PageChange.h"
#include "engine/run/Screen.h"
#include "engine/scene/Sleep.h"
#include "engine/scene/World.h"
#include "engine/window/WindowEvents.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <sstream>

namespace engine {
namespace {

// Counts real time, not game time. Like the other commands it takes its line by value, so the
// routine has its own copy while it is suspended.
Routine Wait(ScriptLine line) { co_await RealSeconds(line.Number(0)); }

Routine Key(ScriptLine line) {
  WindowEvents& events = WindowEvents::Instance();
  events.Add({.kind = WindowEvent::Kind::KeyDown, .key = line.Text(0)});
  // Leaves a frame between press and release, in which the key is down. The second wait lets the
  // release be handled before the next line plays.
  co_await NextFrame();
  events.Add({.kind = WindowEvent::Kind::KeyUp, .key = line.Text(0)});
  co_await NextFrame();
}

Routine Pause(ScriptLine line) {
  WindowEvents& events = WindowEvents::Instance();
  events.Add({.kind = WindowEvent::Kind::Paused});
  co_await NextFrame();
  // Not awaited, unlike the wait in Unfocus: the routine doesn't give control back to the loop
  // between the sleep and the event that resumes the application.
  Sleep(line.Number(0, 0));
  events.Add({.kind = WindowEvent::Kind::Resumed});
  co_await NextFrame();
}

Routine Size(ScriptLine line) {
  // Fractions are cut off. The request may be carried out later, hence the wait for a frame.
  Screen::Resize({static_cast<int>(line.Number(0)), static_cast<int>(line.Number(1))});
  co_await NextFrame();
}

Routine Turn(ScriptLine line) {
  const bool upright = line.Text(0) == "upright";
  // Found only when the line is played, because Check counts arguments without reading them.
  if (!upright && line.Text(0) != "wide") throw ScriptError("expected upright or wide");
  // Screen::Turn acts later, so the loop below waits until the orientation fits. If it fits
  // already, the line ends without waiting a frame.
  Screen::Turn(upright);
  while (Screen::IsPortrait() != upright) co_await NextFrame();
}

Routine GoToScene(ScriptLine line) {
  // The application may be changing to another scene, which would replace this one.
  co_await While([] { return !PageChange::Running().empty(); });
  // Load reports an unknown name by returning false, which becomes a failure of this line.
  if (!World::Get().scenes.Load(line.Text(0))) throw ScriptError("there is no such scene");
  co_await NextFrame();
}

/// RunErrors reads these lines when the run is over.
Routine Expect(ScriptLine) { co_return; }

Routine Unfocus(ScriptLine line) {
  WindowEvents::Instance().Add({.kind = WindowEvent::Kind::FocusLost});
  // Frames go on during this wait, so the application runs without the focus.
  co_await RealSeconds(line.Number(0, 0));
  WindowEvents::Instance().Add({.kind = WindowEvent::Kind::FocusGained});
  co_await NextFrame();
}

Routine Ended(ScriptLine) {
  // The line is meant to be cut off by the end of the application. If it gets past these two
  // seconds of real time, that end didn't come.
  co_await RealSeconds(2);
  throw ScriptError("the application still runs");
}

Routine Quit(ScriptLine) {
  // Only a request: the main loop sees it before its next frame, so the current frame is still
  // completed.
  World::Get().RequestQuit();
  co_return;
}

// Returned as a changeable list, because Add extends it or replaces entries. It is built with the
// built-in commands at the first call, so these are there before any that are added.
std::vector<ScriptCommand>& Commands() {
  static std::vector<ScriptCommand> commands = {
      {"key", "NAME", "presses and releases a key: Escape, Return, A", Key},
      {"wait", "SECONDS", "waits", Wait},
      {"pause", "[SECONDS]", "suspends the application for SECONDS", Pause},
      {"unfocus", "[SECONDS]", "another window has the focus for SECONDS", Unfocus},
      {"size", "WIDTH HEIGHT", "changes the size of the screen", Size},
      {"turn", "upright|wide", "turns the screen", Turn},
      {"scene", "NAME", "opens this scene instead of the others", GoToScene},
      {"expect", "TEXT", "the run must log an error with this text; any other error fails it", Expect},
      {"ended", "", "as the last line: waits until the application ends by itself", Ended},
      {"quit", "", "ends the application", Quit},
  };
  return commands;
}

/// Whether a command with the arguments "OBJECT [SECONDS]" accepts this number of them. "NAME…" may be repeated.
bool Allows(const std::string& form, std::size_t count) {
  std::istringstream parts(form);
  std::size_t least = 0, most = 0;
  // Parts in brackets are optional and raise only the upper limit: "OBJECT [SECONDS]" gives 1 and
  // 2. For "NAME…" the upper limit is ignored, so 1 or more fit. An empty form allows no
  // arguments.
  for (std::string part; parts >> part; ++most) least += part[0] != '[';
  return count >= least && (count <= most || form.ends_with("…"));
}

bool AnyFormAllows(std::string_view forms, std::size_t count) {
  constexpr std::string_view kOr = " or ";
  for (;;) {
    const auto end = forms.find(kOr);
    // Tries one form after the other: for "OBJECT or X Y", one argument fits the first and two fit
    // the second, while three fit neither. For the last form the search finds no separator, and
    // substr takes all that is left.
    if (Allows(std::string(forms.substr(0, end)), count)) return true;
    if (end == std::string_view::npos) return false;
    forms.remove_prefix(end + kOr.size());
  }
}

}  // namespace

void ScriptCommands::Add(ScriptCommand command) {
  const auto known = std::ranges::find(Commands(), command.name, &ScriptCommand::name);
  if (known == Commands().end()) {
    Commands().push_back(std::move(command));
  } else {
    *known = std::move(command);
  }
}

// The pointer leads into the list, so a later Add may make it invalid. Use it before commands are
// added.
const ScriptCommand* ScriptCommands::Find(std::string_view name) {
  const auto found = std::ranges::find(Commands(), name, &ScriptCommand::name);
  return found == Commands().end() ? nullptr : &*found;
}

void ScriptCommands::Check(const ScriptLine& line) {
  const ScriptCommand* command = Find(line.command);
  if (!command) {
    std::vector<std::string> names;
    // The message lists the known commands, so that a misspelt name can be put right without the
    // help.
    for (const ScriptCommand& one : Commands()) names.push_back(one.name);
    throw ScriptError(
        fmt::format("there is no command \"{}\"; the commands are {}", line.command, fmt::join(names, ", ")));
  }
  if (!AnyFormAllows(command->arguments, line.arguments.size())) {
    throw ScriptError(fmt::format("expected {} {}, got {}", command->name, command->arguments, line.text));
  }
}

std::string ScriptCommands::Help() {
  std::string help;
  for (const ScriptCommand& command : Commands())
    help += fmt::format("  {:<36} {}\n", command.name + " " + command.arguments, command.help);
  return help;
}

}  // namespace engine
