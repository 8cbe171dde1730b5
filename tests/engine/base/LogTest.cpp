#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <string>
#include <thread>
#include <vector>

namespace engine {
namespace {

TEST(Log, ListenersHearEveryThreadInOrderAndOnTheirOwn) {
  log::SetEcho(false);
  std::vector<std::string> heard[2];
  std::atomic<int> heardElsewhere = 0;
  const auto here = std::this_thread::get_id();
  const int last = log::AddListener([&](const LogEntry& line) {
    if (std::this_thread::get_id() != here) ++heardElsewhere;
    heard[line.severity == Severity::Error].push_back(line.text);
  });

  std::vector<std::string> written;
  for (int i = 0; i < 500; ++i) written.push_back(std::to_string(i));
  std::thread warning([&] {
    for (int i = 0; i < 500; ++i) log::Warning("{}", i);
  });
  std::thread error([&] {
    for (int i = 0; i < 500; ++i) log::Error("{}", i);
  });
  while (heard[0].size() + heard[1].size() < 300) log::Deliver();  // while both are still writing
  warning.join();
  error.join();
  log::Deliver();
  EXPECT_EQ(heard[0], written);
  EXPECT_EQ(heard[1], written);
  EXPECT_EQ(heardElsewhere, 0);

  log::RemoveListener(last);
  log::Message("nobody hears this");
  log::Deliver();
  EXPECT_EQ(heard[0].size(), written.size());
}

TEST(Log, NamesNoHomeFolder) {
  log::SetEcho(false);
  std::string heard;
  const int id = log::AddListener([&](const LogEntry& line) { heard = line.text; });
  const std::string home = std::getenv("HOME");
  log::Message("{}/a and {}/b", home, home);
  log::Deliver();
  log::RemoveListener(id);
  log::SetEcho(true);
  EXPECT_EQ(heard, "~/a and ~/b");
}

}  // namespace
}  // namespace engine
