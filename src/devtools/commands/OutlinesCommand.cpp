#include "content/catalogue/LKDataManager.h"
#include "devtools/autoplay/Outlines.h"
#include "devtools/autoplay/Solvers.h"
#include "devtools/commands/Commands.h"
#include "devtools/rehearsal/Rehearsal.h"
#include "engine/run/ScriptCommands.h"
#include "engine/ui/ObjectSearch.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {
namespace {

using namespace engine;

constexpr double kArrival = 2;     // seconds in which things slide to their places
constexpr double kPatience = 300;  // for one task; some are films

Routine CompareSteps(std::string task) {
  Rehearsal::Instance().Play({task}, false);
  const double began = Time::Real();
  Ref<PracticeActivity> last;
  while (!ObjectSearch::Seen("Finished")) {
    if (Time::Real() > began + kPatience) throw ScriptError(task + " doesn't end");
    co_await Seconds(0.2);
    if (last) last->Skip(SkippableType::Sub);  // also skips the offer to play it again
    PracticeActivity* step = Practising();
    if (!step || step == last.Get()) continue;
    last = step;
    co_await Seconds(kArrival);
    if (!last || !last->IsPractising()) continue;
    const std::string name = last->Module() ? last->Module()->name : last->Object().Name();
    for (const std::string& fault : DrawnInVain()) log::Error("{} {}: {}", task, name, fault);
  }
}

Routine Compare(ScriptLine line) {
  std::vector<std::string> tasks;
  for (const auto* day : ::LK::Core::LKDataManager::Instance().AllCourseInfo()) {
    for (const auto& task : day->courseTaskList) {
      if (task.id == task.writtenId && !task.IsReport() && task.id.starts_with(line.Has(0) ? line.Text(0) : ""))
        tasks.push_back(task.id);
    }
  }
  if (tasks.empty()) throw ScriptError("expected the beginning of a task's id");
  for (const std::string& task : tasks) co_await CompareSteps(task);
}

}  // namespace

void AddOutlinesCommand() {
  ScriptCommands::Add({"outlines", "[ID]",
                       "goes through the course, a week, a day or a task, and fails where a part of a thing or place "
                       "that is drawn doesn't answer to a finger",
                       Compare});
}

}  // namespace Inkleaf
