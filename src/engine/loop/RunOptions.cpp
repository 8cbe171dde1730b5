#include "engine/loop/RunOptions.h"

#include "engine/fields/Enum.h"
#include "engine/run/ScriptCommands.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <variant>

namespace engine {
namespace {

void ReadSize(RunOptions& run, const std::string& text) {
  char rest = 0;
  if (std::sscanf(text.c_str(), "%5dx%5d%c", &run.size.x, &run.size.y, &rest) != 2 || run.size.x < 1 ||
      run.size.y < 1) {
    throw UsageError("--size expects a width and a height such as 1280x720, got " + text);
  }
}

void ReadPlatform(RunOptions& run, const std::string& text) {
  const auto platform = EnumFromName<RunPlatform>(text, Letters::AnyCase);
  if (!platform) throw UsageError("--platform expects Android, IOS, Editor or Other, got " + text);
  run.platform = *platform;
}

void ShowExamples(RunOptions& run, const std::string&) {
  run.scene = "allexamples";
  run.ownFolder = "examples";
}

/// Test mode is remembered, and no child shall meet it.
void UseTestMode(RunOptions& run, const std::string&) {
  run.testMode = true;
  run.ownFolder = "testers";
}

struct Option {
  std::string_view name;
  std::string_view value;  // what follows it; empty for a switch
  std::string_view help;
  std::variant<bool RunOptions::*, std::string RunOptions::*, std::filesystem::path RunOptions::*,
               void (*)(RunOptions&, const std::string&)>
      field;

  void Read(RunOptions& run, const std::string& given) const {
    if (const auto* on = std::get_if<0>(&field)) run.** on = true;
    if (const auto* text = std::get_if<1>(&field)) run.** text = given;
    if (const auto* path = std::get_if<2>(&field)) run.** path = given;
    if (const auto* read = std::get_if<3>(&field)) (*read)(run, given);
  }
};

using Run = RunOptions;
const Option kOptions[] = {
    {"--headless", "", "no screen, and the clock goes as fast as the machine can; needs a script", &Run::headless},
    {"--script", "FILE", "plays a child's moves from a file", &Run::script},
    {"--shots", "FOLDER", "where the script's pictures go", &Run::shots},
    {"--sound", "FILE", "writes what is heard to a WAV file", &Run::sound},
    {"--size", "WxH", "size of the window in pixels (1280x720)", ReadSize},
    {"--scene", "NAME", "begins in this scene instead of the first one", &Run::scene},
    {"--examples", "", "opens a list of scenes to try things in", ShowExamples},
    {"--link", "ADDRESS", "follows a link to a place that a module knows, in the application that runs already if any",
     &Run::link},
    {"--platform", "NAME", "what it believes to run on: Android, IOS, Editor or Other", ReadPlatform},
    {"--locale", "NAME", "language and country of the device, such as zh-CN", &Run::locale},
    {"--backend", "ADDRESS", "where the backend answers", &Run::backend},
    {"--edition", "NAME", "a variant to try out: assets/editions/NAME.json", &Run::edition},
    {"--data", "FOLDER", "where it keeps preferences, caches and progress", &Run::data},
    {"--test-mode", "", "with the testers' tools, and a data folder of its own", UseTestMode},
    {"--log", "", "tells all that it does, not only what goes wrong", &Run::log},
    {"--describe", "CLASS", "lists it and all that derive from it, with their fields and operations", &Run::describe},
    {"--film", "TEMPLATE", "plays its timeline into bare pictures, for tools/make-films", &Run::film},
    {"--help", "", "this text", &Run::help},
};

}  // namespace

RunOptions RunOptions::Read(const std::vector<std::string>& arguments) {
  RunOptions run;
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const auto option = std::ranges::find(kOptions, arguments[i], &Option::name);
    if (option == std::end(kOptions)) throw UsageError("there is no option " + arguments[i]);
    if (option->value.empty()) {
      option->Read(run, {});
    } else if (++i < arguments.size() && !arguments[i].starts_with("--")) {
      option->Read(run, arguments[i]);
    } else {
      throw UsageError(fmt::format("{} expects {} after it", option->name, option->value));
    }
  }
  if (run.headless && run.script.empty() && !run.help) {
    throw UsageError("--headless expects a --script too: nobody else could do anything");
  }
  return run;
}

std::string RunOptions::Usage() {
  std::string usage = "./run [options]\n";
  for (const Option& option : kOptions) {
    usage += fmt::format("  {:<22} {}\n", fmt::format("{} {}", option.name, option.value), option.help);
  }
  return usage + "\nThe commands of a script:\n" + ScriptCommands::Help();
}

}  // namespace engine
