#include "account/family/ZMAccountManager.h"
#include "app/Device.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/base/Log.h"
#include "engine/files/Preferences.h"
#include "engine/native/Desktop.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/ShownText.h"
#include "engine/ui/ObjectSearch.h"
#include "parents/about/LearningReminders.h"
#include "qa/diagnostics/ZMDiagnostics.h"
#include "support/TestScenes.h"

#include <boost/json.hpp>
#include <fmt/ranges.h>
#include <gmock/gmock.h>
#include <httplib.h>

#include <map>

// What a family does, once while nothing can be written and once while the backend answers all calls with
// {"error": "busy"}. That begins just before the taps that count. What a page then claims to be done must be so at the
// next start. Else it has to say something, and a second try works when all is well again. Nothing else is lost.
// Friends are invited on a web page, in tests/runs/wechat/offline.run.

namespace {

using engine::ObjectSearch;
using engine::Routine;
using engine::ScriptLine;

/// What a family has, on this device and at the backend: "children" are "[乐乐] 安安", of whom the first plays.
using Belongings = std::map<std::string, std::string>;

struct Deed {
  const char* name;
  std::string reach, taps;
  const char *place, *claim;  // where the page says that it is done, and a part of the text
  Belongings changes;
  std::string back = {};  // what has to come before a second try

