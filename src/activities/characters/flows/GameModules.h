#pragma once

#include "lesson/runner/modules/CharacterModules.h"

#include <memory>

/// A character lesson's share for each game that it plays, as a module of that game's own kind. None where the lesson
/// has nothing for it.
namespace ZM::LK::LessonModulize::GameModules {

using Module = std::shared_ptr<Inkleaf::LessonModule>;
using SceneLesson = Inkleaf::CharacterPracticeMultiS1LessonModule;

Module SceneSelect(const SceneLesson& lesson);
Module SceneMultiSelect(const SceneLesson& lesson);
Module SceneSeek(const SceneLesson& lesson);
Module SceneMatch(const SceneLesson& lesson);

Module DragChoice(const Inkleaf::CharacterPracticeLessonModule& lesson);
Module Balloons(const Inkleaf::CharacterPractice_L4LessonModule& lesson);
Module MissingStrokes(const Inkleaf::CharacterPracticeBaseLessonModule& lesson, const std::vector<int>& strokes,
                      const std::vector<Inkleaf::GameOption>& options, std::string activityType = "");

}  // namespace ZM::LK::LessonModulize::GameModules
