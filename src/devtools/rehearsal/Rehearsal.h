#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

namespace LK::Core {
struct CourseTaskInfo;
}

namespace Inkleaf {

/// For developers of activities and authors of lessons: plays a task or single steps without the main pages. The script
/// commands `task` and `practice` use it.
class Rehearsal : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> opening, practice, video;  // copied for each task
  engine::Ref<engine::SceneObject> finished, canceled;        // one is shown afterwards

  /// Returns the instance in the scene "Rehearsal", and loads the scene if necessary.
  static Rehearsal& Instance();

  /// `names` is the id of a task in the catalogue, or a list of lesson modules, with shipped templates before or after
  /// them.
  void Play(std::vector<std::string> names, bool withOpening);
  /// Repeats the last task.
  void PlayAgain() { Play(played, false); }
  /// Ends the task like the back key.
  void Leave() { End(canceled); }

 private:
  engine::Routine Run(std::vector<std::string> names, bool withOpening);
  engine::Routine FetchFilmList();
  ::LK::Core::CourseTaskInfo& MakeUpTask(const std::vector<std::string>& names);
  engine::SceneObject& Show(const engine::SceneObject& page);
  void End(const engine::Ref<engine::SceneObject>& outcome);

  engine::Ref<engine::SceneObject> shown;
  std::vector<std::string> played;
};
ENGINE_DESCRIBE(Rehearsal, (engine::Component), (opening, practice, video, finished, canceled, PlayAgain, Leave))

}  // namespace Inkleaf
