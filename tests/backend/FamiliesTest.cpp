#include "backend/Caller.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using boost::json::object;
using boost::json::value;

namespace {

constexpr const char* kVoice = "a child's voice";

/// A family with its first child.
struct Guest : Caller {
  Guest(BackendProcess& backend, const std::string& name) : Caller{backend.Address()} {
    const value family =
        boost::json::parse(backend.Control("POST", "family", fmt::format(R"({{"name": "{}", "age": 4}})", name)));
    token = family.at("token").as_string();
    id = family.at("profile").at("id").as_string();
    kid = family.at("profile").at("kidProfileDatas").at(0).at("id").as_int64();
  }

  /// As the application sends a result or a question about it.
  value Envelope(int type, const value& data) const {
    return {{"accountID", id}, {"childID", kid}, {"gameData", serialize(object{{"type", type}, {"data", data}})}};
  }
  value Result(const std::string& voiceUrl) const {
    const object exercise = {{"exerciseId", "L03W00C1T01E00"},
                             {"taskId", "L03W00C1T01"},
                             {"courseId", "L03W00C1"},
                             {"numOfStars", 3},
                             {"totalTime", 9},
                             {"interactiveTimes", 1},
                             {"voiceTime", 2},
                             {"voiceUrl", voiceUrl},
                             {"kidId", 0}};
    return Envelope(8, {{"type", 2}, {"data", exercise}});
  }
  value Report() const { return Envelope(11, {{"courseId", "L03W00C1"}}); }
  /// Where its recording is, as the report tells.
  std::string Voice() const {
    const value game = boost::json::parse(Json(Post("/s/zmf/get", Report())).at("data").at("gameData").as_string());
    return boost::json::parse(game.at("data").as_string()).at("exercises").at(0).at("voiceUrl").as_string().c_str();
  }

  std::string id;
  std::int64_t kid = 0;
};

std::string PathOf(const std::string& address) { return address.substr(address.find('/', 8)); }

TEST(Families, KeepTheirDataToThemselves) {
  BackendProcess backend;
  Guest lin(backend, "lin"), wang(backend, "wang");
  const std::string voice = Json(lin.Upload(kVoice)).at("data").at("fileUrl").as_string().c_str();
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Result(voice))), 0);
  EXPECT_EQ(lin.Get(PathOf(lin.Voice()))->body, kVoice);

  const Caller stranger{backend.Address()}, guesser{backend.Address(), "lin"};
  Guest neighbour = lin;  // knows all of the family but its token
  neighbour.token = wang.token;
  for (const Caller& caller : {stranger, guesser, Caller(neighbour)}) {
    SCOPED_TRACE(caller.token);
    EXPECT_NE(CodeOf(caller.Post("/s/zmf/get", lin.Report())), 0);
    EXPECT_NE(CodeOf(caller.Post("/s/zmf/post", lin.Result(""))), 0);
    EXPECT_EQ(caller.Get(PathOf(voice))->status, 404);
  }
  EXPECT_NE(CodeOf(wang.Post("/s/zmf/post", wang.Result(voice))), 0) << "another family's recording";
  EXPECT_NE(CodeOf(stranger.Upload(kVoice)), 0);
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
  const Guest lin(backend, "lin");
  ASSERT_EQ(CodeOf(lin.Post("/s/zmf/post", lin.Result(before))), 0);
  EXPECT_THAT(lin.Voice(), testing::StartsWith(backend.Address()));
  EXPECT_EQ(lin.Get(PathOf(lin.Voice()))->body, kVoice);
  std::filesystem::remove(file);
}

TEST(Families, AreNotReachedFromAnotherSitesPage) {
  BackendProcess backend;
  const std::string own = backend.Address(), host = own.substr(7);
  struct Case {
    httplib::Headers headers;
    bool isRefused;
  };
  for (const auto& [headers, isRefused] :
       std::initializer_list<Case>{{{}, false},
                                   {{{"Origin", own}}, false},
                                   {{{"Origin", "http://evil.example"}}, true},
                                   {{{"Origin", "null"}}, true},
                                   {{{"Host", "evil.example"}}, true},
                                   {{{"Host", "evil.example:" + host.substr(host.find(':') + 1)}}, true}}) {
    for (const char* path : {"/control/requests", "/analytics", "/pages/page.css"}) {
      EXPECT_EQ(httplib::Client(own).Get(path, headers)->status == 403, isRefused) << path;
    }
  }
  BackendProcess ofAPerson({}, false);
  EXPECT_EQ(httplib::Client(ofAPerson.Address()).Get("/control/requests")->status, 404);
  EXPECT_EQ(httplib::Client(ofAPerson.Address()).Post("/control/reset")->status, 404);
}

}  // namespace
