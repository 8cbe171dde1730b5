#include "engine/files/TemporaryFolder.h"
#include "support/BackendCaller.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>
#include <sqlite3.h>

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

TEST(Families, LearnOnWhereTheCourseRepeatsADayThatIsNotThere) {
  const engine::TemporaryFolder content;
  WriteFile(content.Path() / "catalogue/templates/Inkleaf/Data/LKDataManager.json",
            R"({ "LKDataManager": { "semesterList": [ { "id": "L03", "weekList": [ { "id": "L03W00", "courseList": [
                { "courseTaskList": [ { "quesiontNum": 4 } ] }, { "sameAs": "L03W00C9" } ] } ] } ] } })");
  BackendProcess backend({"--content", content.Path()});
  Guest lin(backend, "lin");
  const auto next = Json(lin.Post("/s/zmf/get", lin.Envelope(15, {{"kidAge", 4}})));
  EXPECT_THAT(next.at("data").at("gameData").as_string().c_str(), testing::HasSubstr("L03W00C1"));
}

TEST(Families, ReadTheirDayWhateverAResultCameWith) {
  BackendProcess backend;
  Guest lin(backend, "lin");
  const auto ask = [&](int type) {
    const value game =
        Json(lin.Post("/s/zmf/get", lin.Envelope(type, {{"courseId", "L03W00C1"}}))).at("data").at("gameData");
    return boost::json::parse(boost::json::parse(game.as_string()).at("data").as_string());
  };
  value deep;
  for (int depth = 0; depth < 25; ++depth) deep = boost::json::array{deep};
  for (const object& odd : std::initializer_list<object>{
           {{"question", value()}}, {{"question", 5}}, {{"imageUrl", 5}}, {{"isLast", "no"}}, {{"more", deep}}}) {
    SCOPED_TRACE(serialize(odd));
    object exercise = lin.ExerciseRecord(Json(lin.Upload(kVoice)).at("data").at("fileUrl").as_string().c_str());
    exercise.insert(odd.begin(), odd.end());
    ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Envelope(8, {{"type", 2}, {"data", exercise}}))), 0);
    EXPECT_TRUE(ask(11).at("exercises").at(0).at("question").is_string());
    const value shown = ask(8).at("taskProgresses").at(0).at("exerciseProgresses").at(0);
    for (const char* text : {"question", "imageUrl"}) EXPECT_TRUE(shown.at(text).is_string()) << text;
    EXPECT_TRUE(shown.at("isLast").is_bool());
    EXPECT_FALSE(shown.as_object().contains("more"));
  }
  object endless = lin.ExerciseRecord();
  endless["question"] = std::string(100'000, '?');
  EXPECT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Envelope(8, {{"type", 2}, {"data", endless}}))), 400);
}

TEST(Families, KeepTheNewestRecordingOfAnExercise) {
  BackendProcess backend;
  Guest lin(backend, "lin");
  const auto upload = [&](const std::string& voice) {
    return std::string(Json(lin.Upload(voice)).at("data").at("fileUrl").as_string());
  };
  const auto listen = [&](const std::string& address) { return lin.Get(PathOf(address))->status; };
  const std::string longest(600 * 8000, 'a');  // ten minutes
  const std::string first = upload("first"), second = upload(longest);
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Exercise(first))), 0);
  EXPECT_EQ(listen(first), 200) << "until the newer one has arrived";
  for (const std::string& voice : {second, second, first}) {  // a device repeats a result whose answer was lost
    ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Exercise(voice))), 0);
    EXPECT_EQ(listen(first), 404);
    EXPECT_TRUE(lin.Get(PathOf(lin.Voice()))->body == longest);
  }
}

/// A store that a test changes behind the backend's back.
struct StoreFile {
  StoreFile() : path(folder.Path() / "store") {}
  void Run(const std::string& sql) const {
    sqlite3* store = nullptr;
    sqlite3_open(path.c_str(), &store);
    char* error = nullptr;
    EXPECT_EQ(sqlite3_exec(store, sql.c_str(), nullptr, nullptr, &error), SQLITE_OK) << (error ? error : "");
    sqlite3_close(store);
  }
  const engine::TemporaryFolder folder;
  const std::string path;
};

TEST(Families, AreNeverTakenForNoneWhereTheirRecordsAreDamaged) {
  const StoreFile store;
  BackendProcess backend({"--store", store.path});
  Guest lin(backend, "+8613812345678");
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Exercise())), 0);
  ASSERT_EQ(CodeOf(lin.Post("/code/send", {{"key", "13812345678"}, {"type", "12"}})), 0);
  const value code = boost::json::parse(backend.Control("GET", "letters")).at(0).at("code");
  const value signIn = {{"key", "13812345678"}, {"code", code}};
  struct Case {
    std::string kind;
    const char* path;
    value body;
  };
  for (const auto& [kind, path, body] :
       std::initializer_list<Case>{{"family", "/account/mobile-login-register-bind", signIn},
                                   {"family", "/account/refresh", object()},
                                   {"token", "/account/refresh", object()},
                                   {fmt::format("exercises of {}", lin.kid), "/s/zmf/get", lin.Report()}}) {
    for (int at = 1; at < 80; at += 13) {
      const auto change = [&](int by) {
        store.Run(
            fmt::format("UPDATE documents SET document = substr(document, 1, {0} - 1) || "
                        "char(unicode(substr(document, {0})) + {1}) || substr(document, {0} + 1) "
                        "WHERE kind = '{2}'",
                        at, by, kind));
      };
      change(1);
      EXPECT_EQ(CodeOf(Caller(lin).Post(path, body)), 503) << path << " with another character " << at;
      change(-1);
    }
  }
  const value profile = Json(lin.Post("/account/mobile-login-register-bind", signIn)).at("data");
  EXPECT_EQ(profile.at("id").as_string(), lin.family) << "repaired";
}

TEST(Families, AreReadFromTheStoreOfAnEarlierVersion) {
  const StoreFile store;
  std::string id;
  {
    BackendProcess backend({"--store", store.path});
    id = Guest(backend, "lin").family;
  }
  store.Run("ALTER TABLE documents DROP COLUMN checksum; PRAGMA user_version = 2");
  for (int start = 0; start < 2; ++start) {
    BackendProcess backend({"--store", store.path});
    EXPECT_EQ(Guest(backend, "lin").family, id);
  }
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
