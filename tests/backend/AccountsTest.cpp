#include "support/BackendCaller.h"

#include <gmock/gmock.h>

#include <atomic>
#include <filesystem>
#include <thread>

using boost::json::object;
using boost::json::value;

namespace {

constexpr const char* kMum = "mum@garden.example";
constexpr const char* kNumber = "+8613812345678";
const value kSignUp = {{"key", kMum}, {"password", "garden123"}, {"registerForNewsletter", "True"}};
const value kNewKid = {{"id", 0}, {"name", "安安"}, {"birthday", 6}, {"gender", "F"}};

struct Accounts : testing::Test {
  BackendProcess backend;
  Caller phone{backend.Address()};

  int Post(const char* path, const value& body) { return CodeOf(phone.Post(path, body)); }
  value Profile() { return Json(phone.Post("/account/refresh", object())).at("data"); }
  void Later(int seconds) { backend.Control("POST", "later", fmt::format(R"({{"seconds": {}}})", seconds)); }
  /// The newest one.
  value Letter() { return boost::json::parse(backend.Control("GET", "letters")).at(0); }
  std::string Code() { return Letter().at("code").as_string().c_str(); }
  std::string Link() {
    const std::string link = Letter().at("link").as_string().c_str();
    return link.substr(link.find('/', 8));
  }
  int SendCode(int type = 12) { return Post("/code/send", {{"key", kNumber}, {"type", std::to_string(type)}}); }
  int SignIn(const std::string& code) {
    return Post("/account/mobile-login-register-bind",
                {{"key", kNumber}, {"code", code}, {"platformName", ""}, {"bindingData", ""}});
  }
  httplib::Result Press(const std::string& link, const httplib::Params& fields = {}) {
    return ClientOf(backend.Address()).Post(link, fields);
  }
};

TEST_F(Accounts, AnswerWithTheirCodes) {
  struct Case {
    const char* path;
    value body;
    int code;
  };
  const auto run = [this](const std::vector<Case>& cases) {
    for (const auto& [path, body, code] : cases) EXPECT_EQ(Post(path, body), code) << path << " " << body;
  };
  run({{"/account/register", {{"key", "mum"}, {"password", "garden123"}}, 1045},
       {"/account/register", {{"key", kNumber}, {"password", "garden123"}}, 1045},
       {"/account/register", {{"key", kMum}, {"password", "short"}}, 1017},
       {"/account/register", {{"key", kMum}, {"password", "garden123"}, {"bundleId", "another.app"}}, 1042},
       {"/account/register", kSignUp, 0},
       {"/account/register", {{"key", "Mum@Garden.example"}, {"password", "garden124"}}, 1014},
       {"/account/login", {{"key", "dad@garden.example"}, {"password", "garden123"}}, 1041},
       {"/account/login", {{"key", kMum}, {"password", "garden124"}}, 1010},
       {"/account/login", {{"key", kMum}, {"password", "garden123"}}, 4026},
       {"/account/reset-pass-url", object(), 4026}});
  const value profile = Profile();
  EXPECT_EQ(profile.at("email"), kMum);
  EXPECT_EQ(profile.at("kidProfileDatas").at(0).at("name"), "Sprout");
  EXPECT_EQ(profile.at("kidProfileDatas").at(0).at("age"), 4);

  EXPECT_EQ(Press(Link())->status, 200);
  run({{"/account/login", {{"key", kMum}, {"password", "garden123"}}, 0},
       {"/account/reset-email", {{"newEmail", "dad@garden.example"}, {"password", "garden124"}}, 1010},
       {"/account/reset-email", {{"newEmail", "dad"}, {"password", "garden123"}}, 1045},
       {"/account/reset-email", {{"newEmail", kMum}, {"password", "garden123"}}, 1014},
       {"/gaccount/forget-pass", {{"email", "dad@garden.example"}}, 1041},
       {"/s/kid/upsert", kNewKid, 0},
       {"/s/kid/upsert", kNewKid, 0},
       {"/s/kid/upsert", kNewKid, 4044},
       {"/s/kid/upsert", {{"id", 77}, {"name", "安安"}, {"birthday", 6}, {"gender", "F"}}, 1041},
       {"/s/kid/upsert", {{"id", 1}, {"name", "安安"}, {"birthday", 100}, {"gender", "F"}}, 400},
       {"/s/kid/upsert",
        {{"id", 1}, {"name", "\uFE0F"}, {"birthday", 6}, {"gender", "F"}},
        400},  // nobody could see it
       {"/code/send", {{"key", "123"}, {"type", "12"}}, 1045},
       {"/code/send", {{"key", kNumber}, {"type", "2"}}, 1041}});

  Later(366 * 24 * 3600 / 2);
  Later(366 * 24 * 3600 / 2);
  EXPECT_EQ(Post("/account/refresh", object()), 1070) << "a device that lay in a drawer";
  EXPECT_EQ(Post("/account/login", {{"key", kMum}, {"password", "garden123"}}), 0);
  EXPECT_EQ(Profile().at("kidProfileDatas").at(1).at("age"), 7) << "children grow";
}

TEST_F(Accounts, AreSignedInByACodeThatWorksOnce) {
  const auto exists = [this](const char* key) {
    return Json(phone.Get(std::string("/account/exist-qds?key=") + key)).at("data").at("exist").as_bool();
  };
  phone.language = "ChineseSimplified";
  EXPECT_EQ(SignIn("000000"), 1006) << "none was sent";
  ASSERT_EQ(SendCode(), 0);
  EXPECT_EQ(SendCode(), 1005) << "too soon";
  const std::string first = Code();
  EXPECT_FALSE(exists("13812345678"));
  EXPECT_EQ(SignIn(first), 3000);
  EXPECT_EQ(SignIn(first), 1006) << "used";
  EXPECT_TRUE(exists("13812345678"));
  EXPECT_TRUE(exists("%2B8613812345678"));
  EXPECT_FALSE(exists("%2B113812345678"));
  EXPECT_EQ(Profile().at("kidProfileDatas").at(0).at("name"), "小芽");

  Later(50);
  ASSERT_EQ(SendCode(), 0);
  const std::string wrong = Code() == "123456" ? "123457" : "123456";
  for (int guess = 0; guess < 5; ++guess) EXPECT_EQ(SignIn(wrong), 1012);
  EXPECT_EQ(SignIn(Code()), 1006) << "guessed too often";
  Later(50);
  ASSERT_EQ(SendCode(), 0);
  Later(300);
  EXPECT_EQ(SignIn(Code()), 1006) << "too late";
  for (int more = 3; more < 10; ++more, Later(50)) ASSERT_EQ(SendCode(), 0);
  EXPECT_EQ(SendCode(), 1005) << "the eleventh of a day";
  Later(-86'400);
  EXPECT_EQ(SendCode(), 0) << "the clock was ahead";

  ASSERT_EQ(SendCode(13), 0);
  EXPECT_EQ(Post("/s/account/delete", {{"code", Code()}}), 0);
  EXPECT_EQ(boost::json::parse(backend.Control("GET", "letters")).as_array().size(), 0u);
  EXPECT_EQ(Post("/account/refresh", object()), 4021);
  ASSERT_EQ(SendCode(), 0);
  EXPECT_EQ(SignIn(Code()), 3000) << "begins empty";
}

TEST_F(Accounts, ShutAfterTenWrongPasswords) {
  const auto signIn = [this](const char* password) {
    return Post("/account/login", {{"key", kMum}, {"password", password}});
  };
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  Press(Link());
  const auto guessTenTimes = [&] {
    for (int guess = 0; guess < 10; ++guess) ASSERT_EQ(signIn("garden124"), 1010);
  };
  guessTenTimes();
  EXPECT_EQ(signIn("garden123"), 1005);
  Later(839);
  const value refusal = Json(phone.Post("/account/login", {{"key", kMum}, {"password", "garden123"}}));
  EXPECT_EQ(refusal.at("code"), 1005);
  EXPECT_NEAR(refusal.at("data").at("wait").to_number<int>(), 60, 10);
  Later(61);
  EXPECT_EQ(signIn("garden123"), 0);

  guessTenTimes();
  ASSERT_EQ(Post("/gaccount/forget-pass", {{"email", kMum}}), 0);
  Press(Link(), {{"newPassword", "garden456"}});
  EXPECT_EQ(signIn("garden456"), 0) << "a new password begins anew";
}

TEST_F(Accounts, TakeASignUpAgainWhoseAnswerWasLost) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  const value family = Profile().at("id");
  phone.token.clear();
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  EXPECT_EQ(Profile().at("id"), family);
  EXPECT_EQ(Profile().at("isEmailUnconfirmed"), true);
  EXPECT_EQ(Press(Link())->status, 200) << "the one letter still holds";
  EXPECT_EQ(Profile().at("isEmailUnconfirmed"), false);
  EXPECT_EQ(Post("/account/register", kSignUp), 1014) << "logging in does from now on";
}

TEST_F(Accounts, KeepWhatChangesDuringAnotherSignUp) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  backend.ChangeSample("configuration/accountData", R"({"profileLimit": 0})");
  std::atomic<int> answer = -1;
  std::thread again([&] { answer = CodeOf(Caller{backend.Address()}.Post("/account/register", kSignUp)); });
  std::size_t kids = 1;
  for (; answer < 0 && Post("/s/kid/upsert", kNewKid) == 0; ++kids) {
  }
  again.join();
  EXPECT_EQ(answer, 0);
  EXPECT_GT(kids, 2u);
  EXPECT_EQ(Profile().at("kidProfileDatas").as_array().size(), kids);
}

