#include "engine/assets/Resources.h"
#include "engine/fields/Records.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Preferences.h"
#include "engine/native/NativeClasses.h"
#include "engine/web/WebClient.h"
#include "framework/TestPopups.h"
#include "framework/ZMBase.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "framework/testmode/ZMTestModeConnector.h"
#include "support/BackendProcess.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using engine::Preferences;
using testing::ElementsAre;

/// The testers' own application on the same device.
struct Companion : engine::NativeStandIn {
  struct Desk {
    std::string wish, forwarded;
    std::vector<std::string> done;
  };
  static Desk& Get() { return engine::World::Get().Part<Desk>(); }

  Companion() {
    Offer("getStateByTag", &Companion::GetStateByTag);
    Offer("forwardActionsToTestModeApp", &Companion::Forward);
  }
  std::string GetStateByTag(const std::string& tag) {
    return tag == "ZMTestModeAction" ? std::exchange(Get().wish, {}) : std::string();
  }
  bool Forward(const std::string& actions) {
    Get().forwarded = actions;
    return true;
  }
};

struct Painter : IZMTestModeActionListener {
  std::vector<std::string> Actions() const override { return {"Paint", "Wash"}; }
  void OnActionRequested(const std::string& action) override { Companion::Get().done.push_back(action); }
};
ENGINE_DESCRIBE(Painter, (IZMTestModeActionListener), ())

struct TestModeTest : testing::Test, engine::Owner {
  TestModeTest() {
    mode().OnTestModeToggled.Add(this, [this](bool on) { toggled.push_back(on); });
  }
  ZMBaseTestMode& mode() { return ZMBaseTestMode::Instance(); }
  bool HasControls() { return mode().Object().GetBelow<ZMBaseTestModeControls>() != nullptr; }
  ZMBaseTestModeControls& Controls() {
    return *mode().Object().GetBelow<ZMBaseTestModeControls>(engine::Include::Inactive);
  }
  /// As the last start has left it.
  static void Store(bool isEnabled, ZMBaseTestModeTierType tier, ZMBaseTestModeForcedRegion region) {
    ZMBaseTestModeDataManager stored;
    stored.SetIsEnabled(isEnabled);
    stored.SetTierType(tier);
    stored.SetForcedRegion(region);
  }
  void Start() {
    ZMBase::Instance();
    world.Run(0.1);
  }

  TestScenes scenes{"ZMStarter"};
  engine::World world;
  std::vector<bool> toggled;
};

TEST_F(TestModeTest, AnOrdinaryDeviceNeverSeesIt) {
  Store(false, ZMBaseTestModeTierType::Staging, ZMBaseTestModeForcedRegion::DE);
  Start();
  EXPECT_FALSE(HasControls());
  EXPECT_FALSE(mode().IsEnabled());
  EXPECT_EQ(mode().TierType(), ZMBaseTestModeTierType::Production);
  EXPECT_EQ(mode().ForcedRegion(), ZMBaseTestModeForcedRegion::None);
  EXPECT_THAT(toggled, ElementsAre(false));
}

TEST_F(TestModeTest, ItIsRememberedAndSwitchedByItsControls) {
  Store(true, ZMBaseTestModeTierType::Staging, ZMBaseTestModeForcedRegion::DE);
  Start();
  EXPECT_TRUE(HasControls());
  EXPECT_TRUE(mode().IsEnabled());
  EXPECT_EQ(mode().TierType(), ZMBaseTestModeTierType::Staging);
  EXPECT_EQ(mode().ForcedRegion(), ZMBaseTestModeForcedRegion::DE);

  Controls().OnClickTestModeToggle();
  EXPECT_FALSE(mode().IsEnabled());
  EXPECT_EQ(mode().TierType(), ZMBaseTestModeTierType::Staging) << "until the next start";
  Controls().OnClickTestModeToggle();
  Controls().OnClickTestModeCloseButton();
  EXPECT_TRUE(mode().IsEnabled());
  EXPECT_FALSE(HasControls());
  EXPECT_THAT(toggled, ElementsAre(true, false, true));
}

