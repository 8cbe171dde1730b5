/*
 * Checks how a proxy manager binds itself to a registered class, and what it answers when there is
 * none. The manager passes the proxy's events on to its own listeners, so these can subscribe
 * before a proxy exists.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"

#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

struct FirstStarter : IStarterProxy {
  // Ends the intro while it is being initialized, so only a listener added before the binding
  // hears it.
  void Initialize() override { OnIntroComplete(); }
  bool IsShowingIntro() const override { return true; }
};
ENGINE_DESCRIBE(FirstStarter, (IStarterProxy), ())
struct SecondStarter : FirstStarter {
  // Answers differently from the first class, so the answer tells which one was bound.
  bool IsShowingIntro() const override { return false; }
};
ENGINE_DESCRIBE(SecondStarter, (IStarterProxy), ())

TEST(ProxyManagers, BindOnceToTheFirstClassThatThereIs) {
  engine::World world;
  engine::RegisterClasses<FirstStarter, SecondStarter>();
  int heard = 0;
  engine::Owner listener;
  ZMBaseStarterProxyManager::Instance().OnIntroComplete.Add(&listener, [&heard] { ++heard; });
  ZMBaseStarterProxyManager::Initialize();
  ZMBaseStarterProxyManager::Initialize();
  EXPECT_TRUE(ZMBaseStarterProxyManager::Instance().IsShowingIntro());
  // A second binding would have raised the event again and made this 2.
  EXPECT_EQ(heard, 1);
}

TEST(ProxyManagers, AnswerNeutrallyWithoutAClass) {
  engine::World world;
  Account::ZMBaseAccountProxyManager::Initialize();
  const auto& account = Account::ZMBaseAccountProxyManager::Instance();
  EXPECT_FALSE(account.IsUserLoggedIn());
  EXPECT_EQ(account.TryGetUserData(), std::nullopt);
}

}  // namespace
}  // namespace ZM::Base
