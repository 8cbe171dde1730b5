#include "engine/native/NativeDialogs.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "support/ShippedAssets.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMGenericPopupUI.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

struct PermissionTest : testing::Test {
  const ShippedAssets assets;
  engine::World world;
  std::unique_ptr<ZMPermissionHandler> handler;
  std::string story;
  const ZMPermissionData microphone{ZMPermissionType::Microphone};

  void Begin(const std::string& locale) {
    engine::Application::SetLocale(locale);
    ZM::Base::ZMBase::Instance().RuntimeCoreData().baseInformationData.killOutgoingTraffic = true;
    handler = std::make_unique<ZMPermissionHandler>();
    handler->Initialize();
    world.Settle();
    handler->OnPermissionRequestAuthorized.Add(handler.get(), [this](const std::string& type) { story += "+" + type; });
    handler->OnPermissionRequestDenied.Add(handler.get(), [this](const std::string& type) { story += "-" + type; });
  }
  void Answer(bool yes) {
    auto& popup = *world.Find<ZM::Base::GenericPopup::ZMGenericPopupUI>();
    (yes ? popup.rightButton : popup.leftButton)->Click();
    world.Run(0.2);
  }
};

TEST_F(PermissionTest, IsAskedForRefusedAndGrantedInTheSettings) {
  Begin("en-US");
  EXPECT_FALSE(handler->HasPermission(microphone));
  EXPECT_TRUE(handler->CanRequestPermission(microphone));
  engine::NativeDialogs::Instance().AnswerNext("Don't allow");
  handler->RequestPermission(ZMPermissionRequestData(ZMPermissionType::Microphone));
  world.Run(0.2);
  EXPECT_EQ(story, "-RECORD_AUDIO");
  EXPECT_FALSE(handler->CanRequestPermission(microphone));

  handler->ShowSettingsPopup(ZMPermissionType::Microphone,
                             engine::Bind(handler.get(), [this](bool went) { story += went ? " went" : " stayed"; }));
  world.Run(0.1);
  EXPECT_EQ(world.Find<ZM::Base::GenericPopup::ZMGenericPopupUI>()->messageText->text,
            "To use this, please allow access to the microphone in the settings.");
  Answer(false);
  EXPECT_EQ(story, "-RECORD_AUDIO stayed");
}

TEST_F(PermissionTest, ChineseStoresWantAReasonFirst) {
  Begin("zh-CN");
  handler->RequestPermission(ZMPermissionRequestData(ZMPermissionType::Microphone));
  world.Run(0.1);
  EXPECT_TRUE(engine::NativeDialogs::Instance().Asked().empty());
  EXPECT_EQ(world.Find<ZM::Base::GenericPopup::ZMGenericPopupUI>()->messageText->text,
            "我们需要使用麦克风，以便孩子练习说话。");
  Answer(false);
  EXPECT_EQ(story, "-RECORD_AUDIO");
  handler->RequestPermission(ZMPermissionRequestData(ZMPermissionType::Microphone));
  world.Run(0.1);
  Answer(true);
  EXPECT_EQ(story, "-RECORD_AUDIO+RECORD_AUDIO");
}

TEST_F(PermissionTest, ADevelopersMachinePlaysTheDevice) {
  engine::Application::SetPlatform(engine::RunPlatform::Editor);
  Begin("en-US");
  const ZMPermissionData camera{ZMPermissionType::Camera};
  auto& dialogs = engine::NativeDialogs::Instance();
  dialogs.AnswerNext("Allow");
  handler->RequestPermission(ZMPermissionRequestData(ZMPermissionType::Camera));
  world.Run(0.2);
  EXPECT_TRUE(handler->HasPermission(camera));
  EXPECT_FALSE(handler->CanRequestPermission(camera));

  dialogs.AnswerNext("CAMERA: allowed");  // switched off
  dialogs.AnswerNext("Close");
  handler->ShowAppSettings();
  world.Run(0.2);
  EXPECT_FALSE(handler->HasPermission(camera));
  handler->RequestPermission(ZMPermissionRequestData(ZMPermissionType::Camera));
  world.Run(0.2);
  EXPECT_EQ(story, "+CAMERA-CAMERA");
}

}  // namespace
}  // namespace Inkleaf
