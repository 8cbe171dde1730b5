#include "app/testers/RemoteCheckUtils.h"

#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/RemoteContentLoader.h"
#include "engine/assets/Template.h"
#include "lesson/runner/modules/LessonModule.h"

#include <algorithm>
#include <set>

namespace Inkleaf {

using namespace ::LK::Core;

namespace {

/// Collects addresses without repetition, in the order of the course.
class AddressList {
 public:
  std::vector<std::string> all;

  void Add(const std::string& address) {
    if (!address.empty() && seen.insert(address).second) all.push_back(address);
  }
  void Add(const std::string& templateName, const std::vector<std::string>& modules) {
    if (!templateName.empty()) Add(RemoteContentLoader::LessonTemplateToRemotePath(templateName));
    for (const std::string& module : modules) Add(RemoteContentLoader::LessonModuleToRemotePath(module));
  }

 private:
  std::set<std::string> seen;
};

int CountEmpty(const std::vector<SoundAsset>& sounds, const char* list, const std::string& path) {
  const auto missing = std::ranges::count_if(sounds, [](const SoundAsset& sound) { return !sound; });
  if (missing > 0) engine::log::Error("missing LessonModule {}= {}", list, path);
  return static_cast<int>(missing);
}

}  // namespace

std::vector<std::string> RemoteCheckUtils::GetAssetPath(const std::string& weekId) {
  LKDataManager& catalogue = LKDataManager::Instance();
  AddressList list;
  for (const LKTaskIconData& icon : catalogue.taskIconList) {
    list.Add(icon.IconPath);
    list.Add(icon.IconGreyPath);
  }
  for (const WeekInfo* week : catalogue.AllWeekInfo()) {
    if (!weekId.empty() && week->id != weekId) continue;
    for (const CourseInfo& course : week->courseList) {
      list.Add(course.circleIconPath);
      for (const CourseTaskInfo& task : course.courseTaskList) {
        if (task.practice) list.Add(task.practice->Template, task.practice->lessonModulNameList);
        if (!task.video) continue;
        for (const Interaction& stop : task.video->interactions) list.Add(stop.Template, stop.lessonModuleNameList);
      }
    }
  }
  return list.all;
}

bool RemoteCheckUtils::CheckTemplate(const engine::Template& checked) {
  // The template's reader has already logged each fault with its place, such as unknown components and missing
  // pictures.
  if (checked.Faults() > 0) engine::log::Error("{} has {} faults", checked.Name(), checked.Faults());
  return checked.Faults() == 0;
}

bool RemoteCheckUtils::CheckLessonModule(const LessonModule& checked, const std::string& path) {
  const bool hasTemplate = !checked.overrideTemplatePath.empty() || !checked.LabelsTemplate().empty();
  if (!hasTemplate) {
    engine::log::Error(R"({}: activityType: "{}" chooses no template, and there is no overrideTemplatePath)", path,
                       checked.activityType);
  }
  const int missing = CountEmpty(checked.soundList, "soundList", path) +
                      CountEmpty(checked.characterWordSoundList, "characterWordSoundList", path);
  return hasTemplate && missing == 0;
}

}  // namespace Inkleaf
