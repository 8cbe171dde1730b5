#include "engine/base/Digest.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/remote/RemoteContent.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "support/BackendProcess.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>
#include <filesystem>
#include <future>

namespace engine {
namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;

const std::vector<std::string> kPond = {"Course/lessons/Pond.template"};

class RemoteContentTest : public testing::Test {
 protected:
  RemoteContentTest() {
    WriteFile(content / "bundles.json", R"({"prefix": "Course/", "needs": {"pond": ["animals"]}})");
    WriteFile(content / "pond/templates/lessons/Pond.json",
              R"({"children": [{"use": "animals/Frog", "name": "Fred"}]})");
    WriteFile(content / "pond/notes/long.txt", std::string(200'000, '.'));
    WriteFile(content / "animals/templates/animals/Frog.json", "{}");
    Restart();
  }
  ~RemoteContentTest() override { world.reset(); }

  /// As if the application had been started again.
  void Restart() {
    world.reset();
    world = std::make_unique<World>();
    RemoteContent::Get().SetSource(backend.Address() + "/content", folder / "kept");
    RemoteContent::Get().Begin().Wait();
  }
  RemoteContent& Remote() { return RemoteContent::Get(); }
  /// What went wrong, or nothing.
  std::string Download() {
    const RemoteDownload download = Remote().Download(kPond);
    try {
      download.Ended().Wait();
    } catch (const std::exception& error) {
      return error.what();
    }
    EXPECT_EQ(download.Progress(), 1);
    return {};
  }
  void ExpectAllIsWell() {
    EXPECT_EQ(Download(), "");
    EXPECT_EQ(Remote().DownloadSize(kPond), 0u);
    EXPECT_TRUE(Remote().Instantiate(kPond[0]).Wait()->Find("Fred"));
  }

  const fs::path folder = engine::Files::DataFolder() / "remote-content";
  const fs::path content = folder / "content";
  BackendProcess backend{{"--content", content}};
  std::unique_ptr<World> world;
};

TEST_F(RemoteContentTest, IsLoadedByAddressAndKept) {
  EXPECT_GT(Remote().DownloadSize(kPond), 200'000u);
  EXPECT_FALSE(Remote().Knows("Course/../bundles.json"));
  EXPECT_THROW(Remote().DownloadSize({"/etc/passwd"}), std::runtime_error);
  const Asset<Template> pond = Remote().Load<Template>(kPond[0]).Wait();  // downloads by itself
  EXPECT_EQ(pond->Make().Name(), "Pond");

  backend.AddFault(R"({"path": "/content/*", "refuse": true})");
  Restart();
  ExpectAllIsWell();
  Remote().Forget(kPond);
  EXPECT_THAT(Download(), HasSubstr("broke off"));
}

TEST_F(RemoteContentTest, StaysLoadedUntilItIsReleasedAsOften) {
  std::weak_ptr<Template> pond;
  for (int i = 0; i < 2; ++i) pond = Remote().Load<Template>(kPond[0]).Wait().Share();
  for (const bool isThere : {true, false}) {
    Remote().Release(Asset<Template>(pond.lock()));
    Resources::UnloadUnused();
    EXPECT_EQ(!pond.expired(), isThere);
  }
}

TEST_F(RemoteContentTest, ABadConnectionLosesNothing) {
  const std::string wrong(Remote().DownloadSize(kPond) - Remote().DownloadSize({"Course/animals/Frog.template"}), '?');
  const struct {
    const char* what;
    std::string fault;
    const char* error;
    bool keepsPart;
  } cases[] = {
      {"cut off", R"("cutAfter": 150000)", " bytes ", true},
      {"refused", R"("answer": {"status": 503})", "503", false},
      {"wrong bytes", R"("answer": {"body": ")" + wrong + "\"}", "damaged", false},
      {"no end", R"("unsized": true, "answer": {"body": ")" + wrong + wrong + "\"}", "too large", false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    Remote().Forget(kPond);
    backend.AddFault(R"({"path": "/content/bundles/pond/*", "times": 1, )" + c.fault + "}");
    EXPECT_THAT(Download(), HasSubstr(c.error));
    ExpectAllIsWell();
    const auto headers = backend.Requests("/content/bundles/pond/*").back().headers;
    EXPECT_EQ(headers.contains("Range") ? headers.at("Range") : "", c.keepsPart ? "bytes=150000-" : "");
  }
}

TEST_F(RemoteContentTest, AFullDiskLosesNothing) {
  const auto oldHandler = std::signal(SIGXFSZ, SIG_IGN);
  rlimit before;
  getrlimit(RLIMIT_FSIZE, &before);
  const rlimit small{100'000, before.rlim_max};
  setrlimit(RLIMIT_FSIZE, &small);
  const std::string error = Download();
  setrlimit(RLIMIT_FSIZE, &before);
  EXPECT_THAT(error, HasSubstr("Can't write"));
  std::signal(SIGXFSZ, oldHandler);
  ExpectAllIsWell();
}

TEST_F(RemoteContentTest, ACrashOrABadDiskLosesNothing) {
  ExpectAllIsWell();
  const auto bundle = [&] { return fs::directory_iterator(Remote().CacheFolder() / "pond")->path(); };

  // A crash while it was unpacked.
  const fs::path unfinished = bundle() += ".new";
  fs::rename(bundle(), unfinished);
  fs::remove_all(unfinished / "templates");
  Restart();
  EXPECT_GT(Remote().DownloadSize(kPond), 0u);
  ExpectAllIsWell();

  // One byte turned on the disk.
  WriteFile(bundle() / "notes/long.txt", std::string(199'999, '.') + "!");
  WriteFile(folder / "kept/catalogue.json", "{");
  Restart();
  EXPECT_TRUE(Remote().Instantiate(kPond[0]).Wait()->Find("Fred"));
  EXPECT_EQ(backend.Requests("/content/bundles/pond/*").size(), 3u);
}

TEST_F(RemoteContentTest, DownloadsShareWhatTheyNeed) {
  WebClient::Get().TestFaults() = {{.address = "/bundles/", .delay = 1}};
  const RemoteDownload first = Remote().Download(kPond);
  const RemoteDownload second = Remote().Download({"Course/long.txt"});
  first.Cancel();
  while (!second.Ended().IsDone()) world->Run(0.1);
  EXPECT_EQ(second.Progress(), 1);
  EXPECT_TRUE(first.Ended().IsCancelled());
  EXPECT_EQ(backend.Requests("/content/bundles/pond/*").size(), 1u);
}

TEST_F(RemoteContentTest, TakesUpANewerCatalogue) {
  ExpectAllIsWell();
  EXPECT_FALSE(Remote().HasUpdate().Wait());
  WriteFile(content / "pond/templates/lessons/Pond.json", R"({"children": [{"name": "Duck"}]})");
  EXPECT_TRUE(Remote().HasUpdate().Wait());
  ExpectAllIsWell();  // what is in use stays as it is

  // Its bundles don't come, in this start and in the next one: the kept ones serve.
  backend.AddFault(R"({"path": "/content/bundles/pond/*", "refuse": true})");
  for (const bool offline : {false, true}) {
    if (offline) backend.AddFault(R"({"path": "/content/*", "refuse": true})");
    Restart();
    EXPECT_EQ(Download().empty(), offline);
    EXPECT_EQ(Remote().FallBack(kPond), !offline);
    if (!offline) EXPECT_FALSE(Remote().HasUpdate().Wait()) << "a popup would ask to start again, for ever";
    ExpectAllIsWell();
  }

  backend.ClearFaults();
  Restart();
  EXPECT_TRUE(Remote().Instantiate(kPond[0]).Wait()->Find("Duck"));
  Remote().Keep().Wait();
  EXPECT_FALSE(Remote().FallBack(kPond));
  EXPECT_EQ(std::distance(fs::directory_iterator(Remote().CacheFolder() / "pond"), {}), 1);
}

TEST_F(RemoteContentTest, AnOlderVersionServesUntilSomethingIsWantedThatOnlyTheNewestHas) {
  ExpectAllIsWell();
  WriteFile(content / "pond/templates/lessons/Pond.json", R"({"children": [{"name": "Duck"}]})");
  WriteFile(content / "pond/templates/lessons/Lake.json", "{}");
  backend.AddFault(R"({"path": "/content/bundles/pond/*", "refuse": true})");
  Restart();
  EXPECT_NE(Download(), "");
  EXPECT_TRUE(Remote().UseOlder(kPond));
  ExpectAllIsWell();

  const std::vector<std::string> lake = {"Course/lessons/Lake.template"};
  EXPECT_FALSE(Remote().UseOlder(lake));
  backend.ClearFaults();
  EXPECT_TRUE(Remote().Instantiate(lake[0]).Wait());
  EXPECT_TRUE(Remote().Instantiate(kPond[0]).Wait()->Find("Duck"));
}

TEST(BundleCache, UnpacksABundleWhileACancelledDownloadStillDoes) {
  const TemporaryFolder folder;
  const BundleCache cache(folder.Path());
  const std::string bytes(300 * 1000, '.');
  RemoteBundle bundle{.name = "pond", .size = bytes.size(), .digest = Digest::Of(bytes)};
  for (int i = 0; i < 300; ++i) bundle.files.push_back({std::to_string(i) + "/file", 1000});
  WriteFile(cache.PartOf(bundle), bytes);

  std::vector<std::future<void>> both;
  for (int i = 0; i < 2; ++i) both.push_back(std::async(std::launch::async, [&] { cache.Unpack(bundle); }));
  for (auto& one : both) EXPECT_NO_THROW(one.get());
  EXPECT_NO_THROW(cache.Check(bundle));
}

TEST_F(RemoteContentTest, WhatWorkedOfflineGoesOnlyWhenItsSuccessorIsThere) {
  const fs::path catalogue = folder / "kept/catalogue.json";
  const auto startOffline = [&] {
    backend.AddFault(R"({"path": "/content/*", "refuse": true})");
    Restart();
    ExpectAllIsWell();
    backend.ClearFaults();
    Restart();
  };
  ExpectAllIsWell();
  WriteFile(content / "pond/templates/lessons/Pond.json", R"({"children": [{"name": "Fred"}, {"name": "Duck"}]})");

  backend.AddFault(R"({"path": "/content/bundles/pond/*", "refuse": true})");
  Restart();
  Remote().Keep().Wait();
  startOffline();

  fs::rename(catalogue, folder / "aside");
  fs::create_directories(catalogue / "in the way");
  Remote().Keep().Wait();
  fs::remove_all(catalogue);
  fs::rename(folder / "aside", catalogue);
  startOffline();

  Remote().Keep().Wait();
  startOffline();
  EXPECT_TRUE(Remote().Instantiate(kPond[0]).Wait()->Find("Duck"));
}

TEST(RemoteCatalogue, LetsNothingOutOfTheCache) {
  const std::string digest(64, 'a');
  const struct {
    std::string name, digest, path;
    bool good;
  } cases[] = {
      {"pond", digest, "templates/a.json", true},
      {"../pond", digest, "a", false},
      {"..", digest, "a", false},
      {"pond", "../../../x", "a", false},
      {"pond", digest, "../../a", false},
      {"pond", digest, "/a", false},
      {"a/b", digest, "a", false},
      {"", digest, "a", false},
      {"pond", digest, "", false},
  };
  for (const auto& c : cases) {
    const std::string text = R"({"bundles": [{"name": ")" + c.name + R"(", "digest": ")" + c.digest +
                             R"(", "files": [{"address": "x", "path": ")" + c.path + R"(", "size": 1}]}]})";
    if (c.good) {
      EXPECT_TRUE(RemoteCatalogue(text).Knows("x"));
    } else {
      EXPECT_THROW(RemoteCatalogue{text}, std::runtime_error) << text;
    }
  }
}

}  // namespace
}  // namespace engine
