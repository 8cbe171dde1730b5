#pragma once

#include "engine/run/Script.h"
#include "engine/scene/Component.h"

namespace engine {

/// Plays a script line by line, as if a child did it.
class ScriptPlayer : public Component {
 public:
  static ScriptPlayer& Instance();

  void Play(Script script);
  /// True if all lines were played or one has failed.
  bool IsOver() const { return !playing.IsRunning(); }
  /// Where and why the script failed; empty if it hasn't.
  const std::string& Failure() const { return failure; }
  /// Makes the script fail at the current line, for errors from outside.
  void Fail(const std::string& why);
  /// Called when the application ends before the script. The script then fails, unless its current or next line is
  /// "ended".
  void ApplicationHasEnded();

 private:
  Routine PlayLines();

  Script script;
  std::size_t at = 0;
  std::string failure;
  RoutineHandle playing;
};

}  // namespace engine
