#pragma once

#include "content/catalogue/LKDataManager.h"
#include "engine/scene/World.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

#include <optional>

/// A run with the classes of the course, which can end and begin again on the same device.
struct ContentWorld : testing::Test {
  ContentWorld();
  ~ContentWorld() override;

  void Restart();
  /// The one that is written in content/.
  static LK::Core::LKDataManager& LoadCatalogue();
  static void UseBackend(const std::string& address);
  /// Plays until it holds, for at most so many seconds.
  bool RunUntil(const std::function<bool()>& holds, double seconds = 10);
  /// Presses the button whose path ends so.
  void Press(std::string_view path);

  const ShippedAssets assets;
  std::optional<engine::World> world;
  engine::Owner asker;
};
