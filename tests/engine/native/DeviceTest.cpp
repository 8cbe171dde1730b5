#include "engine/files/Files.h"
#include "engine/native/Desktop.h"
#include "engine/native/Notifications.h"
#include "engine/native/RemoteSettings.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "support/BackendProcess.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <optional>

using namespace engine;
using testing::ElementsAre;

namespace {

/// What the device does for the application, without a screen in front of a person.
struct DeviceTest : testing::Test {
  std::optional<World> world{std::in_place};
};

TEST_F(DeviceTest, OpensOnlyWebAndStoreAddressesAsOneArgument) {
  const std::string good = "https://example.com/a?b=$(reboot)&c='x'";
  EXPECT_TRUE(Desktop::OpenAddress(good));
  EXPECT_TRUE(Desktop::OpenAddress("market://details?id=com.example"));
  for (const char* bad : {"file:///etc/passwd", "javascript://x", "/usr/bin/reboot", "--help", "",
                          "https://example.com/\nfile:///x", "ssh://host"}) {
    EXPECT_FALSE(Desktop::OpenAddress(bad)) << bad;
  }
  EXPECT_THAT(Desktop::Asked(),
              ElementsAre(ElementsAre("xdg-open", good), ElementsAre("xdg-open", "market://details?id=com.example")));
}

TEST_F(DeviceTest, ProgramsOfTheDesktopGetTheirArgumentsAsTheyAre) {
  const std::filesystem::path folder = Files::DataFolder(), program = folder / "xdg-open", heard = folder / "heard";
  WriteFile(program, "#!/bin/sh\nprintf '%s|' \"$@\" > '" + heard.string() + ".new'; mv '" + heard.string() +
                         ".new' '" + heard.string() + "'\n");
  std::filesystem::permissions(program, std::filesystem::perms::owner_all);
  setenv("PATH", (folder.string() + ":" + std::getenv("PATH")).c_str(), 1);
  Desktop::SetReachable(true);
  Desktop::OpenAddress("https://example.com/?a=$(date)&b=*;'x'");
  for (int i = 0; i < 1000 && !std::filesystem::exists(heard); ++i) usleep(10'000);
  EXPECT_EQ(Files::ReadText(heard), "https://example.com/?a=$(date)&b=*;'x'|");
}

TEST_F(DeviceTest, NotificationsAreShownWhenTheirTimeComes) {
  using namespace std::chrono_literals;
  const Notification reminder{.title = "今天学习了吗？", .text = "快来吧", .when = WallClock::Now() + 60s};
  EXPECT_EQ(Notifications::Schedule("Reminders", reminder), 0) << "there is no such channel yet";
  Notifications::AddChannel({"Reminders"});
  const int first = Notifications::Schedule("Reminders", reminder);
  const int second = Notifications::Schedule("Reminders", reminder);
  Notifications::Cancel(first);
  world->Run(59, 1);
  EXPECT_TRUE(Desktop::Asked().empty());
  world->Run(2, 1);
  ASSERT_EQ(Desktop::Asked().size(), 1u);
  EXPECT_THAT(Desktop::Asked()[0], testing::IsSupersetOf({reminder.title, reminder.text}));
  EXPECT_TRUE(Notifications::Scheduled().empty());

  // The application keeps these numbers: a later run must not cancel another one by them.
  world.reset();
  world.emplace();
  Notifications::AddChannel({"Reminders"});
  EXPECT_GT(Notifications::Schedule("Reminders", reminder), second);
}

TEST_F(DeviceTest, RemoteSettingsAreKeptForWhenNoneCome) {
  BackendProcess backend;
  backend.ChangeSample("remoteSettings", R"({"TestGroup": "Group1"})");
  const auto fetch = [&] {
    Application::SetBackend(backend.Address());
    RemoteSettings& settings = RemoteSettings::Instance();
    std::optional<RemoteSettings::Origin> origin;
    settings.onFetched.Clear();
    settings.onFetched.Add(&settings, [&](RemoteSettings::Origin from) { origin = from; });
    settings.Fetch({}, {{"zmPlatform", "Google"}});
    EXPECT_FALSE(origin);
    while (!origin) World::Get().Step();
    return *origin;
  };
  const auto testGroup = testing::Contains(std::pair<std::string, std::string>("TestGroup", "Group1"));

  backend.AddFault(R"({"path": "/remote-settings", "times": 1, "answer": {"status": 500, "body": "{}"}})");
  EXPECT_EQ(fetch(), RemoteSettings::Origin::Default);
  EXPECT_EQ(fetch(), RemoteSettings::Origin::Remote);
  EXPECT_THAT(RemoteSettings::Instance().Values(), testGroup);

  world.reset();
  world.emplace();
  backend.AddFault(R"({"path": "/remote-settings", "answer": {"body": "<html>"}})");
  EXPECT_EQ(fetch(), RemoteSettings::Origin::Cached);
  EXPECT_THAT(RemoteSettings::Instance().Values(), testGroup);
}

}  // namespace
