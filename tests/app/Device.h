#pragma once

#include "engine/files/Files.h"
#include "engine/loop/MainLoop.h"
#include "engine/run/ScriptCommands.h"
#include "support/BackendProcess.h"
#include "support/FullDisk.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

#include <optional>

/// One device with its backend, on which the application is started as often as a test likes.
struct Device : testing::Test {
  const ShippedAssets assets;

  /// Its scripts have the command "disk full", after which nothing can be written, and "disk free".
  explicit Device(std::vector<std::string> backendOptions = {}) : backend(std::move(backendOptions)) {
    engine::ScriptCommands::Add({"disk", "full|free", "", Disk});
  }
  ~Device() override { fullDisk.reset(); }

  /// Where the script broke; empty when it held.
  std::string Play(std::string_view script) {
    const auto file = engine::Files::DataFolder() / "test.run";
    WriteFile(file, script);
    return engine::MainLoop(engine::RunOptions::Read({"--headless", "--script", file, "--backend", backend.Address()}))
        .Run();
  }

  BackendProcess backend;

 protected:
  static inline std::optional<FullDisk> fullDisk;

 private:
  static engine::Routine Disk(engine::ScriptLine line) {
    fullDisk.reset();
    if (line.Text(0) == "full") fullDisk.emplace();
    co_return;
  }
};
