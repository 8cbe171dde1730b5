#include "content/catalogue/LKDataManager.h"
#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"

namespace Inkleaf {
namespace {

engine::Routine StandIn(engine::ScriptLine line) {
  auto* task = ::LK::Core::LKDataManager::Instance().FindTask(line.Text(0));
  if (!task) throw engine::ScriptError("the catalogue has no such task, or isn't loaded yet");
  std::vector<std::string> modules;
  for (std::size_t i = 1; line.Has(i); ++i) modules.push_back(line.Text(i));
  task->quesiontNum = task->uploadDataNumber = static_cast<int>(modules.size());
  task->practice = {.lessonModulNameList = std::move(modules)};
  task->video.reset();
  co_return;
}

}  // namespace

void AddStandInCommand() {
  engine::ScriptCommands::Add(
      {"stand-in", "TASK MODULE…", "replaces the modules of a task of the catalogue, with one question each", StandIn});
}

}  // namespace Inkleaf
