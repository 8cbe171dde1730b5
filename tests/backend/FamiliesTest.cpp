#include "support/BackendCaller.h"

#include <gmock/gmock.h>

#include <filesystem>

using boost::json::object;
using boost::json::value;

// Who gets a family's data.

namespace {

constexpr const char* kVoice = "a child's voice";

/// A signed-in family with its first child.
struct Guest : Caller, Results {
  Guest(BackendProcess& backend, const std::string& name) : Caller{backend.Address()} {
    const value answer =
        boost::json::parse(backend.Control("POST", "family", fmt::format(R"({{"name": "{}", "age": 4}})", name)));
    token = answer.at("token").as_string();
    family = answer.at("profile").at("id").as_string();
    kid = answer.at("profile").at("kidProfileDatas").at(0).at("id").as_int64();
  }

  /// Where its recording is, as the report tells.
  std::string Voice() {
    const value game = boost::json::parse(Json(Post("/s/zmf/get", Report())).at("data").at("gameData").as_string());
    return boost::json::parse(game.at("data").as_string()).at("exercises").at(0).at("voiceUrl").as_string().c_str();
  }
};

std::string PathOf(const std::string& address) { return address.substr(address.find('/', 8)); }

TEST(Families, KeepTheirDataToThemselves) {
  BackendProcess backend;
  Guest lin(backend, "lin"), wang(backend, "wang"), device(backend, "lin");
  const std::string voice = Json(lin.Upload(kVoice)).at("data").at("fileUrl").as_string().c_str();
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Exercise(voice))), 0);
  ASSERT_EQ(lin.Get(PathOf(lin.Voice()))->body, kVoice);
  const value before = Json(lin.Post("/account/refresh", object()));

  // The other device's sign-in ends with a new password.
  backend.Control("POST", "password", R"({"name": "lin", "password": "garden123"})");
  const value link = Json(lin.Post("/account/reset-pass-url", object())).at("data").at("url");
  ASSERT_EQ(ClientOf(backend.Address())
                .Post(PathOf(link.as_string().c_str()),
                      httplib::Params{{"oldPassword", "garden123"}, {"newPassword", "garden1234"}})
                ->status,
            200);

  struct Address {
    const char* path;
    value body;
  };
  const std::vector<Address> ofOne = {
      // These name the family or its child, so another family's token mustn't do either.
      {"/s/zmf/get", lin.Report()},
      {"/s/zmf/post", lin.Exercise()},
      {"/s/kid/upsert", {{"id", lin.kid}, {"name", "x"}, {"birthday", 9}, {"gender", "M"}}},
      {"/account/bind", {{"key", "lin@family.example"}, {"platformName", "Huawei"}, {"bindingData", "{}"}}},
      {"/account/unbind", {{"key", "lin@family.example"}, {"platformName", "Huawei"}}},
  };
  const std::vector<Address> ofWhoeverAsks = {
      {"/account/refresh", object()},
      {"/account/reset-email", {{"newEmail", "x@x.example"}, {"password", "garden1234"}}},
      {"/account/reset-pass-url", object()},
      {"/account/delete", {{"password", "garden1234"}}},
      {"/s/account/delete", {{"code", "000000"}}},
      {"/s/uis/referral/confirmPopup", object()},
  };
  const Caller stranger{backend.Address()}, guesser{backend.Address(), lin.family};
  for (Caller caller : {stranger, guesser, Caller(wang), Caller(device)}) {
    SCOPED_TRACE(caller.token);
    for (const auto& [path, body] : ofOne)
      EXPECT_THAT(CodeOf(caller.Post(path, body)), testing::AnyOf(1041, 1080)) << path;
    EXPECT_EQ(caller.Get(PathOf(voice))->status, 404);
    if (caller.token == wang.token) continue;
    for (const auto& [path, body] : ofWhoeverAsks) EXPECT_EQ(CodeOf(caller.Post(path, body)), 1080) << path;
    EXPECT_EQ(CodeOf(caller.Upload(kVoice)), 1080);
  }
  EXPECT_EQ(CodeOf(wang.Post("/s/zmf/post", wang.Exercise(voice))), 1041) << "another family's recording";
  EXPECT_EQ(Json(lin.Post("/account/refresh", object())), before);
}

