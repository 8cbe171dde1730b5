#pragma once

#include "lesson/runner/modules/CharacterModules.h"

#include <memory>

/// Functions that create the module of a game from the module of a character lesson. They return null if the lesson has
/// no content for the game.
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
