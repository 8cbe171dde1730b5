#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

namespace fs = std::filesystem;

namespace {

/// Each test begins like the first run on a new device: with an empty data folder of its own.
class NewDevice : public testing::EmptyTestEventListener {
 public:
  NewDevice() {
    std::string name = testing::TempDir() + "/inkleaf-test-XXXXXX";
    if (!mkdtemp(name.data())) std::abort();
    engine::Files::SetDataFolder(folder = name);
  }
  ~NewDevice() override { fs::remove_all(folder); }

 private:
  void OnTestStart(const testing::TestInfo&) override {
    for (const auto& entry : fs::directory_iterator(folder)) fs::remove_all(entry);
    engine::Files::SetDataFolder(folder);
  }
  fs::path folder;
};

}  // namespace

int main(int count, char** words) {
  testing::InitGoogleTest(&count, words);
  testing::UnitTest::GetInstance()->listeners().Append(new NewDevice);
  return RUN_ALL_TESTS();
}
