#include "common/collections/DataTable.h"
#include "common/collections/RecordWalks.h"
#include "common/files/CommonFiles.h"
#include "common/math/CommonColors.h"
#include "common/text/CommonTexts.h"
#include "engine/files/Files.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct Word : Inkleaf::CharacterHolderAttr {
  std::string text;
  std::vector<std::string> hints;
};
ENGINE_DESCRIBE(Word, (), (text, hints))
struct Note {
  std::string text;
};
ENGINE_DESCRIBE(Note, (), (text))
struct Lesson {
  std::string title;
  std::vector<Word> words;
  std::optional<Word> last;
  Note note;
};
ENGINE_DESCRIBE(Lesson, (), (title, words, last, note))

}  // namespace

namespace Inkleaf::CommonUtils {
namespace {

using testing::ElementsAre;
namespace fs = std::filesystem;

TEST(Texts, TellTimesAndSizes) {
  for (const auto& [seconds, text] :
       {std::pair(0, ""), {59, "59秒"}, {60, "1分"}, {3599, "59分59秒"}, {3630, "1小时30秒"}, {90000, "25小时"}}) {
    EXPECT_EQ(ParseTimeForChinese(seconds), text);
  }
  for (const auto& [size, text] : {std::pair(std::int64_t(0), "0B"),
                                   {1023, "1,023B"},
                                   {1536, "1.5KB"},
                                   {1 << 20, "1MB"},
                                   {std::int64_t(1) << 62, "4EB"}}) {
    EXPECT_EQ(GetFormatSizeString(size), text);
  }
  EXPECT_EQ(GetFormatSizeString(1234567, 1 << 30, "0,0.0"), "1,234,567.0B");
}

TEST(Texts, ShareTheirBeginning) {
  EXPECT_EQ(GetCommonHead("小猫", "小狗"), "小");
  EXPECT_EQ(GetCommonHead("猫", "狗"), "") << "they share a byte, but no character";
  EXPECT_EQ(GetCommonHeadWithDivideCode("cat_run_01", "cat_run_02"), "cat_run");
  EXPECT_EQ(GetCommonHeadWithDivideCode("cat", "dog"), "");
  EXPECT_EQ(GetClipNameByFileNameArr({"cat_run_01", "cat_run_02", "cat_rest_01"}), "cat");
}

TEST(Texts, AreFoundInRecords) {
  const Lesson lesson{"大", {{{}, "小", {"山"}}}, Word{{}, "水", {}}, {"火"}};
  std::set<char32_t> characters;
  CollectCharacterByAttr(lesson, characters, 2);
  EXPECT_THAT(characters, ElementsAre(U'大', U'小', U'水'));
  std::vector<std::string> all, top;
  CollectDataByAttr<std::string>(lesson, [&](const std::string& text) { all.push_back(text); }, -1);
  CollectDataByAttr<std::string>(lesson, [&](const std::string& text) { top.push_back(text); }, 1);
  EXPECT_THAT(all, ElementsAre("大", "小", "山", "水", "火"));
  EXPECT_THAT(top, ElementsAre("大"));
}

TEST(Texts, StandInTables) {
  const DataTable table{"words", {{" 大 ", "3", "0.5"}}};
  EXPECT_EQ(GetTableData(table, 0, 0), "大");
  EXPECT_EQ(GetTableData(table, 7, 0), "");
  EXPECT_EQ(GetTableDataInt(table, 0, 1), 3);
  EXPECT_EQ(GetTableDataFloat(table, 0, 2), 0.5f);
}

TEST(Files, ThatAKilledRunLeftHalfWrittenGoAtTheNextStart) {
  const fs::path secret = engine::Files::DataFolder() / "credentials/secret";
  const auto left = [] {
    std::vector<fs::path> files;
    for (const auto& one : fs::recursive_directory_iterator(engine::Files::DataFolder())) {
      if (one.is_regular_file()) files.push_back(one);
    }
    return files;
  };
  if (const pid_t child = fork(); child == 0) {
    rlimit limit{4, 4};  // the fifth byte kills
    setrlimit(RLIMIT_FSIZE, &limit);
    _exit(engine::Files::Write(secret, "a token"));
  } else {
    waitpid(child, nullptr, 0);
  }
  ASSERT_THAT(left(), testing::SizeIs(1));
  engine::Files::ProtectDataFolder();
  ASSERT_THAT(left(), testing::SizeIs(1)) << "another run may be writing it";
  fs::last_write_time(left().front(), fs::file_time_type::clock::now() - std::chrono::hours(1));
  engine::Files::ProtectDataFolder();
  EXPECT_THAT(left(), testing::IsEmpty());
}

TEST(Files, AreCopiedWithTheirFolder) {
  const fs::path top = engine::Files::DataFolder(), from = top / "from", to = top / "to";
  const auto content = [](const fs::path& file) { return engine::Files::ReadText(file).value_or("none"); };
  WriteFile(from / "a.txt", "new");
  WriteFile(from / "b.png", "picture");
  WriteFile(to / "a.txt", "old");
  WriteFile(to / "c.txt", "left over");

  EXPECT_FALSE(TryCopyFile(from / "a.txt", to / "a.txt", false));
  EXPECT_TRUE(TryCopyFile(to / "a.txt", to / "a.txt")) << "onto itself";
  EXPECT_EQ(content(to / "a.txt"), "old");
  CopyFilesFromFolder(from, to, {.postfixList = {".txt"}});
  EXPECT_EQ(content(to / "a.txt"), "new");
  EXPECT_FALSE(fs::exists(to / "b.png"));
  EXPECT_FALSE(fs::exists(to / "c.txt"));
  EXPECT_FALSE(TryDeleteFile(to / "c.txt"));
}

TEST(Colors, GoRoundACircle) {
  EXPECT_EQ(ColorPeriodFunc(-0.75f), 1);
  EXPECT_NEAR(ColorPeriodFunc(7 / 12.f), 0.5f, 1e-5);
  EXPECT_EQ(ColorPeriodFunc(0.9f), 0);
}

}  // namespace
}  // namespace Inkleaf::CommonUtils
