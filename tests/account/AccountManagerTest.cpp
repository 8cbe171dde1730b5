#include "account/ZMAccount.h"
#include "account/ZMAccountHelper.h"
#include "account/family/DeletionLetter.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIPanelProfile.h"
#include "account/steps/ZMAccountFlowStepProfile.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/native/Credentials.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "framework/ZMBase.h"
#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "support/BackendCaller.h"
#include "support/FullDisk.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <boost/json.hpp>
#include <gmock/gmock.h>

#include <filesystem>

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace ZM::Account {
namespace {

constexpr const char* kPassword = "gar\"den\\123";

ZMAccountManager& Account() { return ZMAccountManager::Instance(); }

struct AccountManagerTest : testing::Test, engine::Owner {
  BackendProcess backend;
  const ShippedAssets assets;
  std::optional<engine::World> world;
  std::vector<int> codes;
  const ZMAccountManager::Answer answer = engine::Bind(this, [this](int code) { codes.push_back(code); });

  AccountManagerTest() { Restart(); }
  ~AccountManagerTest() override { engine::Application::SetBackend(""); }

  void Restart() {
    world.reset();
    world.emplace();
    engine::Application::SetBackend(backend.Address());
    Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.regionsEndpoints = {{"China", backend.Address()},
                                                                                       {"Global", backend.Address()}};
    Account().Initialize();
  }
  void Settle() {
    world->Run(0.1);
    world->Settle();
    world->Run(0.1);
  }
  void SignUp(const std::string& address) {
    Account().RegisterNewAccountWithEmail(address, kPassword, true, answer);
    Settle();
  }
  static std::string Field(const std::string& json, const char* name) {
    return boost::json::serialize(boost::json::parse(json).at(name));
  }
};

TEST_F(AccountManagerTest, ASignInOutlastsTheRunAndItsTokenLiesApart) {
  LogLines log;
  SignUp("lin@family.example");
  ASSERT_THAT(codes, ElementsAre(Success));
  const std::string token = Account().GetAccountToken();
  const std::int64_t kid = Account().CurrentKidProfileData().id;

  Restart();
  EXPECT_TRUE(Account().IsUserLoggedIn());
  EXPECT_FALSE(Account().HasInitialUserData());
  EXPECT_EQ(Account().GetAccountToken(), token);
  EXPECT_EQ(Account().CurrentKidProfileData().id, kid);
  ASSERT_TRUE(engine::Preferences::Save());
  EXPECT_THAT(engine::Files::ReadText(engine::Files::DataFolder() / "preferences.json"),
              testing::Optional(Not(HasSubstr(token))));
  for (const auto& file : std::filesystem::directory_iterator(engine::Files::DataFolder() / "credentials")) {
    EXPECT_EQ(file.status().permissions(), std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
  }
  EXPECT_THAT(log.Take(), Each(testing::AllOf(Not(HasSubstr(token)), Not(HasSubstr("lin@family")),
                                              Not(HasSubstr("gar")), Not(HasSubstr("Sprout")))));

  Account().LogOut();
  Restart();
  EXPECT_FALSE(Account().IsUserLoggedIn());
  EXPECT_TRUE(std::filesystem::is_empty(engine::Files::DataFolder() / "credentials"));
}

TEST_F(AccountManagerTest, CallsAreSentAsTheyAreSigned) {
  SignUp("lin@family.example");
  const auto signUp = backend.Requests("/account/register").at(0);
  EXPECT_EQ(signUp.body, R"({"key":"lin@family.example","password":"gar\"den\\123","registerForNewsletter":"True",)"
                         R"("bundleId":"com.zumoko.inkleaf"})");
  EXPECT_EQ(signUp.headers.at("x-api-key"),
            Base::ZMBaseCryptoHelper::MD5Hash(backend.Address() + "/account/register" + signUp.body));
  EXPECT_FALSE(signUp.headers.contains("Authorization"));

  Account().UpdateKidProfile(0, "小芽", 5, "F", answer);
  Account().CheckIfAccountExist("+8613800138000",
                                engine::Bind(this, [this](int code, bool) { codes.push_back(code); }));
  Settle();
  const auto upsert = backend.Requests("/s/kid/upsert").at(0);
  EXPECT_EQ(upsert.body, R"({"id":0,"name":"小芽","birthday":5,"gender":"F"})");
  EXPECT_EQ(upsert.headers.at("Authorization"), Account().GetAccountToken());
  EXPECT_EQ(Account().Profile().kidProfileDatas.size(), 2u);
  const auto question = backend.Requests("/account/exist-qds").at(0);
  EXPECT_EQ(question.target, "/account/exist-qds?key=%2B8613800138000");
  EXPECT_EQ(question.headers.at("x-api-key"), Base::ZMBaseCryptoHelper::MD5Hash(backend.Address() + question.target));
  EXPECT_THAT(codes, Each(int{Success}));
}

TEST_F(AccountManagerTest, NoBadAnswerEndsASignIn) {
  SignUp("lin@family.example");
  const std::string token = Account().GetAccountToken();
  const auto code = engine::Bind(this, [this](int one, const auto&) { codes.push_back(one); });
  const std::vector<std::function<void()>> calls = {
      [&] { Account().SendValidationCode("+8613800138000", ZMAccountAPIValidationCodeType::Login, answer); },
      [&] { Account().LoginWithEmail("lin@family.example", kPassword, answer); },
      [&] { Account().RegisterNewAccountWithEmail("wang@family.example", kPassword, false, answer); },
      [&] { Account().ForgotPasswordWithEmail("lin@family.example", answer); },
      [&] { Account().LoginOrSignupMobilePhone("+8613800138000", "123456", "", "", answer); },
      [&] { Account().LoginOrSignupMobilePhoneWithLoginCode("code", "", "", answer); },
      [&] { Account().LoginMobileNumber("+8613800138000", "123456", answer); },
      [&] {
        Account().LoginWithToken("token", Base::ZMBaseRegion::China, Bind(this, [&](bool, int one) { answer(one); }));
      },
      [&] { Account().CheckIfAccountExist("+8613800138000", code); },
      [&] { Account().UpdateKidProfile(0, "小芽", 5, "F", answer); },
      [&] { Account().UpdateAccountEmail("wang@family.example", kPassword, answer); },
      [&] { Account().UpdatePassword(code); },
      [&] { Account().DeleteAccount(kPassword, answer); },
      [&] { Account().DeleteAccountMobileNumber("123456", answer); },
      [&] { Account().BindToThirdParty("huawei", "{}", "", answer); },
      [&] { Account().UnbindFromThirdPartyLoginProvider("huawei", answer); },
      [&] { Account().RefreshAccountData(); },
  };
  Account().OnAccountDataRefreshFailed.Add(this, [this](int one) { codes.push_back(one); });
  for (const char* fault :
       {R"("answer": {"body": ""})", R"("answer": {"body": "<html>"})", R"("answer": {"body": "{\"error\":\"busy\"}"})",
        R"("cutAfter": 9)", R"("answer": {"status": 502, "body": "{\"code\":0,\"data\":{\"id\":\"9\"}}"})",
        R"("answer": {"body": "{\"code\":\"0\",\"data\":7}"})", R"("refuse": true)"}) {
    for (const char* path : {"/account/*", "/gaccount/*", "/code/*", "/s/*"}) {
      backend.AddFault(fmt::format(R"({{"path": "{}", {}}})", path, fault));
    }
    codes.clear();
    for (const auto& call : calls) call();
    Settle();
    EXPECT_THAT(codes, testing::AllOf(testing::SizeIs(calls.size()), Each(int{NoInternet}))) << fault;
    backend.ClearFaults();
  }
  engine::WebClient::Get().TestFaults().push_back({.address = "/account/refresh", .stall = 100});
  codes.clear();
  Account().RefreshAccountData();
  world->Run(60);
  EXPECT_THAT(codes, ElementsAre(NoInternet));
  EXPECT_EQ(Account().GetAccountToken(), token);
  Restart();
  EXPECT_TRUE(Account().IsUserLoggedIn());
}