TEST_F(TestModeTest, ServersAndRegionChangeWithTheNextStart) {
  using enum ZMBaseTestModeTierType;
  using Region = ZMBaseTestModeForcedRegion;
  const struct {
    std::optional<ZMBaseTestModeTierType> tier;  // which is chosen; else the region
    Region region;
    bool isRight;
    ZMBaseTestModeTierType thenTier;
    Region thenRegion;
  } cases[] = {
      {Staging, {}, true, Staging, Region::DE},        {Production, {}, true, Production, Region::None},
      {{}, Region::US, true, Preview, Region::US},     {{}, Region::US, false, Staging, Region::US},
      {{}, Region::None, true, Preview, Region::None},
  };
  engine::RegisterClasses<TestPopups>();
  for (const auto& c : cases) {
    Store(true, Preview, Region::DE);
    Start();
    mode().Initialize();
    ShownPopups::Get().answers = {c.isRight};
    c.tier ? Controls().OnTierSelected(*c.tier) : Controls().OnForcedRegionSelected(c.region);
    EXPECT_FALSE(HasControls());
    EXPECT_EQ(mode().TierType(), Preview);
    world.Run(2);
    EXPECT_EQ(mode().TierType(), c.thenTier);
    EXPECT_EQ(mode().ForcedRegion(), c.thenRegion);
    EXPECT_TRUE(world.QuitRequested());
  }
}

TEST_F(TestModeTest, ABuildCanForceIt) {
  ZMBaseRuntimeCoreData data;
  data.baseInformationData.forceTestModeOn = true;
  scenes.AddAsset("ZMBaseRuntimeData.json", engine::WriteRecord(data));
  Start();
  EXPECT_TRUE(mode().IsEnabled());
}

TEST_F(TestModeTest, IsStoredAsEarlierVersionsDid) {
  Store(true, ZMBaseTestModeTierType::Staging, ZMBaseTestModeForcedRegion::None);
  EXPECT_EQ(Preferences::Text("HQsYGCgOAiwqChgE"),
            "Mkw0BRY1AzoaJgMBBCMnDwkAAAVEcxoZGQBNRBYaDh8RLAktCz8FABMyMB4OTl9TSmsxHwkWFSsmCg4qChMFLAo5CQIICSdMUVwY");
  Preferences::SetText("HQsYGCgOAiwqChgE", "no such text");
  ZMBaseTestModeDataManager manager;
  manager.Load();
  EXPECT_FALSE(manager.Data()._isTestModeEnabled);
}

TEST_F(TestModeTest, AServerOfTheLocalNetworkGrantsTheControls) {
  const struct {
    const char* answer;
    double delay;
    bool granted;
  } cases[] = {
      {R"({"body": "open sesame"})", 0, true},
      {R"({"body": "open sesame"})", 5, true},
      {R"({"body": "open sesame"})", 7, false},
      {R"({"body": "open sesame\n"})", 0, false},
      {R"({"body": "open sesame", "status": 404})", 0, false},
  };
  BackendProcess server;
  scenes.AddAsset("servers.json",
                  fmt::format(R"({{"testMode": {{"server": "{}", "phrase": "open sesame"}}}})", server.Address()));
  Start();
  for (const auto& c : cases) {
    server.ClearFaults();
    server.AddFault(fmt::format(R"({{"path": "/test_mode.txt", "answer": {}}})", c.answer));
    engine::WebClient::Get().TestFaults() = {{.address = "test_mode", .delay = c.delay}};
    mode().Initialize();
    world.Run(8);
    EXPECT_EQ(HasControls(), c.granted) << c.answer << " after " << c.delay << " s";
    EXPECT_FALSE(mode().IsEnabled()) << "the tester does that";
    Controls().DisableControls(true);
  }
}

TEST_F(TestModeTest, TheTestersApplicationAsksForThings) {
  engine::NativeClasses::Add<Companion>("com.zumoko.nativetestmodereceiver.NativeTestModeReceiver");
  engine::NativeClasses::Add<Companion>("com.zumoko.nativetestmodereceiver.NativeTestModeActionForwarder");
  engine::RegisterClasses<Painter>();
  Start();
  const auto comeBackWith = [&](std::string wish) {
    Companion::Get().wish = std::move(wish);
    world.RaisePause(true);
    world.RaisePause(false);
  };
  comeBackWith("TestMode/ShareActionData");
  EXPECT_THAT(Companion::Get().forwarded, testing::HasSubstr("Paint;Wash;"));
  comeBackWith("TestMode/Wash");
  comeBackWith("Fly");
  EXPECT_THAT(Companion::Get().done, ElementsAre("Wash"));
  comeBackWith("TestMode/Enable");
  EXPECT_TRUE(HasControls());
  EXPECT_THAT(toggled, ElementsAre(false, true));
}

}  // namespace
}  // namespace ZM::Base
