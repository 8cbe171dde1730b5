// Reads the templates and data of a course as the application does, for tools/check-content. What is wrong with them is
// logged. Of each it prints how many of its steps give stars, and how many send a result.

#include "app/testers/RemoteCheckUtils.h"
#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

#include <cstdio>

using namespace engine;
namespace fs = std::filesystem;

namespace {

struct Steps {
  int stars = 0, results = 0;
};

Steps ReadTemplate(const std::string& name) {
  Steps steps;
  const auto read = Resources::Load<Template>(name);
  if (!read) return steps;
  for (const auto* activity : read->Prototype().GetAllBelow<Inkleaf::PracticeActivity>(Include::Inactive)) {
    steps.stars += activity->doReward && activity->uploadData;
    steps.results += activity->uploadData;
  }
  return steps;
}

/// Gives a module to its activity, which refuses what it can't play.
void TryOut(const Asset<Inkleaf::LessonModule>& module, const std::string& name) {
  const std::string& own = module->overrideTemplatePath;
  const auto game = Resources::Load<Template>(own.empty() ? module->LabelsTemplate() : "Inkleaf/Lessons/" + own);
  if (!game) return;
  SceneObject& object = game->Make();
  const auto* activity = object.Get<Inkleaf::PracticeActivity>();
  // A game such as activities/Turning ends without stars, and its task would wait for them.
  if (activity && !activity->doReward && module->GetFlags().doReward) {
    log::Error("{}: its template gives no stars: use it in a plain LessonModule", name);
  }
  if (auto* karaoke = dynamic_cast<Inkleaf::KaraokeLessonModule*>(module.Get())) {
    karaoke->setupVideoFinishCallback = +[](engine::Callback<engine::Callback<>>) {};  // it may be for a film's task
  }
  try {
    if (auto* reader = object.Get<Inkleaf::ILessonModuleReader>()) reader->ReadLessonModule(module);
  } catch (const std::exception& error) {
    log::Error("{}: {}", name, error.what());
  }
  object.DestroyNow();
}

Steps ReadData(const std::string& name) {
  if (!dynamic_cast<const Inkleaf::LessonModule*>(Resources::Load<DataAsset>(name).Get())) return {};
  const auto module = Resources::Load<Inkleaf::LessonModule>(name);
  if (Inkleaf::RemoteCheckUtils::CheckLessonModule(*module, name)) TryOut(module, name);
  const auto flags = module->GetFlags();
  return {flags.doReward, flags.doReward || flags.uploadData};
}

}  // namespace

int main(int count, char** words) {
  const std::vector<fs::path> bundles(words + 1, words + count);
  Resources::AddShipped();
  RegisterAllClasses();
  World world;
  for (const fs::path& bundle : bundles) Resources::AddFolder(bundle);
  for (const fs::path& bundle : bundles) {
    for (const auto& [kind, read] : {std::pair{"templates", &ReadTemplate}, {"data", &ReadData}}) {
      if (!fs::exists(bundle / kind)) continue;
      for (const fs::path& file : fs::recursive_directory_iterator(bundle / kind)) {
        if (file.extension() != ".json") continue;
        const std::string name = fs::relative(file, bundle / kind).replace_extension();
        const Steps steps = read(name);
        std::printf("%s/%s %d %d\n", kind, name.c_str(), steps.stars, steps.results);
      }
    }
  }
}
