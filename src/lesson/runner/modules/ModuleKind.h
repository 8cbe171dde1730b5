#pragma once

#include "lesson/runner/modules/LessonModule.h"

#include <typeindex>

namespace Inkleaf {

/// Functions that are generated from the described fields of a class of modules, by RegisterModuleKinds.h.
struct ModuleKind {
  std::string_view name;
  std::vector<SoundAsset> (*sounds)(const LessonModule&);
  std::string (*write)(const LessonModule&);

  static void Add(std::type_index type, ModuleKind kind);
  /// Throws if the module's class is not registered.
  static const ModuleKind& Of(const LessonModule& module);
};

}  // namespace Inkleaf
