#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

namespace LK::Core {
struct CourseTaskInfo;
}

namespace Inkleaf {

/// Plays a task, or some steps as if they were one, without the main pages, for developers of activities and authors
/// of lessons. Scripts reach it with the command `practice`.
class Rehearsal : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> opening, practice, video;  // copied for each task
  engine::Ref<engine::SceneObject> finished, canceled;        // one is shown afterwards

  /// The one in the scene "Rehearsal", which is loaded for it where it isn't yet.
  static Rehearsal& Instance();

  /// The id of one task of the catalogue; or names of modules, and of shipped templates before or after those.
  void Play(std::vector<std::string> names, bool withOpening);
  /// The same as last time.
  void PlayAgain() { Play(played, false); }
  /// As the back key does.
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
