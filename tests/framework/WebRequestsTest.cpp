/*
 * Sends requests to a local backend process and checks what their handlers hear, how stalled ones
 * are tried again, and how many run at once. Faults come from two sides: the backend decides what
 * it answers, and the WebClient's test faults decide how slowly the bytes arrive. Send writes each
 * event as a line into `heard`, world.Run lets time pass, and Take hands the lines over and
 * empties the list, so each check sees only what is new.
 */
#include "engine/web/WebClient.h"
#include "framework/web/ExtendedWWW.h"
#include "framework/web/ZMWebRequest.h"
#include "framework/web/ZMWebRequestManager.h"
#include "framework/web/ZMWebRequestUtils.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using engine::Time;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

using Get = ZMWebRequest::GetRequestConfiguration;
using Post = ZMWebRequest::PostRequestConfiguration;

struct WebRequestsTest : testing::Test, engine::Owner {
  std::shared_ptr<ZMWebRequest> Send(ZMWebRequest::Configuration configuration, std::string name = "") {
    configuration.url = backend.Address() + configuration.url;
    // The name travels with the request and returns in the response, where it begins the line:
    // request G answered with "!" is heard as "G200 !".
    configuration.customData = std::move(name);
    auto request = ZMWebRequest::Make(std::move(configuration));
    // Handlers can still be added after Make, because no answer is delivered before the world
    // moves on.
    request->OnRequestDone.Add(this, [this](const ZMWebRequestResponseData& response) {
      heard.push_back(fmt::format("{}{} {}{}", response.customData, response.responseCode, response.TextData(),
                                  response.hasError ? " failed" : ""));
      endedAt = Time::Now();
    });
    request->OnRequestWillRestart.Add(
        this, [this](int times) { heard.push_back(fmt::format("restart {} at {:.0f} s", times, Time::Now())); });
    return request;
  }
  /// From the first byte on nothing comes any more.
  void Stall(double seconds = 1000, int times = 1000) {
    // `times` limits how often the fault applies: with 1 only the first attempt stalls and the
    // next one gets through.
    engine::WebClient::Get().TestFaults().push_back({.address = "", .stall = seconds, .times = times});
  }
  std::vector<std::string> Take() { return std::exchange(heard, {}); }

  BackendProcess backend;
  engine::World world;
  std::vector<std::string> heard;
  double endedAt = 0;
};

TEST_F(WebRequestsTest, AnAnswerThatOnlyDripsHasStalled) {
  backend.AddFault(R"({"path": "/x", "answer": {"body": "a byte every two seconds"}})");
  // Bytes do keep coming, but at one every two seconds the request is still given up within the
  // ten seconds.
  engine::WebClient::Get().TestFaults().push_back({.address = "", .drip = 2});
  Send(Get("/x"))->SetRequestRequestAttemptsLimit(1);
  world.Run(10);
  EXPECT_THAT(heard, ElementsAre(HasSubstr("failed")));
}

TEST_F(WebRequestsTest, SendsEachKindAndTellsHowItEnded) {
  // The code alone doesn't tell success: a refused connection is heard with 200 and no text, and
  // only the error flag adds "failed". A post whose body is blank goes out as an empty form,
  // whatever content type was asked for.
  const struct {
    ZMWebRequest::Configuration configuration;
    const char* fault;
    const char* heard;
    const char* contentType;
    const char* body;
  } cases[] = {
      {Get("/x", {{"A", "b"}}), R"("answer": {"body": "hello"})", "200 hello", "", ""},
      {Get("/x"), R"("answer": {"status": 404, "body": "gone"})", "404 gone failed", "", ""},
      {Get("/x"), R"("refuse": true)", "200  failed", "", ""},
      {Post("/x", R"({"a": 1})", "application/json"), R"("answer": {"body": "ok"})", "200 ok", "application/json",
       R"({"a": 1})"},
      {Post("/x", " ", "application/json"), R"("answer": {"body": "ok"})", "200 ok",
       "application/x-www-form-urlencoded", ""},
  };
  for (const auto& c : cases) {
    // Each row answers the same path, so the fault of the row before has to go first.
    backend.ClearFaults();
    backend.AddFault(std::string(R"({"path": "/x", )") + c.fault + "}");
    Send(c.configuration);
    EXPECT_THAT(heard, IsEmpty()) << "a handler that is added now would miss the answer";
    world.Run(0.1);
    EXPECT_THAT(Take(), ElementsAre(c.heard));
    auto request = backend.Requests("/x").back();
    EXPECT_EQ(request.headers["Content-Type"], c.contentType);
    EXPECT_EQ(request.body, c.body);
  }
  Send(Post("/x", {}, {{.name = "voice", .body = "la", .fileName = "voice.wav"}}));
  world.Run(0.1);
  ASSERT_EQ(backend.Requests("/x").back().sections.size(), 1u);
}

