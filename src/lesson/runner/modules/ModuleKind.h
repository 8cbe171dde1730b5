#pragma once

#include "lesson/runner/modules/LessonModule.h"

#include <typeindex>

namespace Inkleaf {

/// What follows from the described fields of one class of modules. RegisterModuleKinds.h makes them.
struct ModuleKind {
  std::string_view name;
  std::vector<SoundAsset> (*sounds)(const LessonModule&);
  std::string (*write)(const LessonModule&);

  static void Add(std::type_index type, ModuleKind kind);
  /// Throws where the module's class is not registered.
  static const ModuleKind& Of(const LessonModule& module);
};

}  // namespace Inkleaf