  friend void PrintTo(const Deed& one, std::ostream* out) { *out << one.name; }
};

const std::string kStart = "scene Main\n see MyCenterBtn 60\n gone LeftDoor 10\n";
const std::string kOpen = "tap MyCenterBtn\n unlock\n see LKOfficalWeChatPopup/Sheet\n key Escape\n";
const std::string kCentre = kStart + "sign-in\n wait 1\n" + kOpen;
const std::string kFamily = kCentre + "tap ZMAccount\n see BtnEditAccount\n";
const std::string kAccount = kFamily + "tap BtnEditAccount\n see BtnDeleteAccount\n";
const std::string kByPhone = "tap ZMAccount\n see ZMAccountUIPanelMobileAuthentication\n";
const std::string kByEmail = kStart + kOpen + kByPhone + "tap BtnOverseasLoginSignUp\n see BtnForgotPassword\n";
const std::string kPhone = kStart + "sign-in 4 +8613900139000\n wait 1\n" + kOpen +
                           "tap ZMAccount\n see BtnEditAccount\n tap BtnEditAccount\n see BtnDeleteAccount\n";
const std::string kConfirm =
    "tap BtnXiaomi\n see ZMAccountUIPanelValidateThirdPartyBindCode\n see Words/From\n type-code\n";
const std::string kWeChat =
    "tap LKMyCenterWeChatBindingService\n see MessageText 10\n tap RightButton\n see Right/SaveButton\n";

std::string Task(const char* module) {
  return std::string("stand-in L03W00C1T01 ") + module +
         "\n see Lesson1/你好/Calling\n tap Lesson1/你好\n see Task1/ItemMask/HandPointing\n wait 1\n tap Task1\n"
         " wait 1\n tap RightButton\n wait 1\n tap Task1\n";  // the microphone may be used
}
const std::string kFlower = Task("samples/Two") + "see Flower 30\n wait 1\n";
const std::string kSpeak = Task("samples/SayFood") + "microphone on 30\n";
const std::string kFinish = "see FinishButton 10\n wait 0.5\n tap FinishButton\n";

const Deed kDeeds[] = {
    {"Agrees", "see FirstStepPanel/Popup\n", "tap AgreeButton\n", "MyCenterBtn", "", {}},
    {"PlaysAsAGuest", kStart + kFlower, "tap Flower\n" + kFinish, "NextButton", "", {{"stars", "2"}}},
    {"Plays", kStart + "sign-in\n" + kFlower, "tap Flower\n" + kFinish, "NextButton", "", {{"stars", "2"}}},

    {"SignsUpByPhone",
     kStart + kSpeak + "say 苹果鸡蛋牛奶\n stars 3\n" + kFinish + "until MyCenterBtn \"key Escape\"\n wait 2\n" +
         kOpen + kByPhone + "type 13800138000\n key Return\n see Words/From\n type-code\n tap ToggleAgreement/Box\n",
     "tap BtnLoginSignUp\n",
     "ZMAccountUIGenericPopup",
     "Your account is complete.",
     {{"family", "+8613800138000"}, {"children", "[Sprout]"}, {"recordings", "1"}},
     "type-code\n"},
    {"SignsUpByEmail",
     kByEmail + "tap BtnCreateNewAccount\n type \"wei@example.com\"\n key Return\n type garden123\n"
                " tap ToggleAgreement/Box\n",
     "tap BtnNext\n",
     "MessageText",
     "We sent an email",
     {{"family", "wei@example.com"}, {"children", "[Sprout]"}, {"letter", "Welcome to Inkleaf"}}},
    {"LogsIn",
     kByEmail + "type \"lin@family.example\"\n key Return\n type garden123\n",
     "tap BtnSignIn\n",
     "ZMAccountUIGenericPopup",
     "You have logged in!",
     {{"family", "lin@family.example"}, {"children", "[乐乐] 安安"}}},
    {"SignsUpWithOneTap",
     "edition huawei\n" + kStart + kOpen +
         "tap ZMAccount\n see ZMAccountUIPanelOneClickLogin\n tap ToggleAgreement/Box\n",
     "tap BtnContinue\n",
     "ZMAccountUIGenericPopup",
     "Your account is complete.",
     {{"family", "+8618888888888"}, {"children", "[Sprout]"}}},
    {"ForgetsThePassword",
     kByEmail + "tap BtnForgotPassword\n see BtnResetPassword\n type \"lin@family.example\"\n",
     "tap BtnResetPassword\n",
     "MessageText",
     "We sent an email",
     {{"letter", "Choose a new password"}}},

    {"AddsAChild",
     kFamily + "tap BtnAddProfile\n see BtnFinish\n type 小鱼\n",
     "tap BtnFinish\n",
     "ProfilesScrollRect",
     "小鱼",
     {{"children", "[乐乐] 安安 小鱼"}}},
    {"RenamesAChild",
     kFamily + "tap EditProfileButton\n see BtnFinish\n tap InputField_Nickname/Input\n type 小鱼\n",
     "tap BtnFinish\n",
     "ProfilesScrollRect",
     "小鱼",
     {{"children", "[小鱼] 安安"}}},
    {"LetsTheOtherChildPlay",
     kFamily,
     "tap 850 473\n see ButtonOne\n wait 0.5\n tap ButtonOne\n wait 0.5\n",
     "ProfilesScrollRect",
     "安安",
     {{"children", "乐乐 [安安]"}}},
    {"ChangesTheAddress",
     kAccount + "tap BtnUpdateEmail\n see ConfirmButton\n type \"wei@example.com\"\n key Return\n type garden123\n",
     "tap ConfirmButton\n",
     "MessageText",
     "We sent an email",
     {{"letter", "Your new address"}}},
    {"ChangesThePassword", kAccount, "tap BtnUpdatePassword\n", "browser", "/links?key=", {}},

    {"LinksWeChat",
     kCentre,
     "tap LKMyCenterWeChatBindingService\n",
     "MessageText",
     "绑定成功。",
     {{"links", "wechat"}}},
    {"SavesTheCodeToFollow", kCentre + kWeChat, "tap SaveButton\n", "MessageText", "已保存二维码。", {}},
    {"UnlinksWeChat",
     kCentre + kWeChat + "key Escape\n see LKMyCenterWechatUnbindingService\n",
     "tap LKMyCenterWechatUnbindingService\n see MessageText\n wait 0.5\n tap RightButton\n wait 1\n",
     "MessageText",
     "解绑微信成功",
     {{"links", ""}}},
    {"LinksThePhone",
     "edition xiaomi\n" + kPhone + kConfirm,
     "tap BtnCheckValidationCode\n",
     "ZMAccountUIGenericPopup",
     "Account binding successful!",
     {{"links", "xiaomi"}, {"letter", "Inkleaf is using your Xiaomi account"}},
     kConfirm},
    {"UnlinksThePhone",
     "edition xiaomi\n" + kPhone + kConfirm +
         "tap BtnCheckValidationCode\n see ZMAccountUIGenericPopup\n tap ButtonOne\n see BtnXiaomi\n",
     "tap BtnXiaomi\n see ButtonTwo\n wait 0.5\n tap ButtonOne\n wait 0.5\n",
     "ZMAccountUIGenericPopup",
     "Account unlinking successful!",
     {{"links", ""}}},

    {"SwitchesMusicOff",
     kCentre + "tap ZMGameSettings\n see MusicButton\n",
     "tap MusicButton\n",
     "MusicButton",
     "",
     {{"music", "off"}}},
    {"SwitchesRemindersOff",
     kCentre + "tap AboutUs\n see PrivacyPolicyButton\n tap PrivacyPolicyButton\n see PersonalisedNotificationToggle\n",
     "tap PersonalisedNotificationToggle\n",
     "PersonalisedNotificationToggle",
     "",
     {{"reminders", "off"}}},
    {"SwitchesRemindersOffAbroad",
     "abroad\n" + kCentre + "tap ZMGameSettings\n see LearningReminders\n",
     "tap LearningReminders\n",
     "LearningReminders",
     "",
     {{"reminders", "off"}}},
    {"OptsOut",
     "edition counted\n abroad\n" + kCentre + "see ZMAnalyticsPrivacy\n tap ZMAnalyticsPrivacy\n see OptOutButton\n",
     "tap OptOutButton\n",
     "OptOutSuccessfulScreen",
     "",
     {{"counting", "off"}}},
    {"SendsAReport",
     "diagnosing\n" + kStart + "see SubmitButton\n",
     "tap SubmitButton\n wait 1\n tap RightButton\n wait 1\n",
     "MessageText",
     "uploaded successfully",
     {{"report", "sent"}}},

    {"LogsOut",
     kFamily,
     "tap BtnLogout\n see ButtonOne\n wait 0.5\n tap ButtonOne\n wait 0.5\n",
     "ZMAccount/ServiceFace/Label",
     "Sign Up | Log In",
     {{"family", ""}, {"children", ""}}},
    {"DeletesTheAccount",
     kAccount + "tap BtnDeleteAccount\n see DeleteAccountButton\n type delete\n key Return\n type garden123\n",
     "tap DeleteAccountButton\n",
     "MessageText",
     "We sent an email",
     {{"family", ""}, {"children", ""}, {"letter", "Delete your account"}}},
    {"DeletesTheAccountByCode",
     kPhone + "tap BtnDeleteAccount\n see ButtonTwo\n tap ButtonOne\n see Words/From\n",
     "type-code\n",
     "ZMAccountUIGenericPopup",
     "has been deleted",
     {{"family", ""}, {"children", ""}, {"letter", ""}}},
};
/// Only with a busy backend: what was spoken lies in memory files, and the simulated disk refuses these too.
const Deed kSpeaks = {
    "Speaks", kStart + "sign-in\n" + kSpeak,        "say 苹果鸡蛋牛奶\n stars 3\n" + kFinish, "NextButton",
    "",       {{"stars", "3"}, {"recordings", "1"}}};

enum Trouble { OnAFullDisk, WithABusyBackend };

struct FamilyLife : Device, testing::WithParamInterface<std::tuple<Deed, Trouble>> {
  FamilyLife() {
    current = this;
    using engine::ScriptCommands;
    ScriptCommands::Add({"diagnosing", "", "", Nothing, +[](const ScriptLine&) {
                           EXPECT_TRUE(Inkleaf::ZMDiagnostics::WriteDiagnosticsEnabledFile(true));
                         }});
    ScriptCommands::Add({"abroad", "", "", Nothing, +[](const ScriptLine&) {
                           current->backend.ChangeSample("configuration/gameData",
                                                         R"({"countryCode": "US", "region": "Global"})");
                         }});
    ScriptCommands::Add({"look-around", "", "", LookAround});
    ScriptCommands::Add({"begin-trouble", "", "", BeginTrouble});
    ScriptCommands::Add({"hear-the-page", "", "", HearThePage});
    editions.AddAsset("editions/counted.json", R"({"analyticsInformationData": {"engineAnalyticsEnabled": false}})");
    backend.Control("POST", "family", R"({"name": "lin", "age": 4})");
    backend.Control("POST", "password", R"({"name": "lin", "password": "garden123"})");
  }

