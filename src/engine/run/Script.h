#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A script is wrong, or a command failed. The text says what was expected and what was found.
class ScriptError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// One line of a script: a command and its arguments.
struct ScriptLine {
  int number = 0;
  std::string text;  // as it was written
  std::string command;
  std::vector<std::string> arguments;

  bool Has(std::size_t index) const { return index < arguments.size(); }
  const std::string& Text(std::size_t index) const { return arguments.at(index); }
  /// Throws where the argument is no number.
  double Number(std::size_t index) const;
  double Number(std::size_t index, double otherwise) const { return Has(index) ? Number(index) : otherwise; }
};

/// A child's actions as text, one command per line:
///
///     tap "Garden/Gate"      # texts with spaces need quotes
///     see Snail 10
class Script {
 public:
  /// Throws ScriptError for all lines that could never be played.
  static Script Parse(std::string_view text, std::string name);

  const std::string& Name() const { return name; }
  const std::vector<ScriptLine>& Lines() const { return lines; }
  /// "tests/runs/engine/garden.run:3: see Snail 10: ", the beginning of every message about a line.
  std::string Place(const ScriptLine& line) const;

 private:
  std::string name;
  std::vector<ScriptLine> lines;
};

}  // namespace engine