TEST(Families, HearTheirRecordingsFromTheNextStartToo) {
  const auto file = std::filesystem::temp_directory_path() / fmt::format("families-{}", getpid());
  std::string before;
  {
    BackendProcess backend({"--store", file});
    const Guest lin(backend, "lin");
    before = Json(lin.Upload(kVoice)).at("data").at("fileUrl").as_string();
    EXPECT_EQ(std::filesystem::status(file).permissions(), std::filesystem::perms(0600));
  }
  BackendProcess backend({"--store", file});
  Guest lin(backend, "lin");
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Exercise(before))), 0);
  EXPECT_THAT(lin.Voice(), testing::StartsWith(backend.Address()));
  EXPECT_EQ(lin.Get(PathOf(lin.Voice()))->body, kVoice);
  std::filesystem::remove(file);
}

TEST(Families, KeepTheirOtherResultsWhenOneIsIncomplete) {
  BackendProcess backend;
  Guest lin(backend, "lin");
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Exercise())), 0);
  const auto post = [&](int type, object record, const char* changed, const value& to) {
    to.is_null() ? void(record.erase(changed)) : void(record[changed] = to);
    return CodeOf(lin.Post("/s/zmf/post", lin.Envelope(8, {{"type", type}, {"data", record}})));
  };
  const object exercise = lin.ExerciseRecord();
  const object task = {
      {"taskId", "T"}, {"courseId", "C"}, {"latestExerciseId", ""}, {"videoPlayPercent", 0}, {"isLast", true}};
  for (const char* field : {"courseId", "taskId", "exerciseId", "voiceUrl", "numOfStars", "totalTime"}) {
    EXPECT_EQ(post(2, exercise, field, value()), 400) << field;
    EXPECT_EQ(post(2, exercise, field, object()), 400) << field;
  }
  for (const auto& [field, is] : task) EXPECT_EQ(post(1, task, field.data(), value()), 400) << field;
  EXPECT_EQ(post(2, exercise, "kidId", value()), 0) << "nobody reads it";
  const auto stars = Json(lin.Post("/s/zmf/get", lin.Envelope(9, object())));
  EXPECT_THAT(stars.at("data").at("gameData").as_string().c_str(), testing::HasSubstr(R"(\"numOfStars\":3)"));
}

TEST(Families, KeepADayFinishedThatHasGotAnotherLastTaskSince) {
  BackendProcess backend;
  Guest lin(backend, "lin");
  for (const bool isLast : {true, false}) {
    const object task = {
        {"taskId", "T"}, {"courseId", "C"}, {"latestExerciseId", ""}, {"videoPlayPercent", 0}, {"isLast", isLast}};
    ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Envelope(8, {{"type", 1}, {"data", task}}))), 0);
  }
  const auto stars = Json(lin.Post("/s/zmf/get", lin.Envelope(9, object())));
  EXPECT_THAT(stars.at("data").at("gameData").as_string().c_str(), testing::HasSubstr(R"(\"finished\":true)"));
}

TEST(Families, AreNotReachedFromAnotherSitesPage) {
  BackendProcess backend;
  const std::string own = backend.Address(), port = own.substr(own.rfind(':'));
  struct Case {
    httplib::Headers headers;
    bool isRefused;
  };
  for (const auto& [headers, isRefused] : std::initializer_list<Case>{{{}, false},
                                                                      {{{"Origin", own}}, false},
                                                                      {{{"Origin", "http://evil.example"}}, true},
                                                                      {{{"Origin", "null"}}, true},
                                                                      {{{"Sec-Fetch-Site", "same-origin"}}, false},
                                                                      {{{"Sec-Fetch-Site", "cross-site"}}, true},
                                                                      {{{"Host", "evil.example"}}, true},
                                                                      {{{"Host", "evil.example" + port}}, true}}) {
    for (const char* path : {"/control/requests", "/post", "/pages/page.css"}) {
      EXPECT_EQ(ClientOf(own).Get(path, headers)->status == 403, isRefused) << path;
    }
  }
  BackendProcess ofAPerson({}, false);
  EXPECT_EQ(ClientOf(ofAPerson.Address()).Get("/control/requests")->status, 404);
  EXPECT_EQ(ClientOf(ofAPerson.Address()).Post("/control/reset")->status, 404);
}

}  // namespace
