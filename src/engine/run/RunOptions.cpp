/*
 * Turns the command line into RunOptions and prints the help, both from one table. Read looks up
 * each argument there, takes the next argument too if the entry names a value, and lets the
 * entry's function store it. Wrong input throws UsageError. Rules that concern several options are
 * checked after the last argument, so their order doesn't matter.
 */
#include "engine/run/RunOptions.h"

#include "engine/fields/Enum.h"
#include "engine/run/ScriptWords.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <functional>

namespace engine {
namespace {

glm::ivec2 ReadSize(const std::string& text) {
  glm::ivec2 size{0};
  char rest = 0;
  // The third field catches what follows the height: "1280x720" converts two values and passes,
  // "1280x720p" converts three and "1280x" one, so both are refused. Five characters at most per
  // number keep it within an int; "123456x720" fails because a digit stands where the x should be.
  if (std::sscanf(text.c_str(), "%5dx%5d%c", &size.x, &size.y, &rest) != 2 || size.x < 1 || size.y < 1) {
    throw UsageError("--size expects a width and a height such as 1280x720, got " + text);
  }
  return size;
}

RunPlatform ReadPlatform(const std::string& text) {
  // Letter case doesn't matter: "android" is accepted as well as "Android".
  if (const auto platform = EnumFromName<RunPlatform>(text, Letters::AnyCase)) return *platform;
  throw UsageError("--platform expects Android, IOS, Editor or Other, got " + text);
}

struct Option {
  std::string_view name;
  std::string_view value;  // what follows it; empty for a switch
  std::string_view help;
  std::function<void(RunOptions&, const std::string&)> read;
};

// Built at the first call and shared by Read and Usage, so a new entry is understood and appears
// in the help at once. An entry with an empty value is a switch, and its function ignores the text
// it is given.
const std::vector<Option>& Options() {
  static const std::vector<Option> options = {
      {"--headless", "", "no screen, and the clock goes as fast as the machine can; needs a script", [](RunOptions& run, const std::string&) { run.headless = true; }},
      {"--script", "FILE", "plays a child's moves from a file", [](RunOptions& run, const std::string& value) { run.script = value; }},
      {"--shots", "FOLDER", "where the script's pictures go", [](RunOptions& run, const std::string& value) { run.shots = value; }},
      {"--sound", "FILE", "writes what is heard to a WAV file", [](RunOptions& run, const std::string& value) { run.sound = value; }},
      {"--size", "WxH", "size of the window in pixels (1280x720)", [](RunOptions& run, const std::string& value) { run.size = ReadSize(value); }},
      {"--scene", "NAME", "begins in this scene instead of the first one", [](RunOptions& run, const std::string& value) { run.scene = value; }},
      {"--platform", "NAME", "which platform it believes to run on: Android, IOS, Editor or Other", [](RunOptions& run, const std::string& value) { run.platform = ReadPlatform(value); }},
      {"--backend", "ADDRESS", "where the backend answers", [](RunOptions& run, const std::string& value) { run.backend = value; }},
      {"--data", "FOLDER", "where it keeps preferences, caches and progress", [](RunOptions& run, const std::string& value) { run.data = value; }},
      {"--log", "", "tells all that it does, not only what goes wrong", [](RunOptions& run, const std::string&) { run.log = true; }},
      {"--help", "", "this text", [](RunOptions& run, const std::string&) { run.help = true; }},
  };
  return options;
}

}  // namespace

RunOptions RunOptions::Read(const std::vector<std::string>& arguments) {
  RunOptions run;
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const auto option = std::ranges::find(Options(), arguments[i], &Option::name);
    if (option == Options().end()) throw UsageError("there is no option " + arguments[i]);
    if (option->value.empty()) {
      // An option given twice is read twice, and for those with a value the later one replaces the
      // earlier.
      option->read(run, {});
    } else if (++i < arguments.size() && !arguments[i].starts_with("--")) {
      option->read(run, arguments[i]);
    } else {
      throw UsageError(fmt::format("{} expects {} after it", option->name, option->value));
    }
  }
  // With --help the run needs no script, so the help isn't withheld for lack of one.
  if (run.headless && run.script.empty() && !run.help) {
    throw UsageError("--headless expects a --script too: nobody else could do anything");
  }
  return run;
}

std::string RunOptions::Usage() {
  std::string usage = "./run [options]\n";
  for (const Option& option : Options()) {
    // Name and value are joined first and padded together, so that the help texts line up in one
    // column.
    usage += fmt::format("  {:<22} {}\n", fmt::format("{} {}", option.name, option.value), option.help);
  }
  return usage + "\nThe words of a script:\n" + ScriptWords::Help();
}

}  // namespace engine
