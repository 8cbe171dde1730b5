/*
 * Checks when a stored deep link is run, kept back or handed over by a second start. Link writes
 * the name and the URL into the preferences, Focus raises the focus event through the persistent
 * listener, and Garden notes the URL in the shared Doings list, which the tests read. Nothing runs
 * on focus until TryToRunAccessPoint has been called once, so the order of these calls is what
 * most of the tests are about.
 */
#include "engine/assets/Resources.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Preferences.h"
#include "engine/native/Desktop.h"
#include "engine/native/Links.h"
#include "engine/run/Application.h"
#include "framework/TestModules.h"
#include "framework/TestPopups.h"
#include "framework/ZMBase.h"
#include "framework/deeplinks/ZMDeepLinker.h"
#include "framework/deeplinks/ZMDeepLinkerListener.h"
#include "framework/events/DataEvents.h"
#include "framework/proxies/ZMBaseParentsLockProxyManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

struct Garden : IZMDeepLinker {
  std::string AccessPoint() const override { return "Garden"; }
  void OnAccessPointTriggered() override {
    // The note comes before the throw, so the list shows that the handler was reached. The URL is
    // read from the preferences here, so it must still be stored while the handler runs.
    Doings::Get().all.push_back(engine::Preferences::Text(ZMDeepLinker::AccessPointURLKey));
    throw std::runtime_error("the gate is stuck");
  }
};
ENGINE_DESCRIBE(Garden, (IZMDeepLinker), ())

struct OpenGate : IZMBaseParentsLockProxy {
  // Answers yes before Show returns, so nothing behind the lock has to wait in a test.
  void Show(engine::Callback<bool> outcome, const std::string&) override { outcome(true); }
};
ENGINE_DESCRIBE(OpenGate, (IZMBaseParentsLockProxy), ())

/// A module that covers the screen when it likes.
struct Curtain : ZMBaseGameProxy {
  struct State {
    bool isDrawn = false;
  };
  std::string GetModuleKey() const override { return "Curtain"; }
  // The flag lives in the world and not in the proxy, so a test can set it without getting hold of
  // the module's instance.
  bool IsModuleOnScreen() const override { return engine::World::Get().Part<State>().isDrawn; }
};
ENGINE_DESCRIBE(Curtain, (ZMBaseGameProxy), ())

struct DeepLinkerTest : testing::Test {
  DeepLinkerTest() {
    engine::Resources::AddShipped();
    engine::RegisterClasses<Garden, OpenGate, Curtain, TestPopups>();
    ZMBase::Instance();
  }
  void Link(const char* name) {
    engine::Preferences::SetText(ZMDeepLinker::AccessPointKey, name);
    engine::Preferences::SetText(ZMDeepLinker::AccessPointURLKey, "inkleaf://garden?flower=3");
  }
  void Focus() { world.Persistent<ZMDeepLinkerListener>("ZMDeepLinkerListener").OnFocus(true); }

  engine::World world;
};

TEST_F(DeepLinkerTest, ALinkRunsOnceEvenIfItFails) {
  // The odd spelling is deliberate: it must still find Garden, because names are matched without
  // regard to case.
  Link("gaRDen");
  Focus();
  EXPECT_THAT(Doings::Get().all, IsEmpty()) << "the modules are not launched yet";
  ZMDeepLinker::Instance().TryToRunAccessPoint();
  // Had the link survived the exception, this second focus would note the URL again and the list
  // would hold two entries.
  Focus();
  EXPECT_THAT(Doings::Get().all, ElementsAre("inkleaf://garden?flower=3"));
  EXPECT_FALSE(engine::Preferences::Has(ZMDeepLinker::AccessPointURLKey));
}

TEST_F(DeepLinkerTest, ALinkWaitsWhileAModuleCoversTheScreen) {
  bool& isDrawn = world.Part<Curtain::State>().isDrawn;
  // No link is stored yet, so this runs nothing; it only lets the later focus events run one.
  ZMDeepLinker::Instance().TryToRunAccessPoint();
  isDrawn = true;
  Link("Garden");
  Focus();
  EXPECT_TRUE(ZMDeepLinker::HasAccessPointData());
  isDrawn = false;
  Focus();
  EXPECT_FALSE(ZMDeepLinker::HasAccessPointData());
}

TEST_F(DeepLinkerTest, ASecondStartHandsItsLinkOver) {
  // Until a mailbox is open nobody can take the link, and the caller learns this from the false.
  EXPECT_FALSE(engine::Links::HandOver("inkleaf://Garden", 0));
  engine::Links::Get().OpenMailbox();
  ZMDeepLinker::Instance().TryToRunAccessPoint();
  engine::Owner window;
  int calls = 0;
  engine::Links::Get().onCalled.Add(&window, [&] { ++calls; });
  EXPECT_TRUE(engine::Links::HandOver("inkleaf://Garden/?flower=4", 0));
  // An empty hand-over succeeds as well but does not raise onCalled, so the count below stays at
  // 1.
  EXPECT_TRUE(engine::Links::HandOver("", 0)) << "a start without a link";
  world.Run(0.1);
  EXPECT_EQ(calls, 1);
  EXPECT_THAT(Doings::Get().all, ElementsAre("inkleaf://Garden/?flower=4"));
}

TEST_F(DeepLinkerTest, AnUnknownPlaceMayBeInANewerVersion) {
  Link("Moon");
  ZMDeepLinker::Instance().TryToRunAccessPoint();
  // The popup waits for the backend's data, which brings the store's address.
  EXPECT_THAT(ShownPopups::Get().all, IsEmpty());
  ZMBase::Instance().RuntimeCoreData().gameInformationData.storeURL = "https://store.example/inkleaf";
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Publish();
  ASSERT_EQ(ShownPopups::Get().all.size(), 1u);
  ShownPopups::Get().all.back().onClosed(false);
  EXPECT_THAT(engine::Desktop::Asked(), IsEmpty());
  ShownPopups::Get().all.back().onClosed(true);
  EXPECT_THAT(engine::Desktop::Asked(), ElementsAre(Contains("https://store.example/inkleaf")));

  // A blank address counts as none, and the store page of the backend is opened instead. The same
  // popup's callback is used again, so the address is looked up when it closes, not when it is
  // shown.
  ZMBase::Instance().RuntimeCoreData().gameInformationData.storeURL = " ";
  engine::Application::SetBackend("http://backend.example");
  ShownPopups::Get().all.back().onClosed(true);
  EXPECT_THAT(engine::Desktop::Asked().back(), Contains("http://backend.example/pages/store.html"));
}

}  // namespace
}  // namespace ZM::Base