/// Else the results of its children would be kept for nobody.
TEST_F(AccountManagerTest, ARecordOfNobodyReplacesNoFamily) {
  SignUp("lin@family.example");
  const std::string id = Account().Profile().id;
  const std::int64_t kid = Account().CurrentKidProfileData().id;
  const std::string strange = R"({"id":"9","kidProfileDatas":[{"id":77}]})", empty = R"({"id":")" + id + R"("})";
  const std::string withoutAddress = fmt::format(R"({{"id":"{}","kidProfileDatas":[{{"id":{}}}]}})", id, kid);
  for (const std::string& record : {strange, empty, withoutAddress}) {
    const boost::json::object answered = {{"code", 0}, {"data", boost::json::parse(record)}};
    const boost::json::object fault = {
        {"path", "/account/refresh"}, {"times", 1}, {"answer", {{"body", boost::json::serialize(answered)}}}};
    backend.AddFault(boost::json::serialize(fault));
    Account().RefreshAccountData();
    Settle();
    EXPECT_EQ(Account().Profile().id, id);
    EXPECT_EQ(Account().CurrentKidProfileData().id, kid) << record;
    EXPECT_EQ(Account().GetAccountType(), ZMAccountData::Email) << record;
  }
}

TEST_F(AccountManagerTest, AnAnswerBringsNobodyBackWhoHasLeft) {
  SignUp("lin@family.example");
  Account().RefreshAccountData();
  Account().UpdateKidProfile(0, "小芽", 5, "F", answer);
  Account().LogOut();
  SignUp("wang@family.example");
  EXPECT_EQ(Account().Profile().email, "wang@family.example");
  EXPECT_EQ(Account().Profile().kidProfileDatas.size(), 1u);
  EXPECT_THAT(codes, testing::UnorderedElementsAre(Success, Success, NoInternet));
}

