#pragma once

#include "engine/run/Script.h"
#include "engine/scene/Component.h"

namespace engine {

/// Plays a script line by line, as if a child did it.
class ScriptPlayer : public Component {
 public:
  static ScriptPlayer& Instance();

  void Play(Script script);
  /// All lines were played, or one of them broke.
  bool IsOver() const { return !playing.IsRunning(); }
  /// Where and why it broke. Empty while the run holds.
  const std::string& Failure() const { return failure; }
  /// For what goes wrong from outside: it broke at the line that is being played.
  void Fail(const std::string& why);
  /// Before the script has. That breaks the run, unless the line that is being played, or the next, is "ended".
  void ApplicationHasEnded();

 private:
  Routine PlayLines();

  Script script;
  std::size_t at = 0;
  std::string failure;
  RoutineHandle playing;
};

}  // namespace engine