TEST_F(Accounts, CorrectAnAddressThatIsMistyped) {
  const auto change = [this](const char* address, const char* password) {
    return Post("/account/reset-email", {{"newEmail", address}, {"password", password}});
  };
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  EXPECT_EQ(change("mum@graden.example", "garden124"), 1010);
  ASSERT_EQ(change("mum@graden.example", "garden123"), 0);
  EXPECT_EQ(change("mum@graden.example", "garden123"), 1005) << "too soon";
  ASSERT_EQ(change("lin@garden.example", "garden123"), 0) << "another address";
  Press(Link());
  EXPECT_EQ(Profile().at("email"), "lin@garden.example");
  EXPECT_EQ(Post("/account/login", {{"key", "lin@garden.example"}, {"password", "garden123"}}), 0);

  phone.token.clear();
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  EXPECT_EQ(Post("/account/delete", {{"password", "garden124"}}), 1010);
  EXPECT_EQ(Post("/account/delete", {{"password", "garden123"}}), 4021) << "at once, since no letter may arrive";
  EXPECT_EQ(Post("/account/refresh", object()), 4021);
}

TEST_F(Accounts, PointToTheLetterOnlyWhereOneWasSent) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  for (int letter = 1; letter < 10; ++letter) {
    Later(50);
    EXPECT_EQ(Post("/account/reset-pass-url", object()), 4026);
  }
  Later(50);
  EXPECT_EQ(Post("/account/reset-pass-url", object()), 4026) << "no eleventh today, but the tenth still works";
  Later(3600);
  EXPECT_EQ(Post("/account/reset-pass-url", object()), 1005);
}

