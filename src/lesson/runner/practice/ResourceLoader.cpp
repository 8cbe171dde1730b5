#include "lesson/runner/practice/ResourceLoader.h"

#include <fmt/format.h>

#include <filesystem>

namespace Inkleaf {
namespace {

constexpr auto kLessons = "Inkleaf/Lessons";

ResourceLoader::Loaded Load(const std::string& path) {
  using engine::Resources, engine::Template;
  return Resources::Exists<Template>(path) ? Resources::Load<Template>(path) : nullptr;
}

std::string PathOf(const std::string& templateName) {
  return std::filesystem::path(kLessons) / std::filesystem::path(templateName).replace_extension();
}

}  // namespace

ResourceLoader::Loaded ResourceLoader::LoadPractice(int week, int lesson, int practice) {
  return Load(fmt::format("{}/Week-{}/Lesson-{}/Practice-{}", kLessons, week, lesson, practice));
}
ResourceLoader::Loaded ResourceLoader::LoadPractice(const ::LK::Core::PracticeTaskInfo& practice) {
  return Load(GetPracticePath(practice));
}
ResourceLoader::Loaded ResourceLoader::LoadInteraction(int week, int lesson, int interaction) {
  return Load(fmt::format("{}/Week-{}/Lesson-{}/Interaction-{}", kLessons, week, lesson, interaction));
}
ResourceLoader::Loaded ResourceLoader::LoadInteraction(const ::LK::Core::Interaction& interaction) {
  return Load(GetInteractionPath(interaction));
}

std::string ResourceLoader::GetPracticePath(const ::LK::Core::PracticeTaskInfo& practice) {
  return PathOf(practice.Template);
}
std::string ResourceLoader::GetInteractionPath(const ::LK::Core::Interaction& interaction) {
  return PathOf(interaction.Template);
}

}  // namespace Inkleaf