  static Routine Nothing(ScriptLine) { co_return; }

  static Routine LookAround(ScriptLine) {
    const auto& account = ZM::Account::ZMAccountManager::Instance();
    const auto& family = account.Profile();
    std::vector<std::string> children, links;
    for (const auto& kid : family.kidProfileDatas) {
      const bool plays = kid.id == account.CurrentKidProfileData().id;
      children.push_back(plays ? "[" + kid.name + "]" : kid.name);
    }
    for (const auto& platform : family.boundPlatformDatas) links.push_back(platform.platformName);
    int stars = 0, recordings = 0;
    for (const auto& course : LK::Core::LKGameUnlocker::CourseStarInfoList()) stars += course.numOfStars;
    BackendProcess& backend = current->backend;
    for (const auto& results : backend.Requests("/s/zmf/post")) {
      recordings += results.body.find("/recordings/") != std::string::npos;
    }
    const auto letters = boost::json::parse(backend.Control("GET", "letters"));
    const auto reports = httplib::Client(backend.Address()).Get("/reports");
    const auto isOn = [](const char* setting) { return engine::Preferences::Integer(setting, 1) ? "on" : "off"; };
    current->belongings = {
        {"family", family.userLoginIdentifier},
        {"children", fmt::format("{}", fmt::join(children, " "))},
        {"links", fmt::format("{}", fmt::join(links, " "))},
        {"stars", std::to_string(stars)},
        {"recordings", std::to_string(recordings)},
        {"letter", letters.as_array().empty() ? "" : letters.at(0).at("subject").as_string().c_str()},
        {"report", reports->body.starts_with("====") ? "sent" : ""},
        {"music", isOn("ZMGameSettings_Music")},
        {"counting", isOn("ZMAnalytics_Enabled")},
        {"reminders", Inkleaf::LearningReminders::AreOn() ? "on" : "off"}};
    co_return;
  }

