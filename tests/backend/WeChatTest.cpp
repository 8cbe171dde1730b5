#include "engine/files/TemporaryFolder.h"
#include "engine/web/WebRequest.h"
#include "support/BackendCaller.h"
#include "support/QrCode.h"

#include <gmock/gmock.h>

#include <regex>

// Linking families with the simulated WeChat.

namespace {

using boost::json::object;
using testing::HasSubstr;
using testing::Not;

struct Parent : Caller {
  Parent(BackendProcess& backend, const char* name) : Caller{backend.Address()} {
    token = Json(httplib::Client(address).Post("/control/family", fmt::format(R"({{"name": "{}", "age": 4}})", name),
                                               "application/json"))
                .at("token")
                .as_string();
  }
  // Signed without the server's address.
  httplib::Result GetSigned(const std::string& path) const {
    return ClientOf(address).Get(path, Headers(path.substr(0, path.find('?'))));
  }
  httplib::Result PostSigned(const std::string& path, const std::string& body) const {
    return ClientOf(address).Post(path, Headers(path + body), body, "application/json");
  }
  bool IsBound() const { return Json(GetSigned("/s/wechat/bind/status")).at("data").as_bool(); }
  int Bind(const std::string& code) const {
    return CodeOf(PostSigned("/s/wechat/bindByApp", serialize(object{{"code", code}})));
  }
  int BindAs(const char* user) const { return Bind(Authorize(user)); }
  std::string Authorize(const char* user) const {
    return Json(ClientOf(address).Post("/wechat/app/authorize", serialize(object{{"user", user}}), "application/json"))
        .at("authorization")
        .as_string()
        .c_str();
  }
  /// The address that a phone reads off a new code.
  std::string ScanCode() const {
    const auto data = Json(GetSigned("/s/wechat/tempQRCode?bundleId=com.zumoko.inkleaf")).at("data");
    EXPECT_EQ(data.at("expireAt"), 120);
    const std::string url = data.at("url").as_string().c_str();
    return ReadQrCode(ClientOf(address).Get(url.substr(address.size()))->body);
  }
  std::string Follow(const std::string& scanned, const char* user = nullptr) const {
    EXPECT_THAT(scanned, testing::StartsWith(address + "/wechat/scan/"));
    const std::string path = scanned.substr(address.size());
    const auto answer =
        user ? ClientOf(address).Post(path, httplib::Params{{"user", user}}) : ClientOf(address).Get(path);
    return answer->body;
  }
};

TEST(WeChat, LinksAFamilyByTheApplicationOnce) {
  BackendProcess backend;
  Parent lin(backend, "lin"), wang(backend, "wang");
  const std::string code = lin.Authorize("mum-fox");
  EXPECT_FALSE(lin.IsBound());
  EXPECT_EQ(lin.Bind(code), 0);
  EXPECT_TRUE(lin.IsBound());
  const auto platforms = Json(lin.Post("/account/refresh", object())).at("data").at("boundPlatformDatas");
  EXPECT_EQ(platforms.at(0).at("platformName"), "wechat");
  EXPECT_EQ(wang.Bind(code), 1006) << "a used code";
  EXPECT_EQ(wang.BindAs("mum-fox"), 4033) << "she belongs to lin";
  const std::string late = wang.Authorize("dad-fox");
  backend.Control("POST", "later", R"({"seconds": 300})");
  EXPECT_EQ(wang.Bind(late), 1006);
  for (int i = 0; i < 2; ++i) EXPECT_EQ(CodeOf(lin.PostSigned("/s/wechat/unbind", "")), 0);
  EXPECT_FALSE(lin.IsBound());
  EXPECT_EQ(wang.BindAs("mum-fox"), 0);

  EXPECT_EQ(lin.Get("/s/wechat/bind/status")->status, 401) << "signed with the server's address";
  lin.token = "somebody's";
  for (const char* path : {"/s/wechat/bind/status", "/s/wechat/tempQRCode"})
    EXPECT_EQ(lin.GetSigned(path)->status, 401);
}

TEST(WeChat, LinksAFamilyByAScannedCode) {
  BackendProcess backend;
  const Parent lin(backend, "lin"), wang(backend, "wang");
  const std::string old = lin.ScanCode(), code = lin.ScanCode();
  EXPECT_EQ(engine::AddressForLog(old), engine::AddressForLog(code)) << "a log would hand out the ticket";
  EXPECT_THAT(lin.Follow(old, "mum-fox"), HasSubstr("has expired")) << "a newer one was shown";
  EXPECT_THAT(lin.Follow(code), HasSubstr("Go on as"));
  EXPECT_FALSE(lin.IsBound()) << "a browser may open an address by itself";
  EXPECT_THAT(lin.Follow(code, "mum-fox"), HasSubstr("you follow Inkleaf"));
  EXPECT_TRUE(lin.IsBound());
  EXPECT_THAT(lin.Follow(code, "dad-fox"), HasSubstr("used already"));
  EXPECT_THAT(wang.Follow(wang.ScanCode(), "mum-fox"), HasSubstr("another family"));
  const std::string late = wang.ScanCode();
  backend.Control("POST", "later", R"({"seconds": 120})");
  EXPECT_THAT(wang.Follow(late, "dad-fox"), HasSubstr("has expired"));
  EXPECT_FALSE(wang.IsBound());
}

TEST(WeChat, IsNoLongerLinkedByAStrangerAfterAForgottenPassword) {
  const object mum{{"key", "mum@garden.example"}, {"password", "garden123"}};
  struct Case {
    const char* path;  // what sends the letter; none for the one that confirms the address
    object body;
    bool isLinked;
  };
  for (const auto& [path, body, isLinked] : std::initializer_list<Case>{
           {nullptr, {}, true},
           {"/gaccount/forget-pass", {{"email", "mum@garden.example"}}, false},
           {"/account/reset-email", {{"newEmail", "mum@pond.example"}, {"password", "garden123"}}, true}}) {
    SCOPED_TRACE(path ? path : "confirm");
    BackendProcess backend;
    const auto press = [&] {
      const auto letters = boost::json::parse(backend.Control("GET", "letters"));
      const std::string link = letters.at(0).at("link").as_string().c_str();
      EXPECT_EQ(ClientOf(backend.Address())
                    .Post(link.substr(backend.Address().size()), httplib::Params{{"newPassword", "garden456"}})
                    ->status,
                200);
    };
    Parent stranger(backend, "somebody"), owner = stranger;
    ASSERT_EQ(CodeOf(stranger.Post("/account/register", mum)), 0);
    if (path) press();
    ASSERT_EQ(stranger.BindAs("dad-fox"), 0);
    const std::string code = stranger.ScanCode();
    if (path) ASSERT_EQ(CodeOf(stranger.Post(path, body)), 0);
    press();
    EXPECT_THAT(stranger.Follow(code), HasSubstr(isLinked ? "Go on as" : "has expired"));
    const auto signIn = [&](const char* address, const char* password) {
      return CodeOf(owner.Post("/account/login", {{"key", address}, {"password", password}}));
    };
    ASSERT_TRUE(signIn("mum@garden.example", "garden123") == 0 || signIn("mum@garden.example", "garden456") == 0 ||
                signIn("mum@pond.example", "garden123") == 0);
    EXPECT_EQ(owner.IsBound(), isLinked);
  }
}

TEST(WeChat, WhatWasSharedAndWrittenLeadsToTheNextStartsPort) {
  const engine::TemporaryFolder folder;
  const std::string store = folder.Path() / "store";
  {
    const BackendProcess backend({"--store", store});
    const std::string& before = backend.Address();
    Caller phone{before};
    const object card{{"user", "mum-fox"},
                      {"to", "a friend"},
                      {"title", "Inkleaf"},
                      {"text", "Come"},
                      {"url", before + "/pages/about.html"},
                      {"image", before + "/pictures/parents/invitation.png"}};
    EXPECT_EQ(CodeOf(phone.Post("/wechat/app/share", card)), 0);
    const object invitation{{"openId", "mum-fox"}, {"url", before + "/pages/help.html"}};
    EXPECT_EQ(CodeOf(phone.Post("/wechat/followers/subscribe/oneTimeMessage", invitation)), 0);
    EXPECT_EQ(CodeOf(phone.Post("/account/register", {{"key", "mum@garden.example"}, {"password", "garden123"}})), 0);
  }
  const BackendProcess backend({"--store", store});
  auto client = ClientOf(backend.Address());
  const std::string all = client.Get("/wechat/")->body + client.Get("/post")->body;
  for (const char* path : {"/pages/about.html", "/pictures/parents/invitation.png", "/pages/help.html", "/links?"}) {
    EXPECT_THAT(all, HasSubstr('"' + backend.Address() + path));
  }
}

TEST(WeChat, ShowsWhatItWasSentAndWhoFollows) {
  const BackendProcess backend;
  httplib::Client phone(backend.Address());
  const auto post = [&](const char* path, const object& body) {
    return phone.Post(path, serialize(body), "application/json");
  };
  object card{{"user", "mum-fox"},           {"to", "a friend"},
              {"title", "<b>Inkleaf</b>"},   {"text", "Come"},
              {"url", "javascript:alert()"}, {"image", "http://a/\" onerror=\"alert()"}};
  EXPECT_EQ(post("/wechat/app/share", card)->status, 200);
  const std::string page = phone.Get("/wechat/")->body;
  EXPECT_THAT(page, HasSubstr("&#60;b&#62;Inkleaf"));
  EXPECT_THAT(page, Not(HasSubstr("<b>Inkleaf")));
  EXPECT_THAT(page, Not(HasSubstr("javascript:")));
  EXPECT_THAT(page, Not(HasSubstr("\" onerror")));
  card["image"] = std::string(6 << 20, 'A');
  EXPECT_EQ(post("/wechat/app/share", card)->status, 413);
  card["image"] = "AAAA";
  EXPECT_EQ(post("/wechat/app/share", card)->status, 400);
  card["user"] = "nobody";
  card["image"] = "";
  EXPECT_EQ(post("/wechat/app/share", card)->status, 404);

  const auto isFollowing = [&] { return Json(phone.Get("/wechat/followers/user?openId=dad-fox")).at("isFollowing"); };
  EXPECT_EQ(isFollowing(), false);
  EXPECT_EQ(post("/wechat/app/follow", {{"user", "dad-fox"}})->status, 200);
  EXPECT_EQ(isFollowing(), true);
  EXPECT_EQ(phone.Get("/wechat/followers/user?openId=nobody")->status, 404);
  const char* subscribe = "/wechat/followers/subscribe/oneTimeMessage";
  EXPECT_EQ(Json(post(subscribe, {{"openId", "dad-fox"}, {"url", ""}})).at("data"), true);
  EXPECT_EQ(Json(post(subscribe, {{"openId", "nobody"}, {"url", ""}})).at("data"), false);
}

TEST(WeChat, SendsFollowersEachDaysReportAndReminder) {
  BackendProcess backend;
  Parent lin(backend, "lin");
  const auto profile = Json(lin.Post("/account/refresh", object())).at("data");
  const Results results{profile.at("id").as_string().c_str(), profile.at("kidProfileDatas").at(0).at("id").as_int64()};
  const auto finish = [&](const char* taskId) {
    const object task{{"taskId", taskId},      {"courseId", "L03W00C1"}, {"index", 2},
                      {"videoPlayPercent", 0}, {"latestExerciseId", ""}, {"isLast", true}};
    EXPECT_EQ(CodeOf(lin.Post("/s/zmf/post", results.Envelope(8, {{"type", 1}, {"data", task}}))), 0);
  };
  const auto phone = [&] { return ClientOf(backend.Address()).Get("/wechat/")->body; };
  const std::regex report(R"re(href="([^"]*/lessonReport/[^"]*zmtoken=(\w+))")re");

  ASSERT_EQ(lin.BindAs("mum-fox"), 0);
  finish("L03W00C1T03");
  EXPECT_THAT(phone(), Not(HasSubstr("has finished"))) << "she doesn't follow yet";
  ClientOf(backend.Address()).Post("/wechat/app/follow", R"({"user": "mum-fox"})", "application/json");
  for (int sent = 0; sent < 2; ++sent) finish("L03W00C1T02");
  const std::string page = phone();
  EXPECT_THAT(page, Not(HasSubstr("finished yet")));
  ASSERT_EQ(std::distance(std::sregex_iterator(page.begin(), page.end(), report), {}), 1);

  std::smatch link;
  std::regex_search(page, link, report);
  EXPECT_EQ(ClientOf(backend.Address()).Get(link[1])->status, 200);
  Caller reader{backend.Address(), link[2]};
  EXPECT_EQ(CodeOf(reader.Post("/s/zmf/get", results.Report())), 0);
  EXPECT_EQ(CodeOf(reader.Post("/s/zmf/post", results.Exercise())), 1080) << "it only opens reports";
  EXPECT_EQ(CodeOf(reader.Post("/account/refresh", object())), 1080);

  backend.Control("POST", "later", R"({"seconds": 86400})");
  EXPECT_THAT(phone(), HasSubstr("finished yet"));
  EXPECT_EQ(CodeOf(lin.PostSigned("/s/wechat/unbind", "")), 0);
  EXPECT_EQ(CodeOf(reader.Post("/s/zmf/get", results.Report())), 1080);

  ASSERT_EQ(lin.BindAs("mum-fox"), 0);
  finish("L03W00C1T01");
  const std::string newest = phone();
  std::regex_search(newest, link, report);
  reader.token = link[2];
  const std::string voice = Json(lin.Upload("a child's voice")).at("data").at("fileUrl").as_string().c_str();
  const auto listen = [&] { return reader.Get(voice.substr(backend.Address().size()))->status; };
  EXPECT_EQ(listen(), 200);
  backend.Control("POST", "later", R"({"seconds": 2592000})");
  EXPECT_EQ(listen(), 404) << "a month later";
  EXPECT_EQ(CodeOf(reader.Post("/s/zmf/get", results.Report())), 1080);
}

TEST(Referral, ShowsAFamilysOwnPagesToItAlone) {
  BackendProcess backend;
  Parent lin(backend, "lin");
  for (const char* page : {"/pages/monthly.html", "/pages/rewards.html"}) {
    const auto own = lin.Get(page + ("?zmtoken=" + lin.token));
    EXPECT_EQ(own->status, 200);
    EXPECT_EQ(own->get_header_value("Cache-Control"), "no-store");
    for (const char* query : {"", "?zmtoken=x"}) EXPECT_EQ(lin.Get(page + std::string(query))->status, 401);
  }
  const auto answer = Json(lin.Post("/s/uis/distribution/pullQrCode", {{"channel", "game.normallesson"}}));
  EXPECT_EQ(answer.at("data").at("url").as_string(), backend.Address() + "/pages/teacher.html");
}

}  // namespace