TEST_F(Accounts, AreChangedByALinkWhoseButtonIsPressedOnce) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  const std::string confirm = Link();
  EXPECT_THAT(phone.Get(confirm)->body, testing::HasSubstr("<button"));
  EXPECT_EQ(Post("/account/login", {{"key", kMum}, {"password", "garden123"}}), 4026) << "only opened";
  EXPECT_EQ(Press(confirm)->status, 200);
  EXPECT_EQ(Press(confirm)->status, 404);
  const auto signIn = [this](const char* address, const char* password) {
    return Post("/account/login", {{"key", address}, {"password", password}});
  };
  ASSERT_EQ(signIn(kMum, "garden123"), 0);

  Caller tablet = phone;
  ASSERT_EQ(CodeOf(tablet.Post("/account/login", {{"key", kMum}, {"password", "garden123"}})), 0);
  ASSERT_EQ(Post("/gaccount/forget-pass", {{"email", kMum}}), 0);
  const std::string forgotten = Link();
  const auto refused = Press(forgotten, {{"newPassword", "short"}});
  ASSERT_EQ(refused->status, 303) << "a browser can't go back to the answer of a form";
  EXPECT_THAT(phone.Get(refused->get_header_value("Location"))->body, testing::HasSubstr("8-20"));
  EXPECT_EQ(Press(forgotten, {{"newPassword", "ｇarden 456 "}})->status, 200);  // as an input method may type it
  EXPECT_EQ(CodeOf(tablet.Post("/account/refresh", object())), 1080);
  ASSERT_EQ(signIn(kMum, "garden456"), 0);

  ASSERT_EQ(Post("/account/reset-email", {{"newEmail", "dad@garden.example"}, {"password", "garden456"}}), 0);
  EXPECT_EQ(Letter().at("to"), "dad@garden.example");
  ASSERT_EQ(signIn(kMum, "garden456"), 0) << "holds until the new one is confirmed";
  Press(Link());
  EXPECT_EQ(signIn(kMum, "garden456"), 1041);
  ASSERT_EQ(signIn("dad@garden.example", "garden456"), 0);

  ASSERT_EQ(Post("/account/delete", {{"password", "garden456"}}), 0);
  const std::string late = Link();
  Later(3600);
  EXPECT_EQ(Press(late)->status, 404);
  ASSERT_EQ(Post("/account/delete", {{"password", "garden456"}}), 0);
  EXPECT_EQ(Press(Link())->status, 200);
  EXPECT_EQ(Post("/account/refresh", object()), 4021);
  EXPECT_EQ(boost::json::parse(backend.Control("GET", "letters")).as_array().size(), 0u);
}