  static Routine BeginTrouble(ScriptLine) {
    if (std::get<Trouble>(current->GetParam()) == OnAFullDisk) {
      fullDisk.emplace();
    } else {
      current->backend.AddFault(R"({"path": "*", "answer": {"status": 200, "body": "{\"error\": \"busy\"}"}})");
    }
    co_return;
  }
  void EndTrouble() {
    fullDisk.reset();
    backend.ClearFaults();
    engine::log::Deliver();  // the next start isn't to blame
  }

  /// Null where there is no such place now.
  static std::optional<std::string> TextAt(std::string_view place) {
    if (place == "browser") return engine::Desktop::Asked().empty() ? "" : engine::Desktop::Asked().back().back();
    const auto* object = ObjectSearch::Seen(place);
    if (!object) return std::nullopt;
    std::string all;
    for (const auto* text : object->GetAllBelow<engine::ShownText>()) all += text->TextOnScreen();
    return all;
  }
  static bool IsClaimed() {
    const auto text = TextAt(current->deed.place);
    return text && text->find(current->deed.claim) != std::string::npos;
  }
  /// By a popup, by the line above a form, or by a dialog of the device, which closes itself here.
  static bool IsRefused() {
    if (ObjectSearch::Seen("ButtonTwo")) return false;  // the account asks something
    const std::string claim = current->deed.claim;
    for (const char* place :
         {"MessageView/Content/MessageText", "ErrorPopupComponent/MessageText", "ZMAccountUIGenericPopup"}) {
      const auto text = TextAt(place);
      if (text && (claim.empty() || text->find(claim) == std::string::npos)) return true;
    }
    const auto& dialogs = engine::NativeDialogs::Instance().Asked();
    return !dialogs.empty() && dialogs.back().choices.size() == 1;
  }

  static Routine Do(std::string commands) {
    const auto script = engine::Script::Parse(commands, "again");
    for (const ScriptLine& line : script.Lines()) {
      co_await engine::ScriptCommands::Find(line.command)->play(line);
    }
  }
  static Routine HearThePage(ScriptLine) {
    co_await engine::RealSeconds(0.5);  // a question that was answered fades away
    if (!co_await engine::Until([] { return IsClaimed() || IsRefused(); }, 12, &engine::Time::Real)) {
      throw engine::ScriptError("the page says nothing");
    }
    co_await engine::RealSeconds(1);
    if (!IsRefused()) co_return;

    current->EndTrouble();
    co_await Do("later 60\n wait 10");
    for (const char* button : {"RightButton", "ButtonOne"}) {
      if (!ObjectSearch::Seen(button)) continue;
      co_await Do(std::string("tap ") + button + "\n wait 1");
      break;
    }
    if (!IsClaimed()) co_await Do(current->deed.back + current->deed.taps);
    if (!co_await engine::Until(IsClaimed, 30, &engine::Time::Real)) throw engine::ScriptError("a second try fails");
  }

  const Deed& deed = std::get<Deed>(GetParam());
  const TestScenes editions{};
  Belongings belongings;
  static inline FamilyLife* current;
};

TEST_P(FamilyLife, ClaimsOnlyWhatIsSoAndLosesNothing) {
  // All kinds of errors are logged meanwhile, but the script goes through.
  EXPECT_THAT(Play(deed.reach + "look-around\n begin-trouble\n" + deed.taps + "hear-the-page\n quit"),
              testing::AnyOf("", testing::HasSubstr("an error that it doesn't expect")));
  EndTrouble();
  Belongings expected = belongings;
  for (const auto& [what, after] : deed.changes) expected.at(what) = after;
  EXPECT_EQ(Play("see MyCenterBtn 60\n gone LeftDoor 10\n wait 5\n look-around\n quit"), "");
  EXPECT_EQ(belongings, expected);
}

std::string NameOf(const testing::TestParamInfo<FamilyLife::ParamType>& one) {
  const auto& [deed, trouble] = one.param;
  return std::string(deed.name) + (trouble == OnAFullDisk ? "OnAFullDisk" : "WithABusyBackend");
}
INSTANTIATE_TEST_SUITE_P(, FamilyLife,
                         testing::Combine(testing::ValuesIn(kDeeds), testing::Values(OnAFullDisk, WithABusyBackend)),
                         NameOf);
INSTANTIATE_TEST_SUITE_P(Speaking, FamilyLife,
                         testing::Combine(testing::Values(kSpeaks), testing::Values(WithABusyBackend)), NameOf);

}  // namespace
