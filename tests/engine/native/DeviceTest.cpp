#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/input/RegisterInput.h"
#include "engine/native/Desktop.h"
#include "engine/native/NativeDialogView.h"
#include "engine/native/NativeObject.h"
#include "engine/native/Notifications.h"
#include "engine/native/RegisterNative.h"
#include "engine/native/RemoteSettings.h"
#include "engine/run/Application.h"
#include "engine/run/HandClock.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/scene/World.h"
#include "engine/ui/RegisterUi.h"
#include "engine/window/Clipboard.h"
#include "support/BackendProcess.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <optional>

using namespace engine;
using testing::ElementsAre;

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
struct DeviceTest : testing::Test {
  bool cameBack = false;  // after a pause
  std::optional<World> world{std::in_place};
  DeviceTest() {
    RegisterNative();
    RegisterClass<AnswerBook>();
  }

  AnswerBook& Listen(const std::string& name) { return SceneObject::Make(name).Add<AnswerBook>(); }
  void AnswerNext(const std::string& choice) { NativeDialogs::Instance().AnswerNext(choice); }
};

TEST_F(DeviceTest, PermissionsAreAskedOnceRememberedAndSwitched) {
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

TEST_F(DeviceTest, DialogsAnswerInTheWaysOfTheirClasses) {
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

TEST_F(DeviceTest, DialogsAreShownAndTapped) {
  Resources::AddShipped();
  RegisterUi();
  RegisterInput();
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
  for (HandClock clock; !player.IsOver();) clock.Frame();
  EXPECT_EQ(player.Failure(), "");
  EXPECT_EQ(sheet.heard, "action 1;");
  EXPECT_TRUE(helper.Call<bool>("hasPermission", "android.permission.CAMERA"));
}

TEST_F(DeviceTest, ASharedTextGoesToTheClipboardWithANote) {
  AnswerBook& sharing = Listen("ZMBaseNativeSharing");
  const NativeObject native = NativeObject::Class("com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid");
  native.Call("ZMBaseNativeSharingAndroid_Initialize", "ZMBaseNativeSharing", "OnSharingComplete", "OnSharingFailed");
  native.Call("ZMBaseNativeSharingAndroid_Share", "我会写字了");
  world->Frame(0.02);
  EXPECT_EQ(sharing.heard, "shared;");
  EXPECT_EQ(Clipboard::Text(), "我会写字了");
  EXPECT_EQ(Desktop::Asked().size(), 1u);
}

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
  Files::Write(program, "#!/bin/sh\nprintf '%s|' \"$@\" > '" + heard.string() + ".new'; mv '" + heard.string() +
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
    for (HandClock clock; !origin;) clock.Frame();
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
