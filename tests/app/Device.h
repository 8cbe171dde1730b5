#pragma once

#include "engine/files/Files.h"
#include "engine/loop/MainLoop.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

/// One device with its backend, on which the application is started as often as a test likes.
struct Device : testing::Test {
  const ShippedAssets assets;

  /// Where the script broke; empty when it held.
  std::string Play(std::string_view script) {
    const auto file = engine::Files::DataFolder() / "test.run";
    WriteFile(file, script);
    return engine::MainLoop(engine::RunOptions::Read({"--headless", "--script", file, "--backend", backend.Address()}))
        .Run();
  }

  BackendProcess backend;
};
