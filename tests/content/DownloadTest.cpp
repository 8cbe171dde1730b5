#include "content/ContentWorld.h"
#include "content/lessons/AssetsPathUtil.h"
#include "content/lessons/DLCDownloadPageVisual.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/remote/ZMRemoteContentCacheUtil.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/stage/Photographer.h"
#include "engine/web/WebClient.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/WriteFile.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using engine::Bind;
using engine::SceneObject;
using testing::ElementsAre;
using namespace ZM::Common::RemoteContent;
using Loader = RemoteContentLoader;
using Manager = ZMRemoteContentManager;

struct TestModule : LessonModuleBase {
  std::string overrideTemplatePath;
  std::vector<std::string> GetPreloadPath() const override { return {overrideTemplatePath}; }
};
ENGINE_DESCRIBE(TestModule, (LessonModuleBase), (overrideTemplatePath))

struct StartScreen : engine::Owner, IHotUpdateScreen {
  std::vector<float> shown;
  void DisplayDownloadRequest(float, engine::Callback<bool> callback) override { callback(true); }
  void ShowProgress(float percent, bool) override { shown.push_back(percent); }
};

/// A course of two days that share their lessons, and one of its own.
std::string WriteCourse() {
  const auto folder = engine::Files::DataFolder() / "served";
  const std::pair<const char*, std::string_view> files[] = {
      {"bundles.json", R"({"prefix": "Assets/BundledResources/Inkleaf/"})"},
      {"catalogue/templates/Data/LKDataManager.json", R"({"LKDataManager": {"semesterList": [{"id": "L03", "weekList": [
        {"id": "L03W00", "courseList": [{"courseTaskList": [
          {"practice": {"Template": "Runner", "lessonModulNameList": ["Duck", "Lost", "Frog"]}},
          {"video": {"interactions": [{"Template": "Pond"}]}}, {"dailyReport": {}}]},
          {"courseTaskList": [{"practice": {"Template": "Runner", "lessonModulNameList": ["Frog"]}}]},
          {"courseTaskList": [{"practice": {"Template": "Hill"}}]}]}]}]}})"},
      {"hill/templates/Lessons/Hill.json", R"({"name": "Hill"})"},
      {"pond/templates/Lessons/Runner.json", R"({"name": "Runner"})"},
      {"pond/templates/Lessons/Pond.json", R"({"name": "Pond"})"},
      {"pond/templates/scenes/Shore.json", R"({"children": [{"name": "Reed"}]})"},
      {"pond/data/Lessons/Duck.json", R"({"TestModule": {"overrideTemplatePath": "Pond"}})"},
      {"pond/data/Lessons/Lost.json", "broken"},
      {"pond/data/Lessons/Frog.json", R"({"TestModule": {}})"}};
  for (const auto& [path, text] : files) WriteFile(folder / path, text);
  return folder;
}

struct DownloadTest : ContentWorld {
  DownloadTest() {
    engine::RegisterClasses<TestModule>();
    UseBackend(backend.Address());
  }

  static LK::Core::LKDataManager& Start(const char* task) {
    auto& data = Manager::Instantiate(ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath).Need<LK::Core::LKDataManager>();
    data.MoveTo(*data.FindTask(task));
    return data;
  }
  void Prepare() {
    prepared.reset();
    Loader::PrepareCourseRemoteContent(*LK::Core::LKDataManager::Instance().currentCourseInfo,
                                       Bind(&asker, [this](bool success) { prepared = success; }));
  }
  bool Prepared() {
    return RunUntil([this] { return prepared.has_value(); }, 30) && *prepared;
  }
  static DLCDownloadPageVisual& OpenPage() {
    auto& page =
        *engine::Template::Parse(R"({"use": "ui/Page", "children": [{"use": "lessons/DownloadPage"}]})", "Tasks")
             ->Make()
             .GetBelow<DLCDownloadPageVisual>();
    page.Hide();
    return page;
  }
  static void Drip(double seconds) {
    engine::WebClient::Get().TestFaults() = {{.address = "/bundles/", .drip = seconds}};
  }
  void Ask(const char* name) {
    Loader::GetTemplate(name, Bind(&asker, [this](SceneObject* made) {
                          answers.push_back(made && made->IsActive() ? made->Name() : "none");
                        }));
  }
  void AskModule(const char* name) {
    Loader::GetLessonModule<TestModule>(name, Bind(&asker, [this](const engine::Asset<TestModule>& module) {
                                          answers.push_back(module ? module->name : "none");
                                        }));
  }

  BackendProcess backend{{"--content", WriteCourse()}};
  std::optional<bool> prepared;
  std::vector<std::string> answers;
};

