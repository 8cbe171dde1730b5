// Reads the templates and data of a course as the application does, for tools/check-content. What is wrong with them is
// logged. Of each it prints how many of its steps give stars, and how many send a result.

#include "app/testers/RemoteCheckUtils.h"
#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "lesson/runner/modules/LessonModule.h"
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

Steps ReadData(const std::string& name) {
  const auto read = Resources::Load<DataAsset>(name);
  const auto* module = dynamic_cast<const Inkleaf::LessonModule*>(read.Get());
  if (!module) return {};
  Inkleaf::RemoteCheckUtils::CheckLessonModule(*module, name);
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