TEST_F(WebRequestsTest, SendsAgainWhenNothingMoves) {
  Stall();
  Send(Get("/pages/about.html"));
  // Patience is counted in game time, so 20 s at scale 0 use up none of it and the first restart
  // still comes at 8 s.
  Time::SetScale(0);
  world.Run(20);
  EXPECT_THAT(Take(), IsEmpty()) << "while the game stands still, so does its patience";
  Time::SetScale(1);
  world.Run(40);
  // The attempts are given 8, 12 and 16 s, each four more than the last: they end at 8, 20 and 36
  // s, and the third end is final.
  ASSERT_THAT(heard, ElementsAre("restart 1 at 8 s", "restart 2 at 20 s", HasSubstr("failed")));
  EXPECT_NEAR(endedAt, 36, 0.2);

  Take();
  // With a limit of one the first stall, after 8 s, is already the failure and no restart is
  // heard.
  Send(Get("/pages/about.html"))->SetRequestRequestAttemptsLimit(1);
  world.Run(9);
  EXPECT_THAT(Take(), ElementsAre(HasSubstr("failed")));

  engine::WebClient::Get().TestFaults().clear();
  Stall(1000, 1);
  Send(Get("/pages/about.html"));
  world.Run(9);
  EXPECT_THAT(Take(), ElementsAre(HasSubstr("restart 1"), HasSubstr("<html")));
}

TEST_F(WebRequestsTest, APersonCanGiveUpOnAnAwaitedRequestThatHasStalled) {
  Stall();
  for (const bool isAwaited : {true, false}) {
    auto configuration = Get("/x");
    configuration.isAwaited = isAwaited;
    Send(configuration, isAwaited ? "awaited " : "other ");
  }
  auto& manager = ZMWebRequestManager::Instance();
  // The first attempt is given up at 8 s, so nothing counts as stalled after 7 s, but it does
  // after 9.
  world.Run(7);
  EXPECT_FALSE(manager.HasStalled());
  world.Run(2);
  EXPECT_TRUE(manager.HasStalled());
  EXPECT_THAT(Take(), ElementsAre("restart 1 at 8 s", "restart 1 at 8 s"));
  manager.GiveUpAwaited();
  world.Run(0.1);
  EXPECT_THAT(Take(), ElementsAre(AllOf(HasSubstr("awaited"), HasSubstr("failed"))));
  // The other request is still waiting for its answer, but it isn't awaited and so doesn't count
  // here.
  EXPECT_FALSE(manager.HasStalled());
}

TEST_F(WebRequestsTest, ADownloadIsBegunAnewEightTimes) {
  Stall();
  Inkleaf::ExtendedWWW late(backend.Address() + "/pages/about.html");
  while (!late.isDone()) world.Step();
  // ExtendedWWW has no handlers here; the loop steps the world until isDone, which must also
  // become true on failure or the loop would never end.
  EXPECT_EQ(late.Error(), "Timed out");
  EXPECT_NEAR(engine::Time::Now(), 27, 1);

  engine::WebClient::Get().TestFaults().clear();
  Inkleaf::ExtendedWWW good(backend.Address() + "/pages/about.html");
  while (!good.isDone()) world.Step();
  EXPECT_EQ(good.Error(), "");
  EXPECT_FALSE(good.Bytes().empty());
}

