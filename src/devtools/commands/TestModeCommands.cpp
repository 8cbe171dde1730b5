#include "app/list/LessonsManager.h"
#include "app/schedule/S1LessonMainPageController.h"
#include "content/progress/LKGameUnlocker.h"
#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "framework/testmode/NativeTestModeCompanion.h"

namespace Inkleaf {
namespace {

using ZM::Base::NativeTestModeCompanion;

engine::Routine Nothing(engine::ScriptLine) { co_return; }

engine::Routine Companion(engine::ScriptLine line) {
  NativeTestModeCompanion::Request(line.Text(0));
  co_await engine::NextFrame();
}

engine::Routine PinLocation(engine::ScriptLine line) {
  S1LessonMainPageController::TestLocation(line.Text(0));
  auto* list = engine::World::Get().Find<LessonsManager>();
  auto* course = ::LK::Core::LKGameUnlocker::GetCourseInfoById(line.Text(0));
  if (list && course) list->RefreshCourseLocation(*course);
  co_return;
}

}  // namespace

void AddTestModeCommands() {
  using engine::ScriptCommands;
  ScriptCommands::Add({"test-mode", "", "must come first: the run starts in test mode, with the testers' tools",
                       Nothing, [](const engine::ScriptLine&) { NativeTestModeCompanion::EnableTestMode(); }});
  ScriptCommands::Add(
      {"companion", "ACTION",
       "simulates an action of the testers' companion application: Enable, ShareLogs, VideoFormatMP4, …", Companion});
  ScriptCommands::Add(
      {"location", "COURSE", "from now on the child goes on with this day, whatever the backend says", PinLocation});
}

}  // namespace Inkleaf
