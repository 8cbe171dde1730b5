/*
 * Reads the text of a script into lines of a command and its arguments. Parse cuts the text at
 * line breaks, ReadLine splits each line with NextPart, and ScriptCommands::Check compares the
 * result with the known commands, which therefore must be registered before. Faults are gathered
 * over the whole text and thrown together, so one attempt shows them all.
 */
#include "engine/run/Script.h"

#include "engine/run/ScriptCommands.h"

#include <fmt/format.h>

#include <charconv>
#include <optional>

namespace engine {
namespace {

/// Returns the next part of a line; no value at its end or at a comment.
std::optional<std::string> NextPart(std::string_view line, std::size_t& at) {
  at = std::min(line.find_first_not_of(" \t\r", at), line.size());
  // A # begins a comment only where a part could begin: "a#b" is one word.
  if (at == line.size() || line[at] == '#') return std::nullopt;
  std::string part;
  if (line[at] != '"') {
    const std::size_t end = std::min(line.find_first_of(" \t\r", at), line.size());
    part = line.substr(at, end - at);
    at = end;
    return part;
  }
  for (++at; at < line.size() && line[at] != '"'; ++at) {
    if (line[at] == '\\' && at + 1 < line.size()) {
      ++at;
      // \n gives a line break; any other character after a backslash stands for itself, which
      // allows quotes and backslashes within quotes.
      part += line[at] == 'n' ? '\n' : line[at];
    } else {
      part += line[at];
    }
  }
  if (at == line.size()) throw ScriptError("a quote is not closed");
  // Steps over the closing quote. An empty pair of quotes yields an empty part, which differs from
  // no value and so still counts as an argument.
  ++at;
  return part;
}

ScriptLine ReadLine(std::string_view text, int number) {
  ScriptLine line;
  line.number = number;
  // Cuts spaces at the end but keeps a comment, since messages quote this text. For a blank line
  // the search finds nothing, and adding 1 wraps around to 0, an empty text.
  line.text = text.substr(0, text.find_last_not_of(" \t\r") + 1);
  std::size_t at = 0;
  while (auto part = NextPart(text, at)) {
    if (line.command.empty()) {
      line.command = std::move(*part);
    } else {
      line.arguments.push_back(std::move(*part));
    }
  }
  return line;
}

}  // namespace

double ScriptLine::Number(std::size_t index) const {
  const std::string& written = Text(index);
  double number = 0;
  const auto [end, error] = std::from_chars(written.data(), written.data() + written.size(), number);
  // The number has to fill the whole argument: "10s" is refused, though its beginning could be
  // read.
  if (error != std::errc() || end != written.data() + written.size()) {
    throw ScriptError(fmt::format("expected a number, got \"{}\"", written));
  }
  return number;
}

Script Script::Parse(std::string_view text, std::string name) {
  Script script;
  script.name = std::move(name);
  std::string faults;
  for (int number = 1; !text.empty(); ++number) {
    const std::string_view written = text.substr(0, text.find('\n'));
    // The last line may lack a line break, so no more is removed than is left.
    text.remove_prefix(std::min(written.size() + 1, text.size()));
    try {
      ScriptLine line = ReadLine(written, number);
      // Blank lines and comments are dropped but still counted, so the numbers match those in the
      // file.
      if (line.command.empty()) continue;
      ScriptCommands::Check(line);
      script.lines.push_back(std::move(line));
    } catch (const ScriptError& error) {
      faults += fmt::format("{}{}:{}: {}", faults.empty() ? "" : "\n", script.name, number, error.what());
    }
  }
  if (!faults.empty()) throw ScriptError(faults);
  return script;
}

std::string Script::Place(const ScriptLine& line) const {
  return fmt::format("{}:{}: {}: ", name, line.number, line.text);
}

}  // namespace engine
