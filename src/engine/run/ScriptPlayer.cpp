/*
 * Plays the lines of a script one after another in a routine and keeps the first failure, with the
 * line where it happened. The position is a member, so that Fail can name the current line when
 * something outside the routine goes wrong.
 */
#include "engine/run/ScriptPlayer.h"

#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"

namespace engine {

ScriptPlayer& ScriptPlayer::Instance() { return World::Get().Persistent<ScriptPlayer>("ScriptPlayer"); }

void ScriptPlayer::Play(Script next) {
  // The old routine reads the script member, so it has to stop before that is replaced.
  playing.Stop();
  script = std::move(next);
  failure.clear();
  playing = Start(PlayLines());
}

void ScriptPlayer::Fail(const std::string& why) {
  playing.Stop();
  // The first failure stays, since later ones may only follow from it.
  if (!failure.empty()) return;
  // Once all lines are played there is no current one, and the message names just the script.
  failure = at < script.Lines().size() ? script.Place(script.Lines()[at]) + why : script.Name() + ": " + why;
}

void ScriptPlayer::ApplicationHasEnded() {
  // With five lines, the last being "ended", the end is accepted from the fourth line on (index
  // 3), but not at the third, where a line would be left out.
  if (at + 2 < script.Lines().size() || script.Lines().back().command != "ended") Fail("the application has ended");
}

Routine ScriptPlayer::PlayLines() {
  co_await NextFrame();  // the scene wakes up first
  for (at = 0; at < script.Lines().size(); ++at) {
    const ScriptLine& line = script.Lines()[at];
    std::string broken;
    try {
      // Find can't return null here, as Parse has checked each command.
      co_await ScriptCommands::Find(line.command)->play(line);
    } catch (const std::exception& error) {
      broken = error.what();
    }
    if (!broken.empty()) {
      failure = script.Place(line) + broken;
      co_return;
    }
  }
}

}  // namespace engine