/// The backend has answered before the newer question, but the answer comes after that one's.
TEST_F(AccountManagerTest, AnOldRecordReplacesNoNewerOne) {
  SignUp("lin@family.example");
  const auto late = [](const char* path) {
    engine::WebClient::Get().TestFaults() = {{.address = path, .stall = 3, .times = 1}};
  };
  late("/account/refresh");
  Account().RefreshAccountData();
  world->Run(1);
  Account().UpdateKidProfile(0, "小树", 5, "F", answer);
  world->Run(1);
  ASSERT_EQ(Account().Profile().kidProfileDatas.size(), 2u);
  const std::int64_t added = Account().Profile().kidProfileDatas.back().id;
  Account().SetActiveKid(added);
  world->Run(4);
  EXPECT_EQ(Account().CurrentKidProfileData().id, added);

  late("/s/kid/upsert");
  Account().UpdateKidProfile(added, "小苗", 5, "F", answer);
  world->Run(1);
  Caller{backend.Address(), Account().GetAccountToken()}.Post(
      "/s/kid/upsert", {{"id", added}, {"name", "小花"}, {"birthday", 5}, {"gender", "F"}});  // on another device
  Account().RefreshAccountData();
  world->Run(4);
  EXPECT_EQ(Account().CurrentKidProfileData().name, "小花");
  EXPECT_THAT(codes, ElementsAre(Success, Success, Success));
}

