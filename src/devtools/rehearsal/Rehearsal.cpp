/*
 * Plays a catalogue task or a made-up one outside the main pages, and offers this as script
 * commands. Play clears the last run and starts the routine Run, which finds or builds the task,
 * makes it current in LKDataManager and shows copies of the pages for it. When the page reports
 * its end, End destroys it and shows the matching sign. The data has to be prepared before a page
 * is shown. The commands `practice` and `task` just start this, while `stars` and `skip` act on
 * what is running.
 */
#include "devtools/rehearsal/Rehearsal.h"

#include "common/tasks/WaitForCallback.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/AssetsPathUtil.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/settings/LKGlobalHelper.h"
#include "devtools/commands/Commands.h"
#include "engine/native/Permissions.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/web/ZMWebRequest.h"
#include "lesson/runner/intro/OpeningManager.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/runner/rewards/RewardSystem.h"

#include <regex>

namespace Inkleaf {

using namespace engine;
using ::LK::Core::CourseTaskInfo;
using ::LK::Core::LKDataManager;

namespace {

// The whole name must match: "L03W00C1T02" is a task, while the same text with anything after it
// is a step.
bool IsTaskId(const std::string& name) { return std::regex_match(name, std::regex(R"([A-Z]\d\dW\d\dC\dT\d\d)")); }
/// Returns the day in the name of a task or step, such as "L03W00C1", or an empty text.
std::string DayOf(const std::string& name) {
  std::smatch day;
  return std::regex_search(name, day, std::regex(R"(^[A-Z]\d\dW\d\dC\d)")) ? day.str() : "";
}
bool IsShipped(const std::string& name) { return Resources::Exists<Template>(name); }

/// Adds the usual runner, with the shipped templates before and after the place for modules.
void AddRunner(SceneObject& manager, const std::vector<std::string>& names) {
  SceneObject& activities = *Make("lessons/PracticeRunner", &manager).Find("Activities");
  for (const std::string& name : names) {
    if (IsShipped(name)) {
      // "activities/Ending" is named "Ending". Without a slash, npos + 1 wraps to 0 and the whole
      // name is kept.
      Make(name, &activities).SetName(name.substr(name.rfind('/') + 1));
    } else if (!activities.Find("ActivityInejctNode")) {
      SceneObject::Make("ActivityInejctNode", &activities);
    }
  }
}

}  // namespace

Rehearsal& Rehearsal::Instance() {
  World& world = World::Get();
  // The component is looked up again after loading, so the scene must contain it as soon as Load
  // returns.
  if (!world.Find<Rehearsal>()) world.scenes.Load("Rehearsal");
  return *Ref(world.Find<Rehearsal>());
}

void Rehearsal::Play(std::vector<std::string> names, bool withOpening) {
  LKGlobalHelper::Preloading().isShowingHotUpdateDownloadPage = true;  // downloads start without asking
  // Must come before Start, because End stops the routines of this component and would stop the
  // new one too. Passing null hides both signs.
  End(nullptr);
  // Kept for PlayAgain, and copied before the names are moved away.
  played = names;
  Start(Run(std::move(names), withOpening));
}

// Takes the names by value, because the routine goes on after Play has returned. The list must not
// be empty, or at(0) throws.
Routine Rehearsal::Run(std::vector<std::string> names, bool withOpening) {
  const bool ofCatalogue = IsTaskId(names.at(0));
  const std::string day = DayOf(names[0]);
  // The catalogue is fetched just for a name with a day that isn't known yet. Names such as
  // "activities/Ending" have no day and need no download here.
  if (!day.empty() && !LKDataManager::Instance().FindCourse(day)) {
    const auto catalogue =
        co_await RemoteContentLoader::LoadContents<Template>(ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath, true);
    catalogue->Make();
  }
  const auto* course = LKDataManager::Instance().FindCourse(day);
  // Copied before MakeUpTask adds another LKDataManager, whose catalogue has no place for its day.
  const std::string place = course ? course->place : "";
  CourseTaskInfo* task = ofCatalogue ? LKDataManager::Instance().FindTask(names[0]) : &MakeUpTask(names);
  // Null means that the id isn't in the catalogue. A daily report is found but has nothing to
  // play.
  if (!task || task->asDailyReport()) throw std::runtime_error(names[0] + " is no task that can be played");
  task->parentCourseInfo->place = place;  // a single step gets the place of its day
  co_await FetchFilmList();

  LKDataManager& data = LKDataManager::Instance();
  // Another task of the same course keeps the progress and the stars so far. A different course,
  // or missing progress, starts from nothing.
  if (data.currentCourseInfo != task->parentCourseInfo || !data.currentCourseProgressData) {
    data.currentCourseProgressData = std::make_shared<::LK::Core::LKCourseProgressData>();
    data.ClearCourseExerciseStarCache();
  }
  data.MoveTo(*task);

  if (withOpening) {
    auto& manager = Show(*opening).Need<OpeningManager>();
    // The handler is added before Initialize, so that an opening that ends at once is noticed too.
    // The routine continues when done is called.
    co_await WaitForCallback([&manager](Callback<> done) {
      manager.OnOpeningPageFinished.Add(done);
      manager.Initialize();
    });
  }
  if (task->asVideo()) {
    // Name 0 is the task's id, so name 1 belongs to stop 0, name 2 to stop 1 and so on. More names
    // than stops make at() throw. The stop's own modules are cleared, as the template takes their
    // place.
    for (std::size_t i = 1; ofCatalogue && i < names.size(); ++i) {  // further names are templates for the film's stops
      auto& stop = task->video->interactions.at(i - 1);
      stop.Template = names[i];
      stop.lessonModuleNameList.clear();
    }
    Show(*video).Need<IVideoTask>().OnTaskFinished.Add(this, [this] { End(finished); });
    co_return;
  }
  auto& manager = Show(*practice).Need<PracticeManager>();
  manager.OnTaskFinished.Add(this, [this] { End(finished); });
  manager.OnTaskCanceled.Add(this, &Rehearsal::Leave);
  // Changes the copy made by Show, so the next task starts with an unchanged page. With modules
  // alone the page is left as it is.
  if (std::ranges::any_of(names, IsShipped)) AddRunner(manager.Object(), names);
}

/// Fetches the list of films. It is part of the configuration, which isn't loaded here.
Routine Rehearsal::FetchFilmList() {
  using ZM::Base::ZMWebRequest;
  const auto request =
      ZMWebRequest::Make(ZMWebRequest::GetRequestConfiguration(Application::Backend() + "/films/list"));
  // The request is a local of this routine and stays alive while the routine waits. After an error
  // the old list is kept, but done is still called, so the task can go on.
  co_await WaitForCallback([this, &request](Callback<> done) {
    request->OnRequestDone.Add(this, [done](const ZM::Base::ZMWebRequestResponseData& answer) {
      auto& game = ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData;
      if (!answer.hasError) game.customGameData = answer.TextData();
      done();
    });
  });
}

/// Makes a catalogue of one day with this task and its report. Each step but the ending counts as a question.
CourseTaskInfo& Rehearsal::MakeUpTask(const std::vector<std::string>& names) {
  CourseTaskInfo task, report;
  task.taskName = "小耳朵";
  // Three names with one ending count as two questions.
  task.quesiontNum = static_cast<int>(names.size() - std::ranges::count(names, "activities/Ending"));
  std::smatch stop;  // "cart@10" is the film "cart" with the modules at its tenth second
  // The match points into names[0] and is used again at the end, so that text must not change in
  // between.
  if (std::regex_match(names[0], stop, std::regex(R"((.+)@(karaoke|[\d.]+))"))) {
    const bool sung = stop[2] == "karaoke";
    if (sung) task.taskName = "卡拉OK";
    // The first name is the film and not a question, so the count drops by one before it is stored
    // for the stop. "cart@10" with two modules starts with 3 and gives 2, both for the task and
    // for the stop, which begins at second 10.
    task.video = {.interactions = {{.StartTime = sung ? 0 : std::stof(stop[2]),
                                    .UploadDataNum = --task.quesiontNum,
                                    .lessonModuleNameList = {names.begin() + 1, names.end()}}}};
  } else {
    task.practice.emplace();
    // Lists the modules without the shipped templates, which AddRunner puts into the page.
    std::ranges::remove_copy_if(names, std::back_inserter(task.practice->lessonModulNameList), IsShipped);
  }
  report.dailyReport.emplace();

  // The semester and the week get their ids here, but the course and the task don't. The lookup
  // below expects them to be numbered by position, as C1 and T01.
  SceneObject::Make("LKDataManager").Add<LKDataManager>([&](LKDataManager& data) {
    auto& semester = data.semesterList.emplace_back();
    auto& week = semester.weekList.emplace_back();
    semester.id = "R00";
    week.id = "R00W00";
    week.courseList.emplace_back().courseTaskList = {task, report};
  });
  // The list holds copies, so changes to the local task would no longer have an effect.
  CourseTaskInfo& made = *LKDataManager::Instance().FindTask("R00W00C1T01");
  // Done after the lookup, which needs the numbered id. The match is empty for a practice task,
  // which keeps that id.
  if (!stop.empty()) made.id = stop[1];  // the task's id selects the film
  return made;
}

SceneObject& Rehearsal::Show(const SceneObject& page) {
  // Removes the opening before the task's page appears, so one copy exists at a time.
  if (shown) shown->Destroy();
  shown = &Duplicate(page);
  shown->SetActive(true);
  return *shown;
}

void Rehearsal::End(const Ref<SceneObject>& outcome) {
  // Also ends a run that is still loading, which could otherwise show its page after the task has
  // been left.
  StopRoutines();
  // The reference is cleared before the object is destroyed, so a later call finds nothing to
  // destroy again.
  if (shown) std::exchange(shown, nullptr)->Destroy();
  RemoteContentLoader::ClearCache();
  for (const auto& sign : {finished, canceled}) sign->SetActive(sign == outcome);
}

// The script commands.

namespace {

Routine Practice(ScriptLine line) {
  // The main pages request this permission before they open a task.
  constexpr auto kMicrophone = "android.permission.RECORD_AUDIO";
  if (Permissions device; device.CanRequest(kMicrophone)) device.Set(kMicrophone, true);
  // Both commands use this routine, and the name of the command decides about the opening. It ends
  // a frame later and doesn't wait for the task.
  Rehearsal::Instance().Play(line.arguments, line.command == "task");
  co_await NextFrame();
}

Routine Stars(ScriptLine line) {
  struct Checked {
    int rewards = 0;
  };
  // The count is kept in the world from one command to the next, so stars given before this
  // command starts still count as new.
  int& checked = World::Get().Part<Checked>().rewards;
  const RewardSystem& rewards = RewardSystem::Instance();
  const double limit = line.Number(1, 20);
  // Waits for the count to differ from the last one checked. If it was 2 and is 3 by now, the wait
  // is over at once.
  if (!co_await Until([&] { return rewards.RewardCount() != checked; }, limit, &Time::Real)) {
    throw ScriptError(fmt::format("expected stars within {} s, but none were given", limit));
  }
  // Marks all rewards up to now as checked. If two came since the last command, just the later one
  // is compared.
  checked = rewards.RewardCount();
  const int given = rewards.LastReward()->starNum;
  if (given != line.Number(0)) throw ScriptError(fmt::format("expected so many, but {} were given", given));
}

Routine Skip(ScriptLine) {
  if (SkipStack::Instance().Skip(SkippableType::Sub).empty()) throw ScriptError("no step is running");
  co_await NextFrame();
}

}  // namespace

void AddPracticeCommands() {
  ScriptCommands::Add({"practice", "NAME…",
                       "plays a task by its id, or modules and templates; ends with Finished or Canceled on the screen",
                       Practice});
  ScriptCommands::Add({"task", "NAME…", "the same, with the task's opening", Practice});
  ScriptCommands::Add(
      {"stars", "COUNT [SECONDS]",
       "waits until an exercise gets stars, and fails unless there are COUNT of them; fails after SECONDS (20)",
       Stars});
  ScriptCommands::Add({"skip", "", "ends the current step of a task, as testers can", Skip});
}

}  // namespace Inkleaf
