#include "engine/files/TemporaryFolder.h"
#include "engine/native/Credentials.h"
#include "engine/native/Desktop.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <cstdlib>

namespace engine {
namespace {

/// A desktop that takes every question and answers none.
struct SilentDesktop {
  SilentDesktop() {
    const std::string path = folder.Path() / "bus";
    sockaddr_un address{.sun_family = AF_UNIX};
    path.copy(address.sun_path, sizeof address.sun_path - 1);
    EXPECT_EQ(bind(bus, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
    EXPECT_EQ(listen(bus, 8), 0);
    setenv("DBUS_SESSION_BUS_ADDRESS", ("unix:path=" + path).c_str(), 1);
    Desktop::SetReachable(true);
  }
  ~SilentDesktop() {
    Desktop::SetReachable(false);
    close(bus);
  }
  const TemporaryFolder folder;
  const int bus = socket(AF_UNIX, SOCK_STREAM, 0);
};

TEST(Credentials, AStoreThatHangsHoldsNobodyUp) {
  World world;
  const SilentDesktop desktop;
  const double start = Time::Steady();
  EXPECT_TRUE(Credentials::Set("Token", "abc"));
  EXPECT_EQ(Credentials::Get("Token"), "abc");
  for (int search = 0; search < 20; ++search) EXPECT_EQ(Credentials::Get("Other"), std::nullopt);
  EXPECT_LT(Time::Steady() - start, 5);
}

}  // namespace
}  // namespace engine
