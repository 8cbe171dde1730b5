#pragma once

#include "engine/assets/Resources.h"
#include "engine/fields/Classes.h"

/// While it lives, the assets of the application are found, and all classes that the test links are known.
struct ShippedAssets {
  ShippedAssets() {
    engine::Resources::AddFolder("assets");
    RegisterAllClasses();
  }
  ~ShippedAssets() { engine::Resources::RemoveFolder("assets"); }
  ShippedAssets(const ShippedAssets&) = delete;
};
