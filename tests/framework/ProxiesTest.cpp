#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"

#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

struct FirstStarter : IStarterProxy {
  void Initialize() override { OnIntroComplete(); }
  bool IsShowingIntro() const override { return true; }
};
ENGINE_DESCRIBE(FirstStarter, (IStarterProxy), ())
struct SecondStarter : FirstStarter {
  bool IsShowingIntro() const override { return false; }
};
ENGINE_DESCRIBE(SecondStarter, (IStarterProxy), ())

TEST(ProxyManagers, BindOnceToTheFirstClassThatThereIs) {
  engine::World world;
  engine::RegisterClasses<FirstStarter, SecondStarter>();
  auto& manager = ZMBaseStarterProxyManager::Instance();
  EXPECT_FALSE(manager.IsShowingIntro());
  int heard = 0;
  engine::Owner listener;
  manager.OnIntroComplete.Add(&listener, [&heard] { ++heard; });
  manager.Initialize();
  manager.Initialize();
  EXPECT_TRUE(manager.IsShowingIntro());
  EXPECT_EQ(heard, 1);
}

TEST(ProxyManagers, AnswerNobodyWithoutAProxy) {
  engine::World world;
  auto& manager = ZMBasePushNotificationsProxyManager::Instance();
  manager.Initialize();
  bool answered = false;
  engine::Owner listener;
  manager.RegisterUserForPushNotifications("kid", Bind(&listener, [&answered](bool, int) { answered = true; }));
  world.Run(1);
  EXPECT_FALSE(answered);
}

}  // namespace
}  // namespace ZM::Base
