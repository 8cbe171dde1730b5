#include "lesson/runner/modules/ModuleKind.h"

#include <map>

namespace Inkleaf {
namespace {

std::map<std::type_index, ModuleKind>& Kinds() {
  static std::map<std::type_index, ModuleKind> kinds;
  return kinds;
}

}  // namespace

void ModuleKind::Add(std::type_index type, ModuleKind kind) { Kinds().insert_or_assign(type, kind); }

const ModuleKind& ModuleKind::Of(const LessonModule& module) {
  const auto found = Kinds().find(typeid(module));
  if (found == Kinds().end()) {
    throw std::logic_error("the class of " + module.name + " is not registered with RegisterModuleKinds");
  }
  return found->second;
}

}  // namespace Inkleaf
