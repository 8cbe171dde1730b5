#include "engine/native/NativeDialogs.h"
#include "engine/scene/World.h"
#include "engine/stage/Photographer.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionLocalizedMessages.h"
#include "framework/connection/ZMBaseConnectionPopupHandler.h"
#include "support/ShippedAssets.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMGenericPopupUI.h"

#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using GenericPopup::ZMGenericPopupManager;
using GenericPopup::ZMGenericPopupUI;

struct ConnectionPopupsTest : testing::Test {
  const ShippedAssets assets;
  ConnectionPopupsTest() {
    world.Part<engine::Photographer>().folder = "build/shots";
    ZMBase::Instance().RuntimeCoreData().baseInformationData.killOutgoingTraffic = true;
    popups.Initialize();
  }

  ZMGenericPopupUI& Shown(const char* picture) {
    world.Run(0.5);
    world.Part<engine::Photographer>().TakeInto(picture);
    return *world.Find<ZMGenericPopupUI>();
  }

  engine::World world;
  engine::Owner caller;
  ZMBaseConnectionPopupHandler popups;
};

TEST_F(ConnectionPopupsTest, ALinkLeadsToTheSettingsAndTheQuestionStays) {
  Inkleaf::ZMPermissionHandler permissions;
  permissions.Initialize();
  TryAgainConnectionPopupConfig config;
  config.Message = ZMBaseConnectionLocalizedMessages::ConnectToZMBackendFailedPopupOpenSettingsMessage();
  config.TryAgainCallback = engine::Bind(&caller, [](bool) { ADD_FAILURE() << "nobody has answered"; });
  popups.TryShowTryAgainPopup("ZMAccount", config);
  Shown("connection-settings.png").messageText->OnLinkClicked()("opensettings");
  EXPECT_EQ(engine::NativeDialogs::Instance().Asked().size(), 1u);
  EXPECT_TRUE(ZMGenericPopupManager::IsShowing());
  popups.ClearPendingPopups("ZMAccount");
  EXPECT_FALSE(ZMGenericPopupManager::IsShowing());
}

TEST_F(ConnectionPopupsTest, OneLetsThePersonGoOnAndOneEndsTheApplication) {
  bool wentOn = false;
  popups.ShowPartiallyOnlinePopup(engine::Bind(&caller, [&wentOn] { wentOn = true; }));
  Shown("connection-partly.png").rightButton->Click();
  EXPECT_TRUE(wentOn);
  popups.ShowAppMustClosePopup();
  ZMGenericPopupUI& last = Shown("connection-close.png");
  EXPECT_FALSE(world.QuitRequested());
  last.rightButton->Click();
  EXPECT_TRUE(world.QuitRequested());
}

}  // namespace
}  // namespace ZM::Base
