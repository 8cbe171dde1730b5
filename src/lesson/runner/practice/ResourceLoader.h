#pragma once

#include "content/catalogue/CourseInfo.h"
#include "engine/assets/Template.h"

namespace Inkleaf {

/// Loads lesson templates shipped with the application, by position in the course or by task. Returns null if there is
/// no such template.
struct ResourceLoader {
  using Loaded = engine::Asset<engine::Template>;

  static Loaded LoadPractice(int week, int lesson, int practice);
  static Loaded LoadPractice(const ::LK::Core::PracticeTaskInfo& practice);
  static Loaded LoadInteraction(int week, int lesson, int interaction);
  static Loaded LoadInteraction(const ::LK::Core::Interaction& interaction);

  static std::string GetPracticePath(const ::LK::Core::PracticeTaskInfo& practice);
  static std::string GetInteractionPath(const ::LK::Core::Interaction& interaction);
};

}  // namespace Inkleaf
