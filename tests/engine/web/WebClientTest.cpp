#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "support/BackendProcess.h"

#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/resource.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <map>
#include <random>
#include <sstream>
#include <thread>

namespace engine {
namespace {

using testing::HasSubstr;
using testing::Pair;

class WebClientTest : public testing::Test, public Owner {
 protected:
  void Turn() {
    world.DeliverAnswers();
    std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
  std::shared_ptr<WebTransfer> Load(WebRequest request) {
    auto transfer = client.Send(std::move(request));
    world.Settle();
    return transfer;
  }
  std::string Url(const std::string& path) { return backend.Address() + path; }

  BackendProcess backend;
  World world;
  WebClient& client = WebClient::Get();
};

TEST_F(WebClientTest, TellsTheKindsOfAnswersApart) {
  const struct {
    const char* what;
    const char* fault;
    int code;
    bool network, http;
    const char* error;
    const char* text;
  } cases[] = {
      {"a good answer", R"("answer": {"body": "hello"})", 200, false, false, "", "hello"},
      {"a refusal", R"("answer": {"status": 404, "body": "gone"})", 404, false, true, "404", "gone"},
      {"a broken server", R"("answer": {"status": 500})", 500, false, true, "500", ""},
      {"no length", R"("answer": {"body": "hello"}, "unsized": true)", 200, false, false, "", "hello"},
      {"cut off", R"("answer": {"body": "hello"}, "cutAfter": 2)", 200, true, false, " bytes ", "he"},
      {"cut off without a length", R"("answer": {"body": "hello"}, "cutAfter": 2, "unsized": true)", 200, true, false,
       "closed", "he"},
      {"no answer at all", R"("refuse": true)", 200, true, false, "broke off", ""},
      {"a way out of the web", R"("answer": {"status": 302, "headers": {"Location": "file:///etc/passwd"}})", 302, true,
       false, "rotocol", ""},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    backend.AddFault(std::string(R"({"path": "/x", "times": 1, )") + c.fault + "}");
    const auto answer = Load(WebRequest::Get(Url("/x")));
    EXPECT_TRUE(answer->IsDone());
    EXPECT_EQ(answer->ResponseCode(), c.code);
    EXPECT_EQ(answer->IsNetworkError(), c.network);
    EXPECT_EQ(answer->IsHttpError(), c.http);
    EXPECT_EQ(answer->Error().empty(), std::string_view(c.error).empty());
    EXPECT_THAT(answer->Error(), HasSubstr(c.error));
    EXPECT_EQ(answer->Text(), c.text);
  }
}

TEST_F(WebClientTest, RefusesWhatIsNoWebRequest) {
  WebRequest smuggled = WebRequest::Get(Url("/x"));
  smuggled.headers = {{"A", "1\r\nAuthorization: me"}};
  WebRequest smuggledName = WebRequest::Get(Url("/x"));
  smuggledName.headers = {{"A: 1\nB", "2"}};
  for (const WebRequest& request : {WebRequest::Get("file:///etc/passwd"), WebRequest::Get("/etc/passwd"),
                                    WebRequest::Get(""), smuggled, smuggledName}) {
    const auto answer = Load(request);
    EXPECT_TRUE(answer->IsNetworkError()) << request.address;
    EXPECT_FALSE(answer->Error().empty());
  }
  EXPECT_TRUE(backend.Requests().empty());
}

TEST_F(WebClientTest, SendsWhatItIsGiven) {
  const std::string bytes("\0\xff\n语", 6);
  WebRequest post = WebRequest::Post(Url("/raw?a=x%20y"), bytes, "text/plain");
  post.headers.emplace_back("X-Last", "1");
  post.headers.emplace_back("content-type", "application/json");
  Load(post);
  Load(WebRequest::PostForm(Url("/form"), {{"名", "a b&c"}, {"d", ""}}));
  Load(WebRequest::PostForm(Url("/empty")));
  Load(WebRequest::PostSections(Url("/sections"), {{"id", "7", "", ""}, {"voice", bytes, "a.mp3", "audio/mpeg"}}));

  const auto sent = backend.Requests();
  ASSERT_EQ(sent.size(), 4u);
  EXPECT_EQ(sent[0].method, "POST");
  EXPECT_EQ(sent[0].body, bytes);
  EXPECT_THAT(sent[0].query, testing::ElementsAre(Pair("a", "x y")));
  EXPECT_THAT(sent[0].headers, testing::IsSupersetOf({Pair("X-Last", "1"), Pair("Content-Type", "application/json")}));
  EXPECT_EQ(sent[1].body, "%E5%90%8D=a+b%26c&d=");
  EXPECT_EQ(sent[2].body, "");
  EXPECT_EQ(sent[2].headers.at("Content-Type"), "application/x-www-form-urlencoded");
  ASSERT_EQ(sent[3].sections.size(), 2u);
  EXPECT_EQ(sent[3].sections[0].body, "7");
  EXPECT_EQ(sent[3].sections[1].body, bytes);
  EXPECT_EQ(sent[3].sections[1].fileName, "a.mp3");
  EXPECT_EQ(sent[3].sections[1].contentType, "audio/mpeg");
}

TEST_F(WebClientTest, TellsWhereAnAnswerCameFrom) {
  backend.AddFault(R"({"path": "/old", "answer": {"status": 301, "headers": {"Location": "/new?b=2", "X-Old": "1"}}})");
  backend.AddFault(R"({"path": "/new", "answer": {"body": "here", "headers": {"X-New": "2"}}})");
  const auto answer = Load(WebRequest::Get(Url("/old?a=1")));
  EXPECT_EQ(answer->Address(), Url("/new?b=2"));
  EXPECT_EQ(answer->Text(), "here");
  EXPECT_EQ(answer->ResponseHeader("x-new"), "2");
  EXPECT_EQ(answer->ResponseHeader("X-Old"), "");
}

TEST_F(WebClientTest, AnswersBetweenFramesAndNeverAfterAnAbort) {
  std::vector<std::string> heard;
  std::shared_ptr<WebTransfer> second;
  const auto hear = [&](const char* name) {
    return Bind(this, [&heard, name](WebTransfer& transfer) {
      EXPECT_TRUE(transfer.IsDone());
      heard.push_back(name);
    });
  };
  client.Send(WebRequest::Get("nowhere"), Bind(this, [&](WebTransfer&) {
                heard.push_back("first");
                second->Abort();
                client.Send(WebRequest::Get(Url("/pages/page.css")), hear("third"));
              }));
  second = client.Send(WebRequest::Get("nowhere"), hear("second"));
  EXPECT_TRUE(heard.empty());
  world.Settle();
  EXPECT_THAT(heard, testing::ElementsAre("first", "third"));
}

TEST_F(WebClientTest, CanBeAwaited) {
  const auto load = [](std::shared_ptr<WebTransfer> transfer) -> Task<std::string> {
    co_await transfer->Ended();
    co_return std::string(transfer->Text());
  };
  backend.AddFault(R"({"path": "/x", "answer": {"body": "hello"}})");
  EXPECT_EQ(load(client.Send(WebRequest::Get(Url("/x")))).Wait(), "hello");

  // Also by who halts the program inside another answer.
  std::string inside;
  client.Send(WebRequest::Get(Url("/x")),
              Bind(this, [&](WebTransfer&) { inside = load(client.Send(WebRequest::Get(Url("/x")))).Wait(); }));
  world.Settle();
  EXPECT_EQ(inside, "hello");

  const auto aborted = client.Send(WebRequest::Get(Url("/x")));
  const Task<std::string> nothing = load(aborted);
  aborted->Abort();
  EXPECT_THROW(nothing.Wait(), Cancelled);
}

TEST_F(WebClientTest, ProgressMovesAlsoWithoutALength) {
  constexpr int size = 5'000'000;
  for (const char* fault : {R"({"path": "/bytes/*"})", R"({"path": "/bytes/*", "unsized": true})"}) {
    backend.ClearFaults();
    backend.AddFault(fault);
    const auto transfer = client.Send(WebRequest::Get(Url("/bytes/" + std::to_string(size))));
    int moves = 0;
    float last = 0;
    while (!transfer->IsDone()) {
      Turn();
      EXPECT_GE(transfer->DownloadProgress(), last);
      EXPECT_LE(transfer->DownloadProgress(), 1);
      if (transfer->DownloadProgress() > last) ++moves;
      last = transfer->DownloadProgress();
    }
    EXPECT_GT(moves, 1) << fault;
    EXPECT_EQ(last, 1);
    EXPECT_EQ(transfer->BytesReceived(), size);
  }

  const auto upload = client.Send(WebRequest::Post(Url("/up"), std::string(size, 'x'), "text/plain"));
  float seen = 0;
  while (!upload->IsDone()) {
    Turn();
    if (upload->UploadProgress() < 1) seen = std::max(seen, upload->UploadProgress());
  }
  EXPECT_GT(seen, 0);
  EXPECT_EQ(upload->UploadProgress(), 1);
}

TEST_F(WebClientTest, GoesOnWithAFileThatWasCutOff) {
  const auto file = std::filesystem::temp_directory_path() / ("web-client-test-" + std::to_string(getpid()));
  const auto read = [&] { return (std::ostringstream() << std::ifstream(file).rdbuf()).str(); };
  WebRequest request = WebRequest::Get(Url("/bytes/100000"));
  const std::string whole(Load(request)->Text());
  request.file = file;

  backend.AddFault(R"({"path": "/bytes/*", "times": 1, "answer": {"status": 503, "body": "later"}})");
  EXPECT_EQ(Load(request)->Text(), "later");
  EXPECT_FALSE(std::filesystem::exists(file)) << "a refusal is no content";

  backend.AddFault(R"({"path": "/bytes/*", "times": 1, "cutAfter": 70000})");
  EXPECT_TRUE(Load(request)->IsNetworkError());
  EXPECT_EQ(read(), whole.substr(0, 70000));
  EXPECT_EQ(Load(request)->BytesReceived(), 30000u);
  EXPECT_EQ(read(), whole);
  // Nobody took the whole file, since the program was killed: there is nothing behind it to ask for.
  EXPECT_EQ(Load(request)->ResponseCode(), 416);
  EXPECT_EQ(Load(request)->ResponseCode(), 200) << "it would never come again";
  EXPECT_EQ(read(), whole);
  std::filesystem::remove(file);

  request.file = "/dev/full";
  EXPECT_THAT(Load(request)->Error(), HasSubstr("No space left"));
}

TEST_F(WebClientTest, BreaksOffWhatGrowsTooLarge) {
  const auto file = std::filesystem::temp_directory_path() / ("too-large-" + std::to_string(getpid()));
  WebRequest request = WebRequest::Get(Url("/bytes/200000"));
  request.file = file;
  request.largestFile = 150'000;
  backend.AddFault(R"({"path": "/bytes/200000", "unsized": true})");
  EXPECT_THAT(Load(request)->Error(), HasSubstr("too large"));
  EXPECT_FALSE(std::filesystem::exists(file)) << "it is something else than what was asked for";
  EXPECT_THAT(Load(WebRequest::Get(Url("/bytes/70000000")))->Error(), HasSubstr("too large"));
  std::string headers;
  for (int i = 0; i < 10; ++i) headers += fmt::format(R"({}"A{}": "{}")", i ? ", " : "", i, std::string(30'000, 'a'));
  backend.AddFault(R"({"path": "/x", "answer": {"headers": {)" + headers + "}}}");
  EXPECT_THAT(Load(WebRequest::Get(Url("/x")))->Error(), HasSubstr("head is too large"));
}

TEST_F(WebClientTest, NoGameTimePassesMeanwhile) {
  const auto transfer = client.Send(WebRequest::Get(Url("/bytes/100000")));
  world.Run(0.001);
  EXPECT_TRUE(transfer->IsDone());

  const World::Pending forever("the moon");
  EXPECT_THAT([this] { world.Settle(0.01); }, testing::ThrowsMessage<std::runtime_error>(HasSubstr("the moon")));
}

TEST_F(WebClientTest, GivesUpWhenItIsToldTo) {
  const int silent = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
  socklen_t size = sizeof place;
  ASSERT_EQ(bind(silent, reinterpret_cast<sockaddr*>(&place), size), 0);
  ASSERT_EQ(listen(silent, 1), 0);
  getsockname(silent, reinterpret_cast<sockaddr*>(&place), &size);
  WebRequest request = WebRequest::Get("http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)));
  request.patience = 1;
  EXPECT_TRUE(Load(request)->IsNetworkError());
  close(silent);
}

TEST_F(WebClientTest, DelaysAndStallsInGameTime) {
  client.TestFaults() = {{.address = "/late", .delay = 5},
                         {.address = "/bytes/", .stall = 8, .stallAt = 1000, .times = 1}};
  const auto late = client.Send(WebRequest::Get(Url("/late")));
  const auto stalled = client.Send(WebRequest::Get(Url("/bytes/1000000")));
  world.Settle();
  EXPECT_FALSE(late->IsDone());
  EXPECT_FALSE(stalled->IsDone());
  EXPECT_EQ(stalled->ResponseCode(), 200);
  EXPECT_TRUE(backend.Requests("/late").empty());
  world.Frame(5);
  world.Settle();
  EXPECT_TRUE(late->IsDone());
  EXPECT_FALSE(stalled->IsDone());
  world.Frame(3);
  world.Settle();
  EXPECT_TRUE(stalled->IsDone());
  EXPECT_EQ(stalled->BytesReceived(), 1000000u);
}

/// Unlike a clock, this doesn't mind a busy machine.
long TimesThisThreadWaited() {
  rusage usage;
  getrusage(RUSAGE_THREAD, &usage);
  return usage.ru_nvcsw;
}

/// Ten thousand requests of which most go wrong in one way or another.
TEST_F(WebClientTest, EveryRequestEndsInOneAnswer) {
  backend.AddFault(R"({"path": "/cut", "answer": {"body": "0123456789"}, "cutAfter": 5})");
  backend.AddFault(R"({"path": "/refuse", "refuse": true})");
  backend.AddFault(R"({"path": "/error", "answer": {"status": 500, "body": "no"}})");
  backend.AddFault(R"({"path": "/rubbish", "answer": {"body": "{]"}, "unsized": true})");
  client.TestFaults() = {{.address = "/gms/", .delay = 0.3, .times = 500},
                         {.address = "/rubbish", .stall = 0.2, .times = 500}};
  const char* paths[] = {"/cut", "/refuse", "/error", "/rubbish", "/gms/privacy/", "/bytes/2000"};

  log::SetEcho(false);  // five thousand warnings say nothing more than one
  constexpr int count = 10'000;
  std::mt19937 random(7);
  std::vector<int> ends(count);
  std::vector<std::weak_ptr<WebTransfer>> sent;
  std::map<int, std::pair<int, std::shared_ptr<WebTransfer>>> toAbort;  // by the frame in which it happens
  int open = 0, aborted = 0, frame = 0;
  long waits = 0;
  while (static_cast<int>(sent.size()) < count || open > 0) {
    for (int i = 0; i < 20 && static_cast<int>(sent.size()) < count; ++i) {
      const int id = static_cast<int>(sent.size());
      const auto end = [&, id](WebTransfer&) {
        ++ends[id];
        --open;
      };
      const std::string address = Url(paths[random() % std::size(paths)]);
      const auto transfer = client.Send(WebRequest::Get(address), Bind(this, end));
      ++open;
      sent.push_back(transfer);
      if (random() % 20 == 0) toAbort[id / 20 + random() % 5] = {id, transfer};
    }
    if (const auto due = toAbort.extract(frame++); due && !due.mapped().second->IsDone()) {
      due.mapped().second->Abort();
      ++ends[due.mapped().first];
      ++aborted;
      --open;
    }
    const long before = TimesThisThreadWaited();
    world.Frame(0.01);
    waits += TimesThisThreadWaited() - before;
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  log::SetEcho(true);
  EXPECT_THAT(ends, testing::Each(1));
  toAbort.clear();
  EXPECT_TRUE(std::ranges::all_of(sent, [](const auto& transfer) { return transfer.expired(); })) << "some leak";
  EXPECT_GT(aborted, 50);
  // A lock may be taken for a moment on a busy machine; waiting for answers would show in each frame.
  EXPECT_LT(waits, count / 100) << "frames waited";
}

}  // namespace
}  // namespace engine
