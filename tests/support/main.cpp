#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace fs = std::filesystem;

namespace {

/// Each test begins like the first run on a new device: with an empty data folder of its own.
class NewDevice : public testing::EmptyTestEventListener {
 public:
  NewDevice() { engine::Files::SetDataFolder(folder.Path()); }

 private:
  void OnTestStart(const testing::TestInfo&) override {
    for (const auto& entry : fs::directory_iterator(folder.Path())) fs::remove_all(entry);
    engine::Files::SetDataFolder(folder.Path());
  }
  engine::TemporaryFolder folder;
};

}  // namespace

int main(int count, char** words) {
  testing::InitGoogleTest(&count, words);
  testing::UnitTest::GetInstance()->listeners().Append(new NewDevice);
  return RUN_ALL_TESTS();
}
