#include "engine/files/Files.h"
#include "support/BackendProcess.h"

#include <boost/algorithm/string/replace.hpp>
#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <gmock/gmock.h>
#include <httplib.h>
#include <sys/wait.h>

#include <csignal>
#include <filesystem>

namespace {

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
  const auto file = std::filesystem::temp_directory_path() / ("backend-test-" + std::to_string(getpid()));
  BackendProcess({"--store", file}).ChangeSample("privacy", R"({"version": 7})");
  BackendProcess again({"--store", file});
  EXPECT_EQ(Get(again, "/gms/privacy/").at("data").at("version"), 7);
  std::filesystem::remove(file);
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