TEST_F(Accounts, CantBeTakenOverWithAnOldLetter) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  Press(Link());
  const auto letter = [this](const char* path, const value& body) {
    Later(50);
    EXPECT_EQ(Post(path, body), 0) << path;
    return Link();
  };
  const value forgotten = {{"email", kMum}};
  const std::string mistyped =
      letter("/account/reset-email", {{"newEmail", "dat@garden.example"}, {"password", "garden123"}});
  const std::string toOldAddress = letter("/gaccount/forget-pass", forgotten);
  const std::string right =
      letter("/account/reset-email", {{"newEmail", "dad@garden.example"}, {"password", "garden123"}});
  EXPECT_EQ(Press(mistyped)->status, 404) << "a newer one was asked for";
  EXPECT_EQ(Press(right)->status, 200);
  EXPECT_EQ(Press(toOldAddress, {{"newPassword", "stranger1"}})->status, 404);

  const value forgottenAgain = {{"email", "dad@garden.example"}};
  const std::string first = letter("/gaccount/forget-pass", forgottenAgain);
  const std::string second = letter("/gaccount/forget-pass", forgottenAgain);
  EXPECT_EQ(Press(second, {{"newPassword", "garden456"}})->status, 200);
  EXPECT_EQ(Press(first, {{"newPassword", "stranger1"}})->status, 404);
  EXPECT_EQ(Post("/account/login", {{"key", "dad@garden.example"}, {"password", "garden456"}}), 0);
}

TEST_F(Accounts, TakeWhatWasCountedWithThem) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  const std::string family = Profile().at("id").as_string().c_str();
  const auto count = [&](int number, const std::string& who, const char* session = "s") {
    const std::string line = serialize(object{{"session", session},
                                              {"number", number},
                                              {"at", 1},
                                              {"service", "s"},
                                              {"kind", "event"},
                                              {"name", "Tap"},
                                              {"distinctId", who},
                                              {"properties", object()}});
    ClientOf(backend.Address()).Post("/analytics/events", line, "application/x-ndjson");
    return boost::json::parse(backend.Control("GET", "analytics")).as_array().size();
  };
  EXPECT_EQ(count(1, "a device"), 1u);
  EXPECT_EQ(count(2, family), 2u);
  EXPECT_EQ(count(3, "a device"), 3u) << "a service that doesn't know the family";
  Press(Link());
  ASSERT_EQ(Post("/account/delete", {{"password", "garden123"}}), 0);
  Press(Link());
  EXPECT_EQ(count(4, "a device"), 0u) << "the device was still to send it";
  EXPECT_EQ(count(1, "a device", "another, of which nothing had come"), 1u);
  EXPECT_EQ(count(2, family, "another, of which nothing had come"), 0u);
  EXPECT_EQ(count(3, "a device", "another, of which nothing had come"), 0u);
}

TEST(Backend, ForgetsAtItsStartWhatWasCountedLongAgo) {
  const auto file = std::filesystem::temp_directory_path() / fmt::format("counted-{}", getpid());
  constexpr std::int64_t kDay = 86'400'000;
  const auto count = [](BackendProcess& backend) {
    return boost::json::parse(backend.Control("GET", "analytics")).as_array().size();
  };
  {
    BackendProcess backend({"--store", file});
    for (const int days : {0, 30, 90}) {
      const std::string line = serialize(object{{"session", "s"},
                                                {"number", days},
                                                {"at", std::time(nullptr) * 1000 - days * kDay},
                                                {"service", "s"},
                                                {"kind", "event"},
                                                {"name", "Tap"},
                                                {"distinctId", "a device"},
                                                {"properties", object()}});
      ClientOf(backend.Address()).Post("/analytics/events", line, "application/x-ndjson");
    }
    EXPECT_EQ(count(backend), 3u);
  }
  BackendProcess backend({"--store", file});
  EXPECT_EQ(count(backend), 2u);
  std::filesystem::remove(file);
}

