#include "Device.h"
#include "engine/files/Files.h"
#include "engine/run/ScriptCommands.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace {

namespace fs = std::filesystem;

/// A device whose course is published anew now and then. The backend has only the newest version of each bundle.
struct NewLessons : Device {
  NewLessons() : Device({"--content", CopyOfCourse()}) {
    engine::ScriptCommands::Add({"publish", "BUNDLE", "", PublishFromScript});
  }

  static fs::path Content() { return engine::Files::DataFolder() / "published/content"; }
  static fs::path CopyOfCourse() {
    fs::create_directories(Content());
    fs::create_directory_symlink(fs::absolute("assets"), Content() / "../assets");
    fs::copy("content", Content(), fs::copy_options::recursive);
    return Content();
  }
  static void Publish(const std::string& bundle) {
    static int count = 0;
    WriteFile(Content() / bundle / "notes" / std::to_string(++count), std::string_view("new"));
  }
  static engine::Routine PublishFromScript(engine::ScriptLine line) {
    Publish(line.Text(0));
    co_return;
  }
  void Break(const std::string& bundle, const std::string& more = "") {
    backend.AddFault(R"({"path": "/content/bundles/)" + bundle + R"(*", "answer": {"status": 503})" + more + "}");
  }
};

TEST_F(NewLessons, AFirstStartTakesTheNewestCourseAtEachTry) {
  const std::string once = R"(, "times": 1)";
  Break("catalogue", once);
  Break("icons", once);
  EXPECT_EQ(Play(R"(expect "catalogue: HTTP/1.1 503"
                    expect "icons: HTTP/1.1 503"
                    agreed
                    see MessageText 30
                    text MessageText 内容加载失败
                    publish catalogue
                    tap RightButton
                    wait 2
                    text MessageText 预加载失败
                    publish icons
                    tap RightButton
                    see MyCenterBtn 30)"),
            "");
}

TEST_F(NewLessons, AMisspeltNameInTheCatalogueCostsOnlyWhatItNames) {
  const fs::path file = Content() / "catalogue/templates/Inkleaf/Data/LKDataManager.json";
  std::string catalogue = engine::Files::ReadText(file).value();
  for (const std::string name : {"icons/film.svg", "L03W00C1/WhereIsBird"}) {
    catalogue.insert(catalogue.find(name) + name.find('/') + 1, "Un");
  }
  WriteFile(file, catalogue);
  EXPECT_EQ(Play(R"(expect "icons/Unfilm.svg"
                    expect "L03W00C1/UnWhereIsBird"
                    agreed
                    see MyCenterBtn 30
                    gone LeftDoor 10
                    tap Lesson1/你好
                    see Task1 30
                    until HotAirBalloon "tap Task1" "tap RightButton"
                    solve well NextButton)"),
            "");
}

TEST_F(NewLessons, AFamilyHearsThatAnotherStartBringsTheDayThatCannotBeHad) {
  ASSERT_EQ(Play("agreed\nsee MyCenterBtn 30"), "");
  Publish("catalogue");
  Publish("L03W00");
  Break("catalogue", R"(, "times": 1)");
  EXPECT_EQ(Play(R"(expect "catalogue: HTTP/1.1 503"
                    expect "L03W00: HTTP/1.1 404"
                    see MyCenterBtn 30
                    gone LeftDoor 10
                    tap Lesson1/你好
                    see MessageText 30
                    text MessageText 有资源更新哦！请退出重启
                    wait 0.5
                    tap RightButton
                    ended)"),
            "");
  EXPECT_EQ(Play("see MyCenterBtn 30\ngone LeftDoor 10\ntap Lesson1/你好\nsee Task1"), "");
}

TEST_F(NewLessons, ADayThatWasPlayedStaysOpenUntilItsNewVersionCanBeHad) {
  const std::string open = "see MyCenterBtn 30\ngone LeftDoor 10\ntap Lesson1/你好\nsee Task1 30\n";
  ASSERT_EQ(Play("agreed\n" + open), "");
  Publish("L03W00");
  Break("L03W00");
  for (int start = 0; start < 2; ++start) {
    EXPECT_EQ(Play(open + "until HotAirBalloon \"tap Task1\" \"tap RightButton\"\nsolve well NextButton"), "");
  }
  backend.ClearFaults();
  EXPECT_EQ(Play(open + "wait 1"), "");
  for (const auto& version : fs::directory_iterator(engine::Files::DataFolder() / "content/bundles/L03W00")) {
    EXPECT_TRUE(fs::exists(version.path() / "notes")) << "the old version is gone";
  }
}

}  // namespace
