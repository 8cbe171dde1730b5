#pragma once

#include "engine/fields/Classes.h"
#include "engine/stage/Collider.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/stage/StageTest.h"

namespace ZM::LK::Lesson {

/// The stage, with all that general activities are made of.
class ActivityTest : public Core::StageTest {
 protected:
  ActivityTest() { RegisterAllClasses(); }

  /// As a task does it. Its end is noted as "finished".
  void Begin(Inkleaf::PracticeActivity& activity) {
    activity.SetUtils(holder.Get());
    activity.InitializeActivity();
    activity.ToggleEnable(true);
    activity.StartActivity(engine::Bind(this, [note = Note("finished")](Core::Activity&) { note(); }));
  }
  static engine::SceneObject& Named(engine::SceneObject& root, std::string_view pathEnd) {
    engine::Ref<engine::SceneObject> found;
    root.ForEach([&](engine::SceneObject& object) {
      if (!found && engine::EndsWithPath(object, pathEnd)) found = &object;
    });
    return *found;
  }
  /// Unless a finger couldn't reach it.
  static void Tap(engine::SceneObject& root, std::string_view pathEnd) {
    const engine::SceneObject& object = Named(root, pathEnd);
    if (object.Need<engine::Collider>().IsRunning()) object.Need<Core::TapChecker>().OnTouch();
  }
};

}  // namespace ZM::LK::Lesson