TEST_F(Accounts, ThatAreSuspendedOnlyLearnThat) {
  backend.Control("POST", "family", R"({"name": "lin", "age": 4})");
  backend.Control("POST", "password", R"({"name": "lin", "password": "garden123"})");
  const value who = {{"key", "lin@family.example"}, {"password", "garden123"}};
  ASSERT_EQ(Post("/account/login", who), 0);
  backend.Control("POST", "suspended", R"({"name": "lin", "is": true})");
  EXPECT_EQ(Profile().at("isSuspended"), true);
  EXPECT_EQ(Post("/s/kid/upsert", kNewKid), 1080);
  phone.token.clear();
  EXPECT_EQ(Json(phone.Post("/account/login", who)).at("data").at("isSuspended"), true);
  EXPECT_EQ(phone.token, "");
}

TEST_F(Accounts, RenewAWeekOldTokenAndKeepTheOldOneUntilTheNewOneIsUsed) {
  ASSERT_EQ(Post("/account/register", kSignUp), 0);
  Caller carrier = phone;  // keeps its own token
  const std::string old = phone.token;
  Later(7 * 24 * 3600);
  EXPECT_EQ(Post("/account/refresh", object()), 0);
  ASSERT_NE(phone.token, old);
  carrier.token = "Ruvo " + old;
  EXPECT_EQ(CodeOf(carrier.Post("/s/uis/referral/confirmPopup", object())), 0);
  EXPECT_EQ(Post("/account/refresh", object()), 0);
  EXPECT_EQ(CodeOf(carrier.Post("/s/uis/referral/confirmPopup", object())), 1080);
}

TEST_F(Accounts, AreLinkedWithAPhoneMakersAccount) {
  const auto proof = [this](const char* user) {
    std::string data = serialize(Json(phone.Post("/outside/maker/huawei", {{"user", user}})));
    for (std::size_t at = 0; (at = data.find('"', at)) != std::string::npos; at += 2) data.insert(at, "\\");
    return data;  // as the application passes it on
  };
  const auto signIn = [&](const std::string& loginCode, const std::string& data) {
    return Post("/account/qds-login-register-bind",
                {{"clientId", "desk"}, {"loginCode", loginCode}, {"platformName", "Huawei"}, {"bindingData", data}});
  };
  const auto loginCode = [this] {
    return std::string(
        Json(phone.Post("/outside/carrier/one-click", {{"clientId", "desk"}})).at("loginCode").as_string());
  };
  const std::string mum = proof("mum");
  EXPECT_EQ(signIn("", mum), 4029);
  const std::string code = loginCode();
  EXPECT_EQ(signIn(code, mum), 3000) << "the proof outlives the question for a number";
  EXPECT_EQ(signIn(code, proof("mum")), 1006);
  EXPECT_EQ(signIn("", mum), 400) << "used";
  EXPECT_EQ(signIn("", proof("mum")), 0);
  EXPECT_EQ(signIn(loginCode(), proof("dad")), 4032);
  const value profile = Profile();
  EXPECT_EQ(profile.at("phoneNumber"), "+8618888888888");
  EXPECT_EQ(profile.at("boundPlatformDatas").at(0).at("platformName"), "huawei");

  // Another family can't have it until it is unlinked, and then needs a code.
  Caller first = phone;
  ASSERT_EQ(SendCode(), 0);
  ASSERT_EQ(SignIn(Code()), 3000);
  const auto bind = [&](const std::string& code) {
    return Post(
        "/account/bind",
        {{"key", kNumber}, {"platformName", "Huawei"}, {"bindingData", proof("mum")}, {"validationCode", code}});
  };
  EXPECT_EQ(bind(""), 4033);
  EXPECT_EQ(CodeOf(first.Post("/account/unbind", {{"key", "18888888888"}, {"platformName", "Huawei"}})), 0);
  EXPECT_EQ(bind(""), 3001);
  const std::string digits = boost::json::parse(backend.Control("GET", "letters")).at(0).at("code").as_string().c_str();
  EXPECT_EQ(bind(""), 3001) << "the page was left, and opened again";
  EXPECT_EQ(bind(digits), 0);

  ASSERT_EQ(Post("/account/unbind", {{"key", kNumber}, {"platformName", "Huawei"}}), 0);
  for (int more = 1; more < 10; ++more) {
    Later(50);
    ASSERT_EQ(bind(""), 3001);
  }
  Later(300);
  EXPECT_EQ(bind(""), 1005) << "the eleventh of a day isn't sent, and the tenth is too old";
}

