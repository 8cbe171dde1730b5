#pragma once

#include "engine/files/Preferences.h"

#include <string>

namespace Inkleaf {

/// Whether the child has done this kind of activity before. Stored on the device.
class FirstTimeFlag {
 public:
  FirstTimeFlag(std::string_view activityType, std::string_view className)
      : key(std::string("FirstTimeDoActivity").append(activityType).append(className)) {}

  bool IsFirstTime() const { return engine::Preferences::Integer(key) == 0; }
  void SetDone() const { engine::Preferences::SetInteger(key, 1); }

 private:
  std::string key;
};

}  // namespace Inkleaf
