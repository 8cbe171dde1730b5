#include "support/BackendCaller.h"

#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/resource.h>
#include <sys/socket.h>

#include <fstream>
#include <future>

// Any program of this machine, any page in a browser and any other user can send something to the backend.

namespace {

using boost::json::object;
using testing::AllOf;
using testing::AnyOf;
using testing::Each;
using testing::HasSubstr;
using testing::Not;

constexpr bool kIsSanitized = __has_feature(address_sanitizer);

/// A connection on which a test says what no client would.
class Connection {
 public:
  explicit Connection(const BackendProcess& backend) : socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    const std::string& address = backend.Address();
    const sockaddr_in place{
        .sin_family = AF_INET,
        .sin_port = htons(static_cast<std::uint16_t>(std::stoi(address.substr(address.rfind(':') + 1)))),
        .sin_addr = {htonl(INADDR_LOOPBACK)},
        .sin_zero = {}};
    EXPECT_EQ(connect(socket, reinterpret_cast<const sockaddr*>(&place), sizeof place), 0);
  }
  Connection(Connection&& other) noexcept : socket(std::exchange(other.socket, -1)) {}
  ~Connection() {
    if (socket >= 0) close(socket);
  }

  void Send(const std::string& bytes) const { (void)!send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
  /// What comes until the backend ends the connection.
  std::string ReadAll() const {
    std::string answer;
    char piece[4096];
    for (ssize_t size; (size = recv(socket, piece, sizeof piece, 0)) > 0;) answer.append(piece, size);
    return answer;
  }

 private:
  int socket;
};

std::string HostOf(const BackendProcess& backend) { return "Host: " + backend.Address().substr(7) + "\r\n"; }

MATCHER_P(OneAnswer, status, "") {
  return arg.starts_with("HTTP/1.1 " + std::to_string(status)) && arg.find("HTTP/1.1", 1) == std::string::npos;
}

TEST(Server, TakesNoBodyForAnotherRequest) {
  const BackendProcess backend({}, false);
  const std::string host = HostOf(backend), post = "POST /analytics/events", http = " HTTP/1.1\r\n";
  const std::string foreign = "Origin: http://evil.example\r\nContent-Length: 1000\r\n";
  struct Case {
    std::string head;
    int status, later = 0;
  };
  for (const auto& [head, status, later] : std::initializer_list<Case>{
           {post + http + foreign, 403},
           {post + http + "Transfer-Encoding: chunked\r\n", 411},
           {post + http + "Content-Encoding: gzip\r\nContent-Length: 1000\r\n", 411},
           {post + http, 411},
           // The HTTP library refuses these by itself.
           {post + "?" + std::string(9000, 'x') + http + foreign, 414},
           {post + http + "Range: bytes=x\r\n" + foreign, 416},
           {post + http + "X: " + std::string(9000, 'x') + "\r\n" + foreign, 400},
           {post + " HTTP/9\r\n" + foreign, 400},
           // These only in later versions.
           {"OPTIONS /analytics/events" + http + "Content-Length: 1000\r\n", 404, 400},
           {"GET /gms/privacy/" + http + "Content-Length: 1000\r\n", 200, 400},
       }) {
    const Connection browser(backend);
    browser.Send(head + host + "\r\n" + "GET /pages/page.css" + http + host + "Connection: close\r\n\r\n");
    EXPECT_THAT(browser.ReadAll(), AllOf(AnyOf(OneAnswer(status), OneAnswer(later)), HasSubstr("Connection: close")))
        << head.substr(0, 100);
  }
  EXPECT_EQ(ClientOf(backend.Address()).Get("/bytes/10")->status, 404) << "for tests alone";
}

TEST(Server, AnswersWhileOthersKeepConnectionsOpen) {
  const BackendProcess backend;
  for (const std::string& begun : {std::string(), "GET /gms/privacy/ HTTP/1.1\r\n" + HostOf(backend) + "X: y"}) {
    std::vector<Connection> crowd;
    for (int i = 0; i < 300; ++i) crowd.emplace_back(backend).Send(begun);
    EXPECT_EQ(CodeOf(ClientOf(backend.Address()).Get("/gms/privacy/")), 0) << begun;
  }
}

TEST(Server, RefusesWhomItHasNoRoomForAndGoesOn) {
  BackendProcess backend;
  backend.AddFault(R"({"path": "/silent", "silent": true})");
  const auto status = [&] {
    const auto answer = ClientOf(backend.Address()).Get("/gms/privacy/");
    return answer ? answer->status : 0;
  };
  std::vector<Connection> crowd;
  while (crowd.size() < 1000 && status() != 503) {
    for (int i = 0; i < 50; ++i)
      crowd.emplace_back(backend).Send("GET /silent HTTP/1.1\r\n" + HostOf(backend) + "\r\n");
  }
  EXPECT_LT(crowd.size(), 1000);
  crowd.clear();
  for (int tries = 0; tries < 500 && status() != 200; ++tries) usleep(10'000);
  EXPECT_EQ(status(), 200);
}

TEST(Server, RefusesWhomItHasNoThreadForAndGoesOn) {
  if (kIsSanitized) GTEST_SKIP() << "sanitizers need memory of their own";
  const BackendProcess backend;
  const std::string request = "GET /gms/privacy/ HTTP/1.1\r\n" + HostOf(backend) + "Connection: close\r\n\r\n";
  std::size_t pages = 0;
  std::ifstream(fmt::format("/proc/{}/statm", backend.Process())) >> pages;
  const rlimit small{pages * getpagesize() + (4 << 20), RLIM_INFINITY}, free{RLIM_INFINITY, RLIM_INFINITY};
  ASSERT_EQ(prlimit(backend.Process(), RLIMIT_AS, &small, nullptr), 0);  // a thread needs 8 MB for its stack
  std::vector<Connection> crowd;
  for (int i = 0; i < 12; ++i) crowd.emplace_back(backend);
  for (const int status : {503, 200}) {
    const Connection next(backend);
    next.Send(request);
    EXPECT_THAT(next.ReadAll(), OneAnswer(status));
    ASSERT_EQ(prlimit(backend.Process(), RLIMIT_AS, &free, nullptr), 0);
  }
}

TEST(Server, KeepsRequestsSmall) {
  const BackendProcess backend;
  std::string ranges = "bytes=0-";
  for (int i = 0; i < 1000; ++i) ranges += ",0-";
  const auto answer = ClientOf(backend.Address()).Get("/bytes/10000", {{"Range", ranges}});
  EXPECT_EQ(answer->status, 200);
  EXPECT_EQ(answer->body.size(), 10'000) << "each range would cost as much";

  const Connection endless(backend);
  std::string headers;
  while (headers.size() < 100'000) headers += "X: y\r\n";
  endless.Send("GET /gms/privacy/ HTTP/1.1\r\n" + HostOf(backend) + headers + "\r\n");
  EXPECT_THAT(endless.ReadAll(), OneAnswer(400));
}

TEST(Server, LetsAFewSignUpAtTheSameTime) {
  const BackendProcess backend;
  std::vector<std::future<int>> crowd;
  for (int i = 0; i < 16; ++i) {
    crowd.push_back(std::async(std::launch::async, [&, i] {
      return CodeOf(Caller{backend.Address()}.Post(
          "/account/register", {{"key", fmt::format("{}@garden.example", i)}, {"password", "garden123"}}));
    }));
  }
  std::vector<int> codes;
  for (auto& one : crowd) codes.push_back(one.get());
  EXPECT_THAT(codes, AllOf(Each(AnyOf(0, 503)), testing::Contains(0), testing::Contains(503)));
  EXPECT_EQ(CodeOf(Caller{backend.Address()}.Post("/account/register",
                                                  {{"key", "mum@garden.example"}, {"password", "garden123"}})),
            0);
}

TEST(Server, SaysWhenItCantReadItsFiles) {
  if (kIsSanitized) GTEST_SKIP() << "sanitizers need file handles of their own";
  const BackendProcess backend;
  httplib::Client client = ClientOf(backend.Address());
  client.set_keep_alive(true);
  const std::string bundle = [&] {
    const auto catalogue = Json(client.Get("/content/catalogue.json"));
    const auto& first = catalogue.at("bundles").at(0);
    return fmt::format("/content/bundles/{}/{}", first.at("name").as_string().c_str(),
                       first.at("digest").as_string().c_str());
  }();
  const std::string configuration =
      "/cn/"
      "?bundle-identifier=garden&bundle-version=1.0&release-platform=google&language=english&game-data-api-version=1";
  rlimit before;
  getrlimit(RLIMIT_NOFILE, &before);
  for (const bool hasHandles : {false, true}) {
    const rlimit limit{hasHandles ? before.rlim_cur : 3, before.rlim_max};
    ASSERT_EQ(prlimit(backend.Process(), RLIMIT_NOFILE, &limit, nullptr), 0);
    for (const std::string& path : {configuration, std::string("/gms/privacy/"), std::string("/content/catalogue.json"),
                                    bundle, std::string("/pages/help.html"), std::string("/wechat/scan/follow")}) {
      const auto answer = client.Get(path);
      ASSERT_TRUE(answer) << path;
      EXPECT_EQ(answer->status, hasHandles ? 200 : 503) << path;
    }
  }
}

TEST(Server, ShowsLettersOnlyToWhoHasTheKey) {
  const BackendProcess backend({}, false);
  Caller phone{backend.Address()};
  const auto get = [&](const std::string& path) { return ClientOf(backend.Address()).Get(path); };
  const std::string box = backend.PostBox().substr(backend.Address().size()), key = box.substr(box.find('?'));
  const auto sent = phone.Post("/code/send", {{"key", "+8613812345678"}, {"type", "12"}});
  const std::string number = sent->get_header_value("X-Post");
  const std::string subject = Json(get("/post/notification/" + number + key)).at("subject").as_string().c_str();
  const std::string code = subject.substr(subject.find_first_of("0123456789"), 6);
  ASSERT_EQ(code.find_first_not_of("0123456789"), code.npos) << subject;
  for (const auto& [name, text] : sent->headers) EXPECT_THAT(text, Not(HasSubstr(code))) << name;

  for (const std::string path : {"/post", "/post/", "/post/notification/"}) {
    const std::string one = path.ends_with('/') ? path + number : path;
    EXPECT_THAT(get(one + key)->body, HasSubstr(code)) << one;
    for (const char* wrong : {"", "?key=", "?key=0123456789abcdef0123456789abcdef"}) {
      EXPECT_EQ(get(one + wrong)->status, 404) << one << wrong;
      EXPECT_THAT(get(one + wrong)->body, Not(HasSubstr(code))) << one << wrong;
    }
  }
}

TEST(Server, ShowsItsPhoneAndListsOnlyToWhoHasTheKey) {
  const BackendProcess backend({}, false);
  const std::string key = backend.PostBox().substr(backend.PostBox().find('?'));
  auto client = ClientOf(backend.Address());
  for (const std::string path : {"/wechat/", "/wechat/scan", "/reports", "/analytics", "/outside/carrier/sim"}) {
    EXPECT_EQ(client.Get(path)->status, 404) << path;
    EXPECT_EQ(client.Get(path + key)->status, 200) << path;
  }
  for (const std::string path : {"/outside/carrier/one-click", "/outside/maker/huawei", "/wechat/app/authorize"}) {
    const char* body = R"({"clientId": "desk", "user": "mum-fox"})";
    EXPECT_EQ(client.Post(path, body, "application/json")->status, 404) << path;
    EXPECT_EQ(client.Post(path + key, body, "application/json")->status, 200) << path;
  }
}

TEST(Server, IsShownInNoForeignFrame) {
  const BackendProcess backend;
  for (const char* page : {"/post", "/wechat/scan/follow", "/pages/help.html", "/links?key=x"}) {
    EXPECT_EQ(ClientOf(backend.Address()).Get(page)->get_header_value("Content-Security-Policy"),
              "frame-ancestors 'none'")
        << page;
  }
}

TEST(Server, TellsTheTerminalNothingThatItWouldObey) {
  testing::internal::CaptureStderr();
  {
    BackendProcess backend;
    const boost::json::value lin =
        boost::json::parse(backend.Control("POST", "family", R"({"name": "lin", "age": 4})"));
    Caller phone{backend.Address(), lin.at("token").as_string().c_str()};
    const Results results{lin.at("profile").at("id").as_string().c_str(),
                          lin.at("profile").at("kidProfileDatas").at(0).at("id").as_int64()};
    EXPECT_EQ(CodeOf(phone.Post("/s/zmf/get", results.Envelope(11, {{"courseId", "墨\x1b]0;\u009b2J\n"}}))), 400);
  }
  EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("there is no course 墨?]0;\xC2?2J?\n"));
}

}  // namespace