TEST_F(DownloadTest, AFirstStartShowsItsProgressAndTheNextNeedsNoBackend) {
  StartScreen screen;
  LKGlobalHelper::Preloading() = {true, true, &screen};
  Drip(0.002);
  const auto load = [this] {
    const auto task = Loader::LoadContents<engine::Template>(ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath, true);
    return RunUntil([&] { return task.IsDone(); }) && task.Result();
  };
  backend.AddFault(R"({"path": "/content/*", "times": 1, "refuse": true})");
  EXPECT_FALSE(load());
  EXPECT_TRUE(load());
  EXPECT_GT(std::set(screen.shown.begin(), screen.shown.end()).size(), 10u);
  EXPECT_TRUE(std::ranges::is_sorted(screen.shown));
  EXPECT_EQ(screen.shown.back(), 0.25f);

  Restart();
  UseBackend(backend.Address());
  backend.AddFault(R"({"path": "/content/*", "refuse": true})");
  EXPECT_TRUE(load());
}

TEST_F(DownloadTest, ThePageAsksAndACutDownloadGoesOn) {
  Start("L03W00C2T01");
  DLCDownloadPageVisual& page = OpenPage();
  backend.AddFault(R"({"path": "/content/bundles/pond/*", "times": 1, "cutAfter": 60})");
  Prepare();
  world->Run(2);
  EXPECT_TRUE(backend.Requests("/production/content/bundles/pond/*").empty());
  Press("DownloadButton");
  EXPECT_FALSE(Prepared());

  Prepare();
  page.OnDownloadButtonPressed();
  EXPECT_TRUE(Prepared());
  EXPECT_EQ(backend.Requests("/production/content/bundles/pond/*").back().headers["Range"], "bytes=60-");
  EXPECT_EQ(page.downloadingMask->fill, 1);

  EXPECT_EQ(ZMRemoteContentCacheUtil::GetCachedBundles().size(), 2u);
  ZMRemoteContentCacheUtil::DeleteCachedBundle(ZMRemoteContentCacheUtil::GetCachedBundles()[0].Path);
  EXPECT_EQ(ZMRemoteContentCacheUtil::GetCachedBundles().size(), 1u);
}

TEST_F(DownloadTest, ADayJoinsTheDownloadOfItsWeekAndShowsNoOther) {
  LK::Core::LKDataManager& data = Start("L03W00C2T01");
  engine::WebClient::Get().TestFaults() = {{.address = "/bundles/pond", .drip = 0.02},
                                           {.address = "/bundles/hill", .delay = 60}};
  const auto open = [&](const char* task) -> DLCDownloadPageVisual& {
    data.MoveTo(*data.FindTask(task));
    DLCDownloadPageVisual& page = OpenPage();
    Prepare();
    world->Run(0.5);
    return page;
  };
  DLCDownloadPageVisual& first = open("L03W00C2T01");
  EXPECT_TRUE(first.downloadButton->IsActive());
  first.OnDownloadButtonPressed();
  first.Object().Parent()->Destroy();

  DLCDownloadPageVisual& sameWeek = open("L03W00C1T01");
  EXPECT_TRUE(sameWeek.downloadingObj->IsActive());
  sameWeek.Object().Parent()->Destroy();

  DLCDownloadPageVisual& other = open("L03W00C3T01");
  EXPECT_TRUE(other.downloadButton->IsActive());
  other.OnDownloadButtonPressed();
  world->Run(30);
  EXPECT_EQ(other.downloadingMask->fill, 0);
  EXPECT_TRUE(Prepared());
}

TEST_F(DownloadTest, ADayOfWhichNothingIsThereCannotBeHad) {
  Start("L03W00C3T01").currentCourseTaskInfo->practice->Template = "Nowhere";
  Prepare();
  EXPECT_FALSE(Prepared());
}

TEST_F(DownloadTest, WithoutAPageTheGenericPanelsAskAndLetItGoOnBehind) {
  Start("L03W00C2T01");
  const Manager::Keys keys = {Loader::LessonTemplateToRemotePath("Pond.template")};
  auto handle = Manager::PrepareContentForLoadAsync(keys);
  Press("CancelButton");
  ASSERT_TRUE(RunUntil([&] { return handle->IsDone(); }));
  EXPECT_EQ(handle->Status(), ZMAsyncOperationStatus::Succeeded);
  EXPECT_FALSE(handle->Result().Succeedded);

  Drip(0.02);
  handle = Manager::PrepareContentForLoadAsync(keys);
  Press("AcceptButton");
  ASSERT_TRUE(RunUntil([&] { return handle->Progress > 0.5f; }));
  world->Part<engine::Photographer>().folder = "build/shots";
  world->Part<engine::Photographer>().TakeInto("download-panel.png");
  Press("CancelDownloadButton");
  ASSERT_TRUE(RunUntil([&] { return handle->IsDone(); }));
  EXPECT_TRUE(handle->Result().Succeedded && handle->Result().DoneInBackground);
}

TEST_F(DownloadTest, AHandleAnswersLaterAndTellsOfAFailureFirst) {
  Start("L03W00C1T01");
  const auto handle = Manager::VerifyContentOnDiskAsync({"nowhere"});
  EXPECT_FALSE(handle->IsDone());
  handle->OnComplete.Add(&asker, [this](const auto&) { answers.push_back("complete"); });
  handle->OnFailed.Add(&asker, [this](const auto&) { answers.push_back("failed"); });
  handle->Task().Wait();
  EXPECT_THAT(answers, ElementsAre("failed", "complete"));
  EXPECT_FALSE(Manager::LoadContent<TestModule>(Loader::LessonTemplateToRemotePath("Pond")));
}

TEST_F(DownloadTest, KillingEndsADownloadWithoutAnErrorAndSoDoesTheEndOfTheRun) {
  Start("L03W00C1T01");
  Drip(0.1);
  Prepare();  // the first day asks nobody
  world->Run(1);
  LogLines log;
  Loader::ClearCache();
  EXPECT_FALSE(Prepared());
  Prepare();
  world->Run(1);
  Restart();
  EXPECT_THAT(log.Take(), testing::Not(testing::Contains(testing::StartsWith("error"))));
}

TEST_F(DownloadTest, APreloadAnswersEverybodyInTheOrderOfNeed) {
  Loader::PreloadCourseTaskRemoteContent(*Start("L03W00C1T01").currentCourseTaskInfo);
  AskModule("Frog");
  AskModule("Lost");
  Ask("Pond");
  Ask("Pond");  // the list has only one
  ASSERT_TRUE(RunUntil([this] { return answers.size() == 4; }));
  Ask("Runner");
  AskModule("Duck");
  EXPECT_THAT(answers, ElementsAre("Pond", "none", "Frog", "Pond", "Runner", "Duck"));
}

TEST_F(DownloadTest, ALateDeliveryDoesNotSpoilTheNextPreload) {
  const LK::Core::CourseTaskInfo& task = *Start("L03W00C1T01").currentCourseTaskInfo;
  Drip(0.01);
  Loader::PreloadCourseTaskRemoteContent(task);
  world->Run(0.5);
  Loader::PreloadCourseTaskRemoteContent(*task.NextTask());
  Ask("Pond");
  world->Run(5);
  EXPECT_THAT(answers, ElementsAre("Pond"));
  EXPECT_FALSE(world->scenes.FindObject("Runner"));
}

TEST_F(DownloadTest, NobodySeesATemplateBeforeItIsHandedOut) {
  Start("L03W00C1T01");
  const auto loaded = Manager::LoadContentAsync<engine::Template>(Loader::LessonTemplateToRemotePath("Pond"), true);
  ASSERT_TRUE(RunUntil([&] { return loaded->IsDone(); }));
  Ask("Pond");
  EXPECT_FALSE(world->scenes.FindObject("Pond"));
  EXPECT_TRUE(RunUntil([this] { return !answers.empty(); }));
}

TEST_F(DownloadTest, TemplatesAndScenesComeByAddressFromTheChosenTier) {
  ZM::Base::ZMBaseTestModeDataManager testMode;
  testMode.SetIsEnabled(true);
  testMode.SetTierType(ZM::Base::ZMBaseTestModeTierType::Staging);
  ZM::Base::ZMBaseTestMode::Instance().Initialize();
  const auto placed =
      Manager::InstantiateAsync(Loader::LessonTemplateToRemotePath("Pond"), {1, 2, 0}, glm::quat(1, 0, 0, 0));
  const auto scene =
      Manager::LoadSceneAsync("Assets/BundledResources/Inkleaf/scenes/Shore.template", engine::SceneMode::Additive);
  ASSERT_TRUE(RunUntil([&] { return placed->Result() && scene->Result(); }));
  EXPECT_EQ(placed->Result()->transform.Position(), glm::vec3(1, 2, 0));
  EXPECT_EQ(scene->Result(), world->scenes.Find("Shore"));
  EXPECT_THAT(backend.Requests().back().target, testing::StartsWith("/staging/content/"));
}

TEST_F(DownloadTest, AChangedCourseIsNoticed) {
  engine::Component& page = Start("L03W00C1T01");
  Loader::UpdateCatalogs(&page).Wait();
  EXPECT_FALSE(Loader::UpdateCatalog());
  WriteFile(WriteCourse() + "/pond/templates/Lessons/New.json", std::string_view("{}"));
  Loader::UpdateCatalogs(nullptr).Wait();  // the page has closed meanwhile
  world->Run(0.5);
  EXPECT_FALSE(ZM::Base::GenericPopup::ZMGenericPopupManager::IsShowing());
  Loader::UpdateCatalogs(&page).Wait();
  world->Run(0.5);
  Press("RightButton");
  EXPECT_TRUE(RunUntil([this] { return world->QuitRequested(); }));
}

}  // namespace
}  // namespace Inkleaf
