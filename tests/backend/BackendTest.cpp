#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "support/BackendProcess.h"

#include <boost/algorithm/string/replace.hpp>
#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <gmock/gmock.h>
#include <httplib.h>
#include <sqlite3.h>
#include <sys/resource.h>
#include <sys/wait.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

namespace {

using engine::TemporaryFolder;
using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

boost::json::value Get(BackendProcess& backend, const std::string& path) {
  const auto answer = httplib::Client(backend.Address()).Get(path);
  return answer ? boost::json::parse(answer->body) : boost::json::value();
}

constexpr const char* kWho = "?bundle-identifier=garden&bundle-version=1.0&release-platform=google&language=english";

TEST(Backend, ConfiguresEachEditionAndTheModulesThatAsk) {
  BackendProcess backend;
  const auto china = Get(backend, std::string("/cn/") + kWho + "&parentslock-api-version=&account-api-version=1");
  EXPECT_EQ(china.at("code"), 0);
  EXPECT_EQ(china.at("gameData").at("countryCode"), "CN");
  EXPECT_EQ(china.at("gameData").at("reviewMode"), true);
  EXPECT_EQ(china.at("gameData").at("regionsEndpoints").at(0).at("url").as_string(), backend.Address());
  EXPECT_EQ(china.at("accountData").at("loginType"), 2);
  EXPECT_TRUE(china.as_object().contains("parentsLockData"));
  EXPECT_FALSE(china.as_object().contains("wechatData")) << "not asked for";

  backend.ChangeSample("configuration/gameData", R"({"reviewMode": false, "storeURL": null})");
  const auto global = Get(backend, std::string("/edition/world/staging/us/") + kWho + "&account-api-version=1");
  EXPECT_EQ(global.at("gameData").at("region"), "Global");
  EXPECT_EQ(global.at("gameData").at("reviewMode"), false);
  EXPECT_FALSE(global.at("gameData").as_object().contains("storeURL"));
  EXPECT_EQ(global.at("accountData").at("loginType"), 1);

  EXPECT_NE(Get(backend, "/us/?language=english").at("code"), 0);
  EXPECT_EQ(Get(backend, "/gms/privacy/").at("data").at("version"), 0);
}

TEST(Backend, KeepsItsStoreWhenItIsGivenAFile) {
  const TemporaryFolder folder;
  const std::string file = folder.Path() / "store";
  BackendProcess({"--store", file}).ChangeSample("privacy", R"({"version": 7})");
  BackendProcess again({"--store", file});
  EXPECT_EQ(Get(again, "/gms/privacy/").at("data").at("version"), 7);
}

TEST(Backend, SendsNoFileFromOutsideItsFolders) {
  const BackendProcess backend;
  for (const char* folder : {"/films/", "/pages/", "/pictures/"}) {
    for (const char* name : {"..%2F..%2FREADME.md", "%2Fetc%2Fpasswd"}) {
      const auto answer = httplib::Client(backend.Address()).Get(std::string(folder) + name);
      EXPECT_EQ(answer->status, 404) << folder << name;
    }
  }
}

TEST(Backend, ShowsItsPagesInTheBrowsersLanguage) {
  const BackendProcess backend;
  const auto get = [&](const char* path, const char* language) {
    return httplib::Client(backend.Address()).Get(path, {{"Accept-Language", language}})->body;
  };
  EXPECT_THAT(get("/pages/help.html", "zh-CN, en;q=0.9"), HasSubstr("<h1>帮助</h1>"));
  EXPECT_THAT(get("/pages/help.html", "en-GB"), HasSubstr("<h1>Help</h1>"));
  EXPECT_EQ(get("/pages/page.css", "zh-CN"), get("/pages/page.css", "en-GB"));
}

/// A limit for files that it writes, as on a full disk.
struct SmallDisk {
  explicit SmallDisk(rlim_t bytes) {
    std::signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit small{bytes, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~SmallDisk() {
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, SIG_DFL);
  }
  rlimit before;
};

TEST(Backend, LosesOnlyTheCallThatCantBeStored) {
  const TemporaryFolder folder;
  std::optional<BackendProcess> backend;
  {
    const SmallDisk disk(500'000);
    backend.emplace(std::vector<std::string>{"--store", folder.Path() / "store"});
  }
  httplib::Client client(backend->Address());
  client.set_read_timeout(5);
  const auto share = [&](std::size_t size) {
    return client.Post("/control/samples/x", '"' + std::string(size, 'x') + '"', "application/json");
  };
  ASSERT_EQ(share(1000)->status, 200);
  for (int i = 0; i < 2; ++i) {
    const auto answer = share(1'000'000);
    ASSERT_TRUE(answer) << "it took too long";
    EXPECT_EQ(answer->status, 503);
    EXPECT_NE(boost::json::parse(answer->body).at("code"), 0);
    EXPECT_EQ(share(2000)->status, 200);
  }
}

TEST(Backend, WaitsForAProgramThatReadsItsStore) {
  const TemporaryFolder folder;
  const std::string file = folder.Path() / "store";
  BackendProcess backend({"--store", file});
  backend.ChangeSample("privacy", R"({"version": 6})");
  sqlite3* reader = nullptr;
  ASSERT_EQ(sqlite3_open(file.c_str(), &reader), SQLITE_OK);
  ASSERT_EQ(sqlite3_exec(reader, "BEGIN; SELECT * FROM documents", nullptr, nullptr, nullptr), SQLITE_OK);
  EXPECT_EQ(Get(backend, "/gms/privacy/").at("data").at("version"), 6);
  std::thread ends([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    sqlite3_close(reader);
  });
  backend.ChangeSample("privacy", R"({"version": 7})");
  ends.join();
  EXPECT_EQ(Get(backend, "/gms/privacy/").at("data").at("version"), 7);
}

TEST(Backend, WaitsOnlyOnceForAProgramThatKeepsItsStore) {
  const TemporaryFolder folder;
  const std::string file = folder.Path() / "store";
  BackendProcess backend({"--store", file});
  sqlite3* reader = nullptr;
  ASSERT_EQ(sqlite3_open(file.c_str(), &reader), SQLITE_OK);
  ASSERT_EQ(sqlite3_exec(reader, "BEGIN; SELECT * FROM documents", nullptr, nullptr, nullptr), SQLITE_OK);
  httplib::Client client(backend.Address());
  client.set_read_timeout(20);
  const auto write = [&] { return client.Post("/control/samples/x", "1", "application/json")->status; };
  EXPECT_EQ(write(), 503);
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < 5; ++i) EXPECT_EQ(write(), 503);
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4)) << "everybody else waits as long";
  sqlite3_close(reader);
  EXPECT_EQ(write(), 200);
}