TEST_F(AccountManagerTest, ARefusalOfAnOldTokenSignsNobodyOut) {
  SignUp("lin@family.example");
  const auto another = boost::json::parse(backend.Control("POST", "family", R"({"name": "lin", "age": 4})"));
  const std::string renewed(another.at("token").as_string());
  backend.AddFault(R"({"path": "/account/refresh", "times": 1, "answer": {"body": "{\"code\":1080}"}})");
  engine::WebClient::Get().TestFaults() = {{.address = "/account/refresh", .stall = 3, .times = 1}};
  Account().RefreshAccountData();
  backend.AddFault(fmt::format(
      R"({{"path": "/s/uis/*", "answer": {{"body": "{{\"code\":0}}", "headers": {{"Authorization": "{}"}}}}}})",
      renewed));
  Account().ConfirmReferralPopupSeenOnAccount();
  world->Run(4);
  EXPECT_EQ(Account().GetAccountToken(), renewed);
  EXPECT_EQ(backend.Requests("/account/refresh").size(), 2u);
}

TEST_F(AccountManagerTest, ARenewedTokenIsUsedOnceItIsStored) {
  SignUp("lin@family.example");
  const std::string token = Account().GetAccountToken();
  backend.Control("POST", "later", R"({"seconds": 604800})");
  {
    const FullDisk disk;
    Account().RefreshAccountData();
    Settle();
    Account().UpdateKidProfile(0, "小树", 5, "F", answer);
    Settle();
    EXPECT_EQ(Account().GetAccountToken(), token);
    world.reset();
  }
  Restart();
  Account().RefreshAccountData();
  Settle();
  EXPECT_EQ(Account().Profile().kidProfileDatas.size(), 2u);
}

struct Leftover {
  const char* name;
  const char* record;      // in the preferences
  const char* credential;  // null: none
  bool isSignedIn;
};
void PrintTo(const Leftover& leftover, std::ostream* out) { *out << leftover.name; }

/// What a run may leave that was killed, or that was an older version's.
struct AccountLeftovers : AccountManagerTest, testing::WithParamInterface<Leftover> {};
TEST_P(AccountLeftovers, AreCompletedByTheNextStart) {
  const auto credential = engine::Files::DataFolder() / "credentials/ZMAccountDataKey";
  engine::Preferences::SetText("ZMAccountDataKey", GetParam().record);
  if (GetParam().credential) WriteFile(credential, GetParam().credential);
  Restart();
  EXPECT_EQ(Account().IsUserLoggedIn(), GetParam().isSignedIn);
  ASSERT_TRUE(engine::Preferences::Save());
  const std::string settings = engine::Files::ReadText(engine::Files::DataFolder() / "preferences.json").value();
  EXPECT_THAT(settings, Not(HasSubstr("secret")));
  EXPECT_EQ(settings.find("lin@") != std::string::npos, GetParam().isSignedIn);
  EXPECT_EQ(std::filesystem::exists(credential), GetParam().isSignedIn);
}
INSTANTIATE_TEST_SUITE_P(
    , AccountLeftovers,
    testing::Values(
        Leftover{"LogOutBeforeTheToken", R"({"IsUserLogIn": false})", "secret", false},
        Leftover{"LogOutAfterTheToken", R"({"IsUserLogIn": false})", nullptr, false},
        Leftover{"NoToken", R"({"IsUserLogIn": true, "data": {"id": "7", "email": "lin@f.example"}})", nullptr, false},
        Leftover{
            "TokenInTheRecord",
            R"({"IsUserLogIn": true, "AuthorizationToken": "secret", "data": {"id": "7", "email": "lin@f.example"}})",
            nullptr, true},
        Leftover{"TokenInALockedStore", R"({"IsUserLogIn": true, "data": {"id": "7", "email": "lin@f.example"}})", "",
                 true}),
    [](const auto& leftover) { return leftover.param.name; });

TEST_F(AccountManagerTest, ALogOutHoldsOnAFullDisk) {
  SignUp("lin@family.example");
  world->Run(1);
  {
    const FullDisk disk;
    Account().LogOut();
    EXPECT_FALSE(Account().EraseStoredData());
    world.reset();
  }
  Restart();
  EXPECT_FALSE(Account().IsUserLoggedIn());
}

TEST_F(AccountManagerTest, ARefusedTokenIsAskedAboutOnceAndThenSignedOut) {
  SignUp("lin@family.example");
  int loggedOut = 0;
  Account().OnLogOut.Add(this, [&] { ++loggedOut; });
  const auto upload = [] { ZMAccount::DownloadGameData(ZMAccount::ActiveKidId(), "{}", {}); };
  backend.AddFault(R"({"path": "/s/zmf/get", "times": 2, "answer": {"body": "{\"code\":1080}"}})");
  upload();
  upload();
  Settle();
  EXPECT_EQ(backend.Requests("/account/refresh").size(), 1u);
  EXPECT_EQ(loggedOut, 0);

  backend.AddFault(R"({"path": "/account/refresh", "answer": {"body": "{\"code\":1070}"}})");
  backend.AddFault(R"({"path": "/s/kid/upsert", "answer": {"body": "{\"code\":1070}"}})");
  Account().UpdateKidProfile(0, "小芽", 5, "F", answer);
  Settle();
  EXPECT_EQ(loggedOut, 1);
  EXPECT_FALSE(Account().IsUserLoggedIn());
}

TEST_F(AccountManagerTest, OfTwoSignInsAtOnceTheLatterCounts) {
  SignUp("lin@family.example");
  Account().LogOut();
  int signedIn = 0;
  Account().OnLoginComplete.Add(this, [&] { ++signedIn; });
  backend.Control("POST", "family", R"({"name": "wang", "age": 4})");
  backend.Control("POST", "password", R"({"name": "wang", "password": "garden123"})");
  codes.clear();
  Account().LoginWithEmail("wang@family.example", "garden123", answer);
  Account().LoginWithEmail("wang@family.example", "garden124", answer);
  Settle();
  EXPECT_THAT(codes, ElementsAre(PasswordIncorrect));
  codes.clear();
  Account().LoginWithEmail("wang@family.example", "garden123", answer);
  Account().LoginWithToken("nobody's", Base::ZMBaseRegion::Global,
                           Bind(this, [this](bool, int code) { answer(code); }));
  Settle();
  EXPECT_THAT(codes, testing::UnorderedElementsAre(NoInternet, TokenInvalid)) << "on another way";
  EXPECT_EQ(signedIn, 0);
}

TEST_F(AccountManagerTest, ALockedCredentialStoreEndsNoSignIn) {
  SignUp("lin@family.example");
  const std::string token = Account().GetAccountToken();
  WriteFile(engine::Files::DataFolder() / "credentials/ZMAccountDataKey", "");  // the store has it
  Restart();
  Account().RefreshAccountData();
  Settle();
  EXPECT_TRUE(Account().IsUserLoggedIn());
  ASSERT_TRUE(engine::Credentials::Set("ZMAccountDataKey", token));
  Account().RefreshAccountData();
  Settle();
  EXPECT_TRUE(Account().HasInitialUserData());
}

TEST_F(AccountManagerTest, AChildIsAddedOnceHoweverOftenTheNetworkBreaks) {
  SignUp("lin@family.example");
  ZMAccountHelper::Instance().CurrentKidForEditing = {.name = "小鱼", .age = 5};
  ZMAccountFlowStepProfile step;
  std::vector<int> ends;
  step.OnComplete.Add(this, [&](int status) {
    ends.push_back(status);
    step.Stop();
  });
  step.Start();
  backend.AddFault(R"({"path": "/s/kid/upsert", "refuse": true})");
  backend.AddFault(R"({"path": "/account/refresh", "times": 2, "refuse": true})");
  for (int tap = 0; tap < 3; ++tap) {
    EXPECT_THAT(ends, testing::IsEmpty());
    ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelProfile>().OnBtnContinueClicked();
    Settle();
    EXPECT_FALSE(Base::Utilities::ZMLoadingPopup::IsShowing());
  }
  EXPECT_THAT(ends, ElementsAre(static_cast<int>(ZMAccountFlowStepProfile::Status::Finished)));
  EXPECT_EQ(Account().Profile().kidProfileDatas.size(), 2u);
}

/// What a family has left on the device waits until its letter's link is used, and then goes, also after a restart.
TEST_F(AccountManagerTest, ADeletionCountsOnceTheAccountIsGone) {
  SignUp("lin@family.example");
  const auto press = [this] {
    const auto letter = boost::json::parse(backend.Control("GET", "letters")).at(0);
    const std::string link = letter.at("link").as_string().c_str();
    engine::WebClient::Get().Send(engine::WebRequest::PostForm(link));
    Settle();
  };
  press();  // the address is confirmed
  const std::string family = Account().Profile().id;
  std::vector<std::string> gone;
  const auto listen = [&] {
    Account().OnAccountDeleted.Add(this, [&](const auto& one) { gone.push_back(one.id); });
    DeletionLetter::Get().Initialize();
  };
  listen();
  {
    const FullDisk disk;  // nobody would remember to ask for its end
    Account().DeleteAccount(kPassword, answer);
    Settle();
  }
  EXPECT_EQ(codes.back(), StorageFailed);
  EXPECT_TRUE(Account().IsUserLoggedIn());
  backend.Control("POST", "later", R"({"seconds": 60})");
  Account().DeleteAccount(kPassword, answer);
  Settle();
  EXPECT_EQ(codes.back(), Success);
  Account().LogOut();
  DeletionLetter::Get().Ask();
  Settle();
  EXPECT_THAT(gone, testing::IsEmpty());

  Restart();
  listen();
  engine::WallClock::Set(engine::WallClock::Now() + std::chrono::years(9));  // the date was wrong until now
  DeletionLetter::Get().Ask();
  Settle();
  press();
  backend.AddFault(R"({"path": "/account/refresh", "times": 1, "answer": {"status": 503, "body": "{\"code\": 503}"}})");
  DeletionLetter::Get().Ask();
  Settle();
  EXPECT_THAT(gone, testing::IsEmpty());
  DeletionLetter::Get().Ask();
  DeletionLetter::Get().Ask();
  Settle();
  EXPECT_THAT(gone, ElementsAre(family));
}

TEST_F(AccountManagerTest, ADeletionThatNobodyConfirmsIsForgottenInTheEnd) {
  SignUp("lin@family.example");
  DeletionLetter& letter = DeletionLetter::Get();
  ASSERT_TRUE(letter.Await(Account().Profile(), Account().GetAccountToken()));
  const auto token = engine::Files::DataFolder() / "credentials/ZMAccountDeletionLetter";
  for (const bool isKept : {true, false}) {  // at first the device's date may have been wrong
    engine::WallClock::Set(engine::WallClock::Now() + std::chrono::days(2));
    letter.Ask();
    Settle();
    EXPECT_EQ(std::filesystem::exists(token), isKept);
  }
}

TEST_F(AccountManagerTest, EverythingIsThereBeforeASignInIsTold) {
  SignUp("lin@family.example");
  Account().LogOut();
  std::vector<std::string> told;
  Account().OnActiveKidChanged.Add(this, [&](std::int64_t) { told.push_back("kid"); });
  Account().OnAccountDataRefreshSucceeded.Add(this, [&](bool isFirst) { told.push_back(isFirst ? "data" : "again"); });
  Account().OnLoginComplete.Add(this, [&] { told.push_back("login"); });
  Account().LoginWithEmail("lin@family.example", "wrong one", answer);
  Settle();
  EXPECT_EQ(codes.back(), PasswordIncorrect);
  EXPECT_THAT(told, testing::IsEmpty());
  Account().LoginWithToken("nobody's", Base::ZMBaseRegion::Global,
                           engine::Bind(this, [this](bool, int code) { answer(code); }));
  Settle();
  EXPECT_EQ(codes.back(), TokenInvalid);
  Account().LogIn({.id = "wang", .kidProfileDatas = {{.id = 7}, {.id = 8}}}, "token");
  EXPECT_THAT(told, ElementsAre("kid", "data", "login"));
}

}  // namespace
}  // namespace ZM::Account
