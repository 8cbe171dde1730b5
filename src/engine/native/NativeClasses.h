#pragma once

#include "engine/native/NativeStandIn.h"

#include <memory>
#include <string>

namespace engine {

/// The C++ stand-in for each native class. Each folder adds its own where it registers its classes.
struct NativeClasses {
  template <class T>
  static void Add(std::string name) {
    Add(std::move(name), [] { return std::static_pointer_cast<NativeStandIn>(std::make_shared<T>()); });
  }

  /// The object that handles static calls in this run; null if the name has no stand-in.
  static std::shared_ptr<NativeStandIn> Static(const std::string& name);
  static std::shared_ptr<NativeStandIn> Make(const std::string& name);

 private:
  using Maker = std::shared_ptr<NativeStandIn> (*)();
  static void Add(std::string name, Maker make);
};

}  // namespace engine