TEST(Backend, TellsWhatToDoAboutAStoreThatItCantUseAndLeavesItAlone) {
  const TemporaryFolder folder;
  const std::string file = folder.Path() / "store";
  const auto start = [&] {
    testing::internal::CaptureStderr();
    EXPECT_THROW(BackendProcess({"--store", file}), std::runtime_error);
    return testing::internal::GetCapturedStderr();
  };
  const std::string damaged(5000, '?');
  std::ofstream(file) << damaged;
  EXPECT_THAT(start(), AllOf(HasSubstr(file + " is damaged"), HasSubstr("mv '" + file)));
  EXPECT_EQ((std::ostringstream() << std::ifstream(file).rdbuf()).str(), damaged);

  std::filesystem::remove(file);
  {
    const BackendProcess one({"--store", file});
  }
  sqlite3* other = nullptr;
  sqlite3_open(file.c_str(), &other);
  sqlite3_exec(other, "PRAGMA user_version = 1", nullptr, nullptr, nullptr);
  sqlite3_close(other);
  EXPECT_THAT(start(), HasSubstr("another version"));
}

TEST(Backend, EndsWithWhoeverStartedIt) {
  int pipes[2];
  ASSERT_EQ(pipe(pipes), 0);
  const pid_t starter = fork();
  if (starter == 0) {
    BackendProcess backend;
    (void)!write(pipes[1], backend.Address().c_str(), backend.Address().size());
    raise(SIGKILL);
  }
  waitpid(starter, nullptr, 0);
  char address[64] = "";
  ASSERT_GT(read(pipes[0], address, sizeof address - 1), 0);
  for (int tries = 0; tries < 500 && httplib::Client(address).Get("/pages/page.css"); ++tries) usleep(10'000);
  EXPECT_FALSE(httplib::Client(address).Get("/pages/page.css"));
}

TEST(Pages, SpeakTheReadersLanguage) {
  const BackendProcess backend;
  httplib::Client browser(backend.Address());
  for (const auto& file : std::filesystem::directory_iterator("backend/data/pages")) {
    const std::string path = "/pages/" + file.path().filename().string();
    const auto english = browser.Get(path, {{"Accept-Language", "en-GB,en"}});
    const auto chinese = browser.Get(path, {{"Accept-Language", "zh-CN,zh;q=0.9,en;q=0.8"}});
    EXPECT_THAT(english->body + chinese->body, Not(HasSubstr("{{"))) << path;
  }
  const auto policy = [&](const char* language) {
    return browser.Get("/pages/privacy.html", {{"Accept-Language", language}})->body;
  };
  // What is counted reads as on the page on which the application offers to switch it off.
  for (const auto& [language, file] : {std::pair{"en", "English"}, {"zh", "ChineseSimplified"}}) {
    const std::string texts =
        *engine::Files::ReadText(fmt::format("assets/languages/ZMAnalytics/Language/{}.po", file));
    const std::size_t begin = texts.find("msgstr \"•") + 8;
    const std::string counted = texts.substr(begin, texts.find('"', begin) - begin);
    EXPECT_THAT(policy(language), HasSubstr(boost::replace_all_copy(counted, "\\n", "\n")));
  }
  EXPECT_THAT(policy("zh-TW"), AllOf(HasSubstr("隐私政策"), Not(HasSubstr("Privacy"))));
  EXPECT_THAT(policy("fr"), AllOf(HasSubstr("Privacy policy"), Not(HasSubstr("隐私"))));
}

}  // namespace
