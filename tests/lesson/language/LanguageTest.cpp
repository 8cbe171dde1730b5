#include "engine/assets/Resources.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/scene/World.h"
#include "lesson/language/CharacterAssets.h"
#include "lesson/language/RegularExpressionHelper.h"
#include "lesson/language/VowelToneEncodeTable.h"
#include "lesson/language/Word.h"
#include "support/LogLines.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>

namespace ZM::LK::Core {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using Vowels = VowelToneEncodeTable;

TEST(Pinyin, IsStoredWithNumbersAndShownWithMarks) {
  const struct {
    const char *shown, *stored;
    int tone, index;
  } cases[] = {{"hǎo", "ha-3o", 3, 1},
               {"lǚ", "lv-3", 3, 1},
               {"lüè", "lve-4", 4, 2},
               {"lü", "lv", 0, -1},
               {"ma", "ma", 0, -1},
               {"ér", "e-2r", 2, 0},
               {"zhōng guó", "zho-1ng guo-2", 1, 2},
               {"", "", 0, -1}};
  for (const auto& [shown, stored, tone, index] : cases) {
    EXPECT_EQ(Vowels::EncodeVowel(shown), stored);
    EXPECT_EQ(Vowels::DecodeVowel(stored), shown);
    int found = 9;
    EXPECT_EQ(Vowels::GetTone(shown, found), tone) << shown;
    EXPECT_EQ(found, index) << shown;
  }
  EXPECT_EQ(PinyinUtils::PinyinRemoveTone("mā mā hǎo"), "ma ma hǎo");
  EXPECT_EQ(PinyinUtils::PinyinReformTone("lǚ"), "lv-3");
  EXPECT_EQ(Vowels::String2Unicode("ā𠀀"), "\\u0101\\ud840\\udc00");
}

TEST(Pinyin, ABrokenMarkIsLoggedAndLeftOut) {
  engine::World world;
  for (const auto& [stored, shown] : {std::pair{"a-5", "a"}, {"-1a", "a"}, {"ma-", "ma"}, {"-", ""}}) {
    LogLines log;
    EXPECT_EQ(Vowels::DecodeVowel(stored), shown);
    EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("the vowel is  illegal!"))) << stored;
  }
}

TEST(Pinyin, KnowsWhatSoundsAlike) {
  EXPECT_TRUE(PinyinUtils::IsCacuminalSimilar("zhi", "zi"));
  EXPECT_FALSE(PinyinUtils::IsCacuminalSimilar("ma", "mi"));
  EXPECT_TRUE(PinyinUtils::IsNasalSimilar("nan", "lan"));
  EXPECT_TRUE(PinyinUtils::IsNasalSimilar("xing", "xin"));
  EXPECT_FALSE(PinyinUtils::IsNasalSimilar("en", "en"));
}

TEST(Texts, GiveUpTheirNumbersAndWords) {
  using Helper = RegularExpressionHelper;
  EXPECT_THAT(Helper::GetFloatArray("1.5,-2;x3. 4-0.25.5"), ElementsAre(1.5, -2, 3, 4, -0.25, 5));
  EXPECT_THAT(Helper::GetIntArray("W-12.3"), ElementsAre(12, 3));
  EXPECT_THAT(Helper::GetChineseArray("你好，Zumo和我"), ElementsAre("你好", "和我"));
  EXPECT_THAT(Helper::SpliteStringBySymbol("a， b，，c", U'，'), ElementsAre("a", "b", "", "c"));
}

TEST(Words, PairCharactersWithSyllables) {
  engine::World world;
  std::string error;
  const Word hello("你好", "nǐ hǎo", 3, 0, error);
  EXPECT_EQ(error, "");
  EXPECT_THAT(hello.characterArr, ElementsAre(Character{"你", "ni-3"}, Character{"好", "ha-3o"}));
  EXPECT_EQ(hello.SvgNameWithWeek(), "LK_L5_W4_Interaction_CharacterInteraction_Word_你好");
  EXPECT_THAT(hello.characterArr[1].GetSoundPath(), testing::EndsWith("ZumokoPinYin/IG_Tex_Char_ha-3o"));
  EXPECT_NE(hello, Word("你好", "nǐ hǎo", 4, 0, error));

  LogLines log;
  EXPECT_EQ(Word("你好", "nǐ, hǎo", 3, 0, error).characterArr.size(), 2u);
  EXPECT_EQ(error, "词语的汉字数量与拼音数量不相等！你好,nǐ, hǎo");
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr(error)));
}

TEST(Texts, ADrawnCharacterIsFoundAndOthersAreNone) {
  engine::World world;
  const engine::TemporaryFolder folder;
  const auto drawings = folder.Path() / "pictures/CharacterAssets/SVGAssets";
  WriteFile(drawings / "OutlineSvg/IG_Tex_Char_花_Line.svg", R"(<svg viewBox="0 0 9 9"><path d="M0 0h9"/></svg>)");
  engine::Resources::AddFolder(folder.Path());
  EXPECT_TRUE(WrongAnswerCharacter{.Word = "花"}.GetOutlineSvgAsset());
  EXPECT_FALSE(WrongAnswerCharacter{.Word = "花"}.GetStandardSvgAsset());
  EXPECT_FALSE(CharacterDictionary::Instance());
  engine::Resources::RemoveFolder(folder.Path());
}

}  // namespace
}  // namespace ZM::LK::Core
