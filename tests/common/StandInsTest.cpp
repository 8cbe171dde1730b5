#include "engine/fields/Classes.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Preferences.h"
#include "engine/native/Desktop.h"
#include "engine/native/NativeDialogView.h"
#include "engine/native/NativeObject.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/scene/World.h"
#include "engine/window/Clipboard.h"

#include <gmock/gmock.h>

#include <optional>

using namespace engine;

/// Writes down what native classes answer.
struct AnswerBook : Component {
  std::string heard;
  void OnAlertClosed(const std::string& text) { heard += "alert " + text + ";"; }
  void HandleOnActionSelected(const std::string& text) { heard += "action " + text + ";"; }
  void OnDialogPopUpCallBack(const std::string& text) { heard += "dialog " + text + ";"; }
  void OnSharingComplete(const std::string&) { heard += "shared;"; }
};
ENGINE_DESCRIBE(AnswerBook, (Component),
                (OnAlertClosed, HandleOnActionSelected, OnDialogPopUpCallBack, OnSharingComplete))

namespace {

/// What the device does for the application, without a screen in front of a person.
struct StandInsTest : testing::Test {
  bool cameBack = false;  // after a pause
  std::optional<World> world{std::in_place};
  StandInsTest() {
    RegisterAllClasses();
    RegisterClass<AnswerBook>();
  }

  AnswerBook& Listen(const std::string& name) { return SceneObject::Make(name).Add<AnswerBook>(); }
  void AnswerNext(const std::string& choice) { NativeDialogs::Instance().AnswerNext(choice); }
};

TEST_F(StandInsTest, PermissionsAreAskedOnceRememberedAndSwitched) {
  const std::string camera = "android.permission.CAMERA";
  const auto helper = [] { return NativeObject::Class("com.zumoko.permissionhelper.PermissionHelper"); };
  const auto request = [&] {
    std::string answered;
    AnswerBook& asker = Listen("Asker");
    helper().Call("requestPermission", camera,
                  NativeAnswer(&asker, [&](const std::string& text) { answered += text; }));
    EXPECT_EQ(answered, "");
    world->Run(0.1);
    return answered;
  };

  EXPECT_FALSE(helper().Call<bool>("hasPermission", camera));
  EXPECT_TRUE(helper().Call<bool>("canRequestPermission", camera));
  AnswerNext("Don't allow");
  EXPECT_EQ(request(), "Denied");

  Preferences::DeleteAll();
  world.reset();
  world.emplace();
  EXPECT_FALSE(helper().Call<bool>("canRequestPermission", camera));
  EXPECT_EQ(request(), "Denied");
  EXPECT_TRUE(NativeDialogs::Instance().Asked().empty());

  world->onPause.Add(&Listen("Page"), [&](bool paused) { cameBack = !paused; });
  AnswerNext("use the camera: not allowed");
  helper().Call("showAppSettings");
  world->Run(0.1);
  EXPECT_TRUE(cameBack);
  EXPECT_TRUE(helper().Call<bool>("hasPermission", camera));
}

TEST_F(StandInsTest, DialogsAnswerInTheWaysOfTheirClasses) {
  AnswerBook& updater = Listen("ZMUpdater");
  AnswerBook& sheet = Listen("Sheet");
  AnswerBook& storage = Listen("ZMAndroidNativePopUp");
  std::string popup;
  const NativeAnswer onPopup(&sheet, [&](const std::string& text) { popup += text; });

  for (const char* choice : {"Later", "Save", "Back", "Cancel", "Yes", "No"}) AnswerNext(choice);
  NativeObject::Class("com.zumoko.zmupdateralert.ZMUpdaterAlert")
      .Call("_ZMUpdaterShowAlertTwoButtons", "Update", "There is a new version", "Now", "Later");
  const NativeObject activity = NativeObject::New("com.zumoko.zmnativeutility.ZMNativeActionSheetAndroidActivity");
  const std::vector<std::string> actions{"Share", "Save"};
  for (int i = 0; i < 2; ++i)
    activity.Call("startActivity", "Picture", "", "Back", actions, "Sheet", "HandleOnActionSelected");
  NativeObject::Class("EngineToAndroidBridge").Call("ShowDialogPopup", "Storage", "We need it", "OK", "Cancel");
  const NativeObject native = NativeObject::Class("com.zumoko.zmnativeutility.ZMNativePopupAndroid");
  for (int i = 0; i < 2; ++i) native.Call("ShowNativePopup", "Camera", "We need it", "Yes", "No", onPopup);

  world->Run(0.5);
  EXPECT_EQ(updater.heard, "alert 1;");
  EXPECT_EQ(sheet.heard, "action 1;action -1;");
  EXPECT_EQ(storage.heard, "dialog 1;");
  EXPECT_EQ(popup, "10");
}

TEST_F(StandInsTest, DialogsAreShownAndTapped) {
  Resources::AddShipped();
  RegisterAllClasses();
  NativeDialogs::Instance().SetPresenter(std::make_shared<DialogsOnScreen>());
  AnswerBook& sheet = Listen("Sheet");
  const NativeObject activity = NativeObject::New("com.zumoko.zmnativeutility.ZMNativeActionSheetAndroidActivity");
  const std::vector<std::string> actions{"Share", "Save"};
  activity.Call("startActivity", "Picture", "What shall become of it?", "Back", actions, "Sheet",
                "HandleOnActionSelected");
  const NativeObject helper = NativeObject::Class("com.zumoko.permissionhelper.PermissionHelper");
  helper.Call("requestPermission", "android.permission.CAMERA", NativeAnswer());

  ScriptPlayer& player = ScriptPlayer::Instance();
  player.Play(Script::Parse("tap Save\ntap Allow\nwait 0.1", "dialogs"));
  while (!player.IsOver()) World::Get().Step();
  EXPECT_EQ(player.Failure(), "");
  EXPECT_EQ(sheet.heard, "action 1;");
  EXPECT_TRUE(helper.Call<bool>("hasPermission", "android.permission.CAMERA"));
}

TEST_F(StandInsTest, ASharedTextGoesToTheClipboardWithANote) {
  AnswerBook& sharing = Listen("ZMBaseNativeSharing");
  const NativeObject native = NativeObject::Class("com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid");
  native.Call("ZMBaseNativeSharingAndroid_Initialize", "ZMBaseNativeSharing", "OnSharingComplete", "OnSharingFailed");
  native.Call("ZMBaseNativeSharingAndroid_Share", "我会写字了");
  world->Frame(0.02);
  EXPECT_EQ(sharing.heard, "shared;");
  EXPECT_EQ(Clipboard::Text(), "我会写字了");
  EXPECT_EQ(Desktop::Asked().size(), 1u);
}

}  // namespace
