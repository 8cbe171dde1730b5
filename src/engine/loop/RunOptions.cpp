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
  run.sizeGiven = true;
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

/// Test mode is saved in the data folder, so it gets its own folder and never reaches a child.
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
  bool suitsAll = false;  // also has an effect on an application that already runs

  void Read(RunOptions& run, const std::string& given) const {
    std::visit(
        [&](auto member) {
          if constexpr (std::is_same_v<decltype(member), bool RunOptions::*>) {
            run.*member = true;
          } else if constexpr (std::is_member_pointer_v<decltype(member)>) {
            run.*member = given;
          } else {
            member(run, given);
          }
        },
        field);
  }
};

using Run = RunOptions;
const Option kOptions[] = {
    {"--headless", "", "runs without a window, as fast as the machine can; needs --script", &Run::headless},
    {"--script", "FILE", "plays the commands in a file", &Run::script},
    {"--shots", "FOLDER", "saves the script's pictures there", &Run::shots},
    {"--sound", "FILE", "records all sound to a WAV file", &Run::sound},
    {"--size", "WxH", "size of the window in pixels (1280x720, or more on a large screen)", ReadSize},
    {"--scene", "NAME", "starts with this scene", &Run::scene},
    {"--examples", "", "opens a list of example scenes", ShowExamples, true},
    {"--link", "ADDRESS", "opens a link, in the running application if there is one", &Run::link, true},
    {"--platform", "NAME", "simulates this platform: Android, IOS, Editor or Other", ReadPlatform},
    {"--locale", "NAME", "language and country of the device, such as zh-CN", &Run::locale},
    {"--backend", "ADDRESS", "address of the backend", &Run::backend},
    {"--edition", "NAME", "starts a variant: assets/editions/NAME.json", &Run::edition},
    {"--data", "FOLDER", "stores preferences, caches and progress there", &Run::data, true},
    {"--test-mode", "", "with the testers' tools, and a separate data folder", UseTestMode, true},
    {"--log", "", "prints the whole log, not only warnings and errors", &Run::log, true},
    {"--describe", "CLASS", "lists a class and its subclasses, with their fields and operations", &Run::describe},
    {"--film", "TEMPLATE", "renders its timeline as raw pictures, for tools/make-films", &Run::film},
    {"--help", "", "prints this text", &Run::help},
};

}  // namespace

RunOptions RunOptions::Read(const std::vector<std::string>& arguments) {
  RunOptions run;
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const auto option = std::ranges::find(kOptions, arguments[i], &Option::name);
    if (option == std::end(kOptions)) throw UsageError("there is no option " + arguments[i]);
    if (!option->suitsAll) run.forNewRun = option->name;
    if (option->value.empty()) {
      option->Read(run, {});
    } else if (++i < arguments.size() && !arguments[i].starts_with("--")) {
      option->Read(run, arguments[i]);
    } else {
      throw UsageError(fmt::format("{} expects {} after it", option->name, option->value));
    }
  }
  if (run.headless && run.script.empty() && !run.help) {
    throw UsageError("--headless also needs a --script");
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
