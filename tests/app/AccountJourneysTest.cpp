#include "account/desk/OutsideWorld.h"
#include "app/Device.h"
#include "engine/run/ScriptCommands.h"
#include "engine/web/WebClient.h"
#include "support/LogLines.h"

#include <boost/json.hpp>
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <set>

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

namespace {

struct AccountJourneys : Device {
  std::string SignIn() { return Play("scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n sign-in\n wait 1\n quit"); }
  /// Starts the application, whose backend answers so to the question for the family.
  std::string StartWith(const std::string& answer, std::string_view then) {
    backend.AddFault(fmt::format(R"({{"path": "/account/refresh", {}}})", answer));
    const std::string broken = Play(fmt::format("agreed\n {}\n quit", then));
    backend.ClearFaults();
    return broken;
  }
};

constexpr auto kStillSignedIn = "see WelcomeBackText 60\n text WelcomeBackText \"Welcome Back, 乐乐\"";
constexpr auto kSignedOut =
    "see MyCenterBtn 60\n gone LeftDoor 10\n tap MyCenterBtn\n unlock\n see LKOfficalWeChatPopup/Sheet\n key Escape\n"
    " text ZMAccount/ServiceFace/Label \"Sign Up | Log In\"";

TEST_F(AccountJourneys, OnlyARefusedOrLostTokenEndsASignInAtTheNextStart) {
  ASSERT_EQ(SignIn(), "");
  EXPECT_EQ(Play(fmt::format("agreed\n {}\n quit", kStillSignedIn)), "");
  const std::string expected = "expect \"Problem fetching account data\"\n ";
  for (const char* fault :
       {R"("refuse": true)", R"("cutAfter": 60)", R"("answer": {"status": 503, "body": "{\"code\": 503}"})"}) {
    EXPECT_EQ(StartWith(fault, "expect \"/account/refresh\"\n" + expected + kStillSignedIn), "") << fault;
  }
  const auto answer = [](int code) { return fmt::format(R"("answer": {{"body": "{{\"code\": {}}}"}})", code); };
  for (const int code : {1005, 1006, 1010, 1012, 1014, 1017, 1041, 1042, 1045, 3000, 3001,
                         4026, 4029, 4032, 4033, 4044, 400,  404,  500,  9999}) {  // all others of the local backend,
                                                                                   // and one that nobody knows
    EXPECT_EQ(StartWith(answer(code), expected + kStillSignedIn), "") << code;
  }
  const char* logInAgain =
      "This device has been logged out of your account. Log in again, and your children's stars come back.";
  const char* gone = "Your account has been deleted, so this device is logged out.";
  const auto isTold = [](const char* news) {
    return fmt::format("gone Starter 60\n text MessageText \"{}\"\n tap RightButton\n {}", news, kSignedOut);
  };
  for (const auto& [code, news] : {std::pair(1070, logInAgain), {1080, logInAgain}, {4021, gone}}) {
    EXPECT_EQ(StartWith(answer(code), expected + isTold(news)), "") << code;
    ASSERT_EQ(SignIn(), "");
  }
  engine::Files::Delete(engine::Files::DataFolder() / "credentials/ZMAccountDataKey");
  EXPECT_EQ(Play(fmt::format("agreed\n {}\n quit", isTold(logInAgain))), "") << "the desktop has a new keyring";
}

TEST_F(AccountJourneys, AFamilyWhoseRecordHasLostItsAddressIsAskedForIt) {
  ASSERT_EQ(SignIn(), "");
  const auto file = engine::Files::DataFolder() / "preferences.json";
  std::string settings = engine::Files::ReadText(file).value();
  const std::string address = "lin@family.example";
  for (std::size_t at = 0; (at = settings.find(address)) != std::string::npos;) settings.erase(at, address.size());
  WriteFile(file, std::string_view(settings));
  // WeChat's module doesn't know yet whom to ask.
  EXPECT_EQ(Play(fmt::format("agreed\n expect \"No region data\"\n expect \"Not a web address\"\n"
                             " expect \"HTTP Error: 0\"\n {}\n quit",
                             kStillSignedIn)),
            "");
  EXPECT_THAT(engine::Files::ReadText(file), testing::Optional(HasSubstr(address)));
}

/// As a person starts it, the post box needs its key.
TEST_F(AccountJourneys, AMessageShowsOverTheWindowAndOpens) {
  const BackendProcess ofAPerson({}, false);
  static std::string key;
  key = ofAPerson.PostBox().substr(ofAPerson.PostBox().find('=') + 1);
  const auto file = engine::Files::DataFolder() / "message.run";
  WriteFile(file, std::string_view("scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n tap MyCenterBtn\n unlock\n"
                                   " see LKOfficalWeChatPopup/Sheet\n key Escape\n tap ZMAccount\n see Words/Message\n"
                                   " type 13800138000\n key Return\n see Words/From\n wait 1\n"
                                   " text Words/From \"Text message to +8613800138000\"\n tap Words/Message\n"
                                   " see page \"Your code is\"\n quit"));
  auto options = engine::RunOptions::Read({"--headless", "--script", file, "--backend", ofAPerson.Address()});
  options.prepare.push_back([] { ZM::Account::OutsideWorld::Instance().key = key; });
  EXPECT_EQ(engine::MainLoop(options).Run(), "");
}

/// The backend renews a week-old token, and ends it when the new one is used; but the carrier's SDK keeps the one that
/// it has.
TEST_F(AccountJourneys, AfterOneTapTheCarriersTokenHoldsForWeeks) {
  ASSERT_EQ(
      Play("edition huawei\n scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n tap MyCenterBtn\n unlock\n"
           " see LKOfficalWeChatPopup/Sheet\n key Escape\n tap ZMAccount\n see BtnContinue\n"
           " tap ToggleAgreement/Box\n tap BtnContinue\n see ZMAccountUIGenericPopup\n tap ButtonOne\n wait 1\n quit"),
      "");
  for (int week = 0; week < 3; ++week) {
    EXPECT_EQ(Play("edition huawei\n agreed\n see WelcomeBackText 60\n see MyCenterBtn 30\n wait 2\n quit"), "")
        << week;
    backend.Control("POST", "later", R"({"seconds": 604800})");
  }
  std::set<std::string> tokens;
  for (const auto& request : backend.Requests()) {
    if (request.headers.contains("Authorization")) tokens.insert(request.headers.at("Authorization"));
  }
  EXPECT_THAT(tokens, testing::ElementsAre(testing::StartsWith("Ruvo ")));

  WriteFile(engine::Files::DataFolder() / "credentials/ZMQDSToken", "one that has ended");
  EXPECT_EQ(Play("edition huawei\n agreed\n expect \"401\"\n see WelcomeBackText 60\n wait 2\n quit"), "")
      << "the account has its own";
}

/// The backend answers the next question for the family at once, but its answer takes three seconds.
engine::Routine LateRecord(engine::ScriptLine) {
  engine::WebClient::Get().TestFaults() = {{.address = "/account/refresh", .stall = 3, .times = 1}};
  co_return;
}

/// The child isn't there yet when the slow answer leaves, and plays when it comes.
TEST_F(AccountJourneys, AnAnswerFromBeforeANewChildTakesNothingFromIt) {
  engine::ScriptCommands::Add({"late-record", "", "", LateRecord});
  backend.AddFault(R"({"path": "/s/kid/upsert", "times": 1, "answer": {"status": 503}})");
  ASSERT_EQ(Play("expect \"503\"\n agreed\n see MyCenterBtn 60\n gone LeftDoor 10\n sign-in\n wait 1\n"
                 " tap MyCenterBtn\n unlock\n see LKOfficalWeChatPopup/Sheet\n key Escape\n tap ZMAccount\n"
                 " tap BtnAddProfile\n see BtnFinish\n tap InputField_Nickname/Input\n type 小本\n late-record\n"
                 " tap BtnFinish\n see ErrorPopupComponent/MessageText\n wait 1\n tap BtnFinish\n see BtnEditAccount\n"
                 " kid 3\n wait 6\n quit"),
            "");
  EXPECT_EQ(Play("agreed\n see WelcomeBackText 60\n text WelcomeBackText \"Welcome Back, 小本\"\n quit"), "");
}

TEST_F(AccountJourneys, AFamilyIsGoneOnceTheDiskHoldsNothingOfIt) {
  const std::string toAccount =
      "expect \"can't be written\"\n agreed\n see MyCenterBtn 60\n gone LeftDoor 10\n sign-in 4 +8613800138000\n"
      " wait 1\n tap MyCenterBtn\n unlock\n see LKOfficalWeChatPopup/Sheet\n key Escape\n tap ZMAccount\n see "
      "BtnEditAccount\n";
  const std::string news =
      " see MessageText\n tap RightButton\n wait 1\n see MessageText\n disk free\n shot full-disk.png\n tap "
      "RightButton\n";
  const auto settings = [] {
    return engine::Files::ReadText(engine::Files::DataFolder() / "preferences.json").value();
  };

  ASSERT_EQ(
      Play(toAccount + " tap BtnLogout\n disk full\n tap ButtonOne\n" + news + " wait 1\n gone MessageText\n quit"),
      "");
  EXPECT_THAT(settings(), Not(HasSubstr("乐乐")));
  ASSERT_EQ(Play(toAccount +
                 " tap BtnEditAccount\n tap BtnDeleteAccount\n tap ButtonOne\n see Words/From\n disk full\n"
                 " type-code\n" +
                 news + " see ZMAccountUIGenericPopup\n quit"),
            "");
  EXPECT_THAT(settings(), Not(HasSubstr("乐乐")));
}

TEST_F(AccountJourneys, ASignInThatTheDiskRefusesIsNoNewsOnceTheFamilyIsSignedOut) {
  EXPECT_EQ(Play("expect \"can't be\"\n scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n disk full\n"
                 " sign-in\n see MessageText\n sign-out\n gone MessageText 1\n quit"),
            "");
}

TEST_F(AccountJourneys, ASignInIsStoredInTheEndOnceTheDiskHasRoom) {
  ASSERT_EQ(Play("expect \"can't be\"\n scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n disk full\n sign-in\n"
                 " see MessageText\n tap LeftButton\n wait 2\n disk free\n wait 2\n quit"),
            "");
  EXPECT_EQ(Play(fmt::format("agreed\n {}\n quit", kStillSignedIn)), "");
}

TEST_F(AccountJourneys, AFamilyStaysWhereSomethingElseAnswersItsDeletion) {
  backend.AddFault(R"({"path": "/s/account/delete", "answer": {"status": 200, "body": "{\"error\": \"busy\"}"}})");
  ASSERT_EQ(
      Play("agreed\n see MyCenterBtn 60\n gone LeftDoor 10\n sign-in 4 +8613800138000\n wait 1\n tap MyCenterBtn\n"
           " unlock\n see LKOfficalWeChatPopup/Sheet\n key Escape\n tap ZMAccount\n see BtnEditAccount\n"
           " tap BtnEditAccount\n tap BtnDeleteAccount\n tap ButtonOne\n see Words/From\n type-code\n wait 3\n"
           " gone ZMAccountUIGenericPopup 0\n shot unheard.png\n quit"),
      "");
  EXPECT_EQ(Play(fmt::format("agreed\n {}\n quit", kStillSignedIn)), "");
}

TEST_F(AccountJourneys, NothingSecretReachesTheLog) {
  LogLines log;
  engine::log::SetEchoMessages(true);  // as with --log
  ASSERT_EQ(
      Play("scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n tap MyCenterBtn\n unlock\n"
           " see LKOfficalWeChatPopup/Sheet\n key Escape\n tap ZMAccount\n"
           " see ZMAccountUIPanelMobileAuthentication\n type 13800138000\n key Return\n see Words/From\n type-code\n"
           " tap ToggleAgreement/Box\n tap BtnLoginSignUp\n see ZMAccountUIGenericPopup\n gone ZMLoadingPopup 10\n"
           " tap ButtonOne\n see BtnFinish\n type 小树\n shot who-learns.png\n tap BtnFinish\n"
           " see ZMAccountUIPanelAccountSettings\n wait 1\n shot family.png\n quit"),
      "");
  engine::log::SetEchoMessages(false);
  const std::string code(boost::json::parse(backend.Control("GET", "letters")).at(0).at("code").as_string());
  const auto token = engine::Files::ReadText(engine::Files::DataFolder() / "credentials/ZMAccountDataKey");
  const auto lines = log.Take();
  EXPECT_THAT(lines, Contains(HasSubstr("Account_Profile_Info")));
  for (const std::string& secret : {std::string("13800138000"), std::string("小树"), code, token.value()}) {
    EXPECT_THAT(lines, Not(Contains(HasSubstr(secret))));
  }
}

TEST_F(AccountJourneys, AGuestWhoMustSignInIsToldThatTheNetworkIsMissing) {
  ASSERT_EQ(Play("edition launched\n agreed\n see ZMAccountUIPanelMobileAuthentication 60\n quit"), "");
  backend.AddFault(R"({"path": "/cn/", "refuse": true})");
  backend.AddFault(R"({"path": "/us/", "refuse": true})");
  EXPECT_EQ(
      Play("edition launched\n agreed\n expect \"The answer broke off\"\n see MessageText 60\n gone Starter 60\n"
           " text LeftButton \"Play Offline\"\n tap LeftButton\n see Lesson1/你好 30\n gone LeftDoor 10\n wait 4\n"
           " tap Lesson2\n tap Lesson1/你好\n see MessageText\n shot no-network.png\n recover\n tap RightButton\n"
           " gone MessageText\n"
           " tap Lesson1/你好\n see ZMAccountUIPanelMobileAuthentication\n quit"),
      "");
}

TEST_F(AccountJourneys, AfterAStartWithoutANetworkTheCentreStillLeadsToTheAccount) {
  ASSERT_EQ(Play("agreed\n see MyCenterBtn 60\n gone LeftDoor 10\n quit"), "");
  backend.AddFault(R"({"path": "/cn/", "refuse": true})");
  backend.AddFault(R"({"path": "/us/", "refuse": true})");
  EXPECT_EQ(Play("agreed\n expect \"The answer broke off\"\n see MessageText 60\n gone Starter 60\n tap LeftButton\n"
                 " see MyCenterBtn 60\n gone LeftDoor 10\n tap MyCenterBtn\n unlock\n"
                 " see LKOfficalWeChatPopup/Sheet\n key Escape\n wait 3\n gone ZMAccount\n shot centre-offline.png\n"
                 " tap LKMyCenterWeChatBindingService\n see MessageText\n text MessageText "
                 "无法连接到服务器，请检查网络后重试。\n"
                 " shot link-offline.png\n key Escape\n gone MessageText 2\n recover\n"
                 " tap LKMyCenterWeChatBindingService\n see ZMAccountUIPanelMobileAuthentication\n key Escape\n"
                 " see ZMAccount\n shot centre-online.png\n tap ZMAccount\n"
                 " see ZMAccountUIPanelMobileAuthentication\n quit"),
            "");
}

TEST_F(AccountJourneys, ASuspendedFamilyIsToldAndSignedOut) {
  ASSERT_EQ(SignIn(), "");
  backend.Control("POST", "suspended", R"({"name": "lin", "is": true})");
  EXPECT_EQ(Play("expect \"401\"\n agreed\n see ZMAccountUIGenericPopup 60\n gone Starter 60\n shot suspended.png\n"
                 " text Card/Message \"Your account has been suspended\"\n key Escape\n"
                 " gone ZMAccountUIGenericPopup\n " +
                 std::string(kSignedOut) + "\n quit"),
            "");
}

}  // namespace
