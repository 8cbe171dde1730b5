#pragma once

#include "engine/scene/ClassInfo.h"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

/// The explicit list of classes that can be made by name, in the order in which they were registered.
/// A file RegisterFOLDER.cpp adds those of its folder (fields/RegisterClass.h).
struct Classes {
  static void Add(ClassInfo& info);
  /// By "ZM::Base::GenericPopup", "ZM.Base.GenericPopup" or "GenericPopup": the first that was registered keeps
  /// the short name, and the log tells of the others.
  static const ClassInfo* Find(std::string_view name);
  static const std::vector<const ClassInfo*>& All();

  /// All classes with that base or interface.
  template <class I>
  static std::vector<const ClassInfo*> Implementing() {
    return Implementing(typeid(I));
  }
  /// One new instance of each, made by its plain constructor. Components are left out: they need an object.
  template <class I>
  static std::vector<std::unique_ptr<I>> MakeAll() {
    std::vector<std::unique_ptr<I>> all;
    for (const ClassInfo* info : Implementing<I>()) {
      if (!info->make || info->makeComponent) continue;
      Owner* made = info->make();
      if (I* as = dynamic_cast<I*>(made)) {
        all.emplace_back(as);
      } else {
        delete made;
      }
    }
    return all;
  }

 private:
  static std::vector<const ClassInfo*> Implementing(std::type_index type);
};

}  // namespace engine

/// Makes every class below the running program known by name, folder by folder in the order of src/layers.txt. The
/// build writes it: it calls RegisterFOLDER() of each file of that name.
void RegisterAllClasses();