TEST(Backend, TellsADeviceOfADeletionHoweverLateItAsks) {
  const auto file = std::filesystem::temp_directory_path() / fmt::format("deleted-{}", getpid());
  std::string token;
  {
    BackendProcess backend({"--store", file});
    backend.Control("POST", "later", R"({"seconds": -31536000})");  // a year ago
    const value made = boost::json::parse(backend.Control("POST", "family", R"({"name": "+8613812345678", "age": 4})"));
    Caller caller{backend.Address(), token = made.at("token").as_string().c_str()};
    ASSERT_EQ(CodeOf(caller.Post("/code/send", {{"key", kNumber}, {"type", "13"}})), 0);
    const value code = boost::json::parse(backend.Control("GET", "letters")).at(0).at("code");
    ASSERT_EQ(CodeOf(caller.Post("/s/account/delete", {{"code", code}})), 0);
  }
  BackendProcess backend({"--store", file});
  EXPECT_EQ(CodeOf(Caller{backend.Address(), token}.Post("/account/refresh", object())), 4021);
  std::filesystem::remove(file);
}

// A sign-up and a deletion, each killed at its first write, then at its second, until it comes through.
TEST(Backend, LeavesAllOrNothingWhenItIsKilled) {
  const auto file = std::filesystem::temp_directory_path() / fmt::format("killed-{}", getpid());
  std::string token;
  const auto withBackend = [&](const auto& work) {
    BackendProcess backend({"--store", file});
    Caller caller{backend.Address(), token};
    work(backend, caller);
    token = caller.token;
  };
  const auto letters = [](BackendProcess& backend) { return boost::json::parse(backend.Control("GET", "letters")); };
  const auto sendCode = [&](const char* type) {
    std::string code;
    withBackend([&](BackendProcess& backend, Caller& caller) {
      ASSERT_EQ(CodeOf(caller.Post("/code/send", {{"key", kNumber}, {"type", type}})), 0);
      code = letters(backend).at(0).at("code").as_string();
    });
    return code;
  };
  /// At which write it came through. Until then everything has to be as `state` tells.
  const auto insist = [&](const char* path, const value& body, const auto& state) {
    value before;
    withBackend([&](BackendProcess& backend, Caller& caller) { before = state(backend, caller); });
    for (int write = 1;; ++write) {
      bool isDone = false;
      withBackend([&](BackendProcess& backend, Caller& caller) {
        backend.AddFault(fmt::format(R"({{"path": "{}", "killAtWrite": {}}})", path, write));
        isDone = static_cast<bool>(caller.Post(path, body));
      });
      if (isDone) return write;
      withBackend([&](BackendProcess& backend, Caller& caller) {
        EXPECT_EQ(state(backend, caller), before) << path << " was killed at write " << write;
      });
    }
  };

  const value signUp = {{"key", kNumber}, {"code", sendCode("12")}};
  const auto exists = [&](BackendProcess& backend, Caller& caller) -> value {
    return {Json(caller.Get("/account/exist-qds?key=13812345678")), letters(backend)};
  };
  EXPECT_GT(insist("/account/mobile-login-register-bind", signUp, exists), 4);
  ASSERT_FALSE(token.empty());

  const value deletion = {{"code", sendCode("13")}};
  const auto profile = [&](BackendProcess& backend, Caller& caller) -> value {
    return {Json(caller.Post("/account/refresh", object())).at("data").at("kidProfileDatas"), letters(backend)};
  };
  EXPECT_GT(insist("/s/account/delete", deletion, profile), 1);
  withBackend([&](BackendProcess& backend, Caller& caller) {
    EXPECT_EQ(CodeOf(caller.Post("/account/refresh", object())), 4021);
    EXPECT_EQ(letters(backend).as_array().size(), 0u);
  });
  std::filesystem::remove(file);
}

}  // namespace