TEST_F(WebRequestsTest, RunsSixAtOnceAndTheOthersInTurn) {
  backend.AddFault(R"({"path": "/x", "answer": {"body": "!"}})");
  // Holds the first six for five seconds so that they fill the places, while those sent after them
  // are answered at once.
  Stall(5, 6);
  std::vector<std::shared_ptr<ZMWebRequest>> requests;
  for (const char* name : {"A", "B", "C", "D", "E", "F", "G", "H", "I"}) requests.push_back(Send(Get("/x"), name));
  world.Run(1);
  EXPECT_EQ(backend.Requests("/x").size(), 6u);
  requests[7]->StopRequest();  // H, which waits
  requests[1]->StopRequest();  // B, which runs: G takes its place
  world.Run(1);
  // B's place passes to G and then to I, which fixes their order. H was stopped while it waited
  // and is skipped, and neither stopped request is heard.
  EXPECT_THAT(Take(), ElementsAre("G200 !", "I200 !"));
  world.Run(5);
  // These five are released at about the same time, so their order is left open.
  EXPECT_THAT(Take(), testing::UnorderedElementsAre("A200 !", "C200 !", "D200 !", "E200 !", "F200 !"));
  // A has ended and B was stopped; starting either again must send nothing.
  requests[0]->StartRequest();
  requests[1]->StartRequest();
  world.Run(1);
  EXPECT_THAT(Take(), IsEmpty()) << "each is sent only once";
}

TEST_F(WebRequestsTest, TheLogKeepsSecrets) {
  LogLines log;
  backend.AddFault(R"({"path": "/x", "answer": {"status": 500, "body": "secret"}})");
  Send(Get("/x?token=secret"));
  Send(Get("/pages/about.html?token=secret"));
  world.Run(0.1);
  const auto lines = log.Take();
  // Proves that the failed request was logged at all; without it, the next check would also pass
  // on an empty log.
  EXPECT_THAT(lines, Contains(HasSubstr("IsHttpError: True")));
  EXPECT_THAT(lines, Not(Contains(HasSubstr("secret"))));
}

TEST(WebRequestUtilsTest, AddsParametersToAddresses) {
  // New parameters go to the front and replace those of the same name: b=2 gives way to b=x%20y
  // while a=1 stays. What is already encoded, a name without a value and the part after # are
  // kept, and an empty address stays empty.
  const struct {
    const char* address;
    engine::WebFields parameters;
    const char* result;
  } cases[] = {
      {"https://a.b/c?a=1&b=2", {{"b", "x y"}}, "https://a.b/c?b=x%20y&a=1"},
      {"https://a.b/c?a=1", {{"q", "x y"}}, "https://a.b/c?q=x y&a=1"},
      {"https://a.b/c?a=1%262&d#e", {{"b", "&"}}, "https://a.b/c?b=%26&a=1%262&d#e"},
      {"c", {{"b", "2"}}, "c?b=2"},
      {"c?a=1", {}, "c?a=1"},
      {"", {{"b", "2"}}, ""},
  };
  for (const auto& c : cases) EXPECT_EQ(ZMWebRequestUtils::AddParametersToUrl(c.address, c.parameters), c.result);
  // A plus sign becomes a space and %26 an ampersand, the empty piece between two ampersands is
  // skipped, and only the first equals sign separates name from value.
  EXPECT_THAT(ZMWebRequestUtils::GetUrlParameters("https://a.b/c?a=x+y%26z&&b=2=3"),
              ElementsAre(std::pair("a", "x y&z"), std::pair("b", "2=3")));
  // Quotes are escaped, numbers stay bare, and an empty value is written as an empty string.
  EXPECT_EQ(ZMWebRequestUtils::DictionaryToJSONString({{"a", "\"x\""}, {"b", 2}, {"c", {}}}),
            R"({"a":"\"x\"","b":2,"c":""})");
}

}  // namespace
}  // namespace ZM::Base
