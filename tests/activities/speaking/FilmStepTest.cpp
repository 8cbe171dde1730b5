#include "activities/general/ActivityTest.h"
#include "activities/speaking/base/ModuleVideoVoiceDataInjecter.h"
#include "engine/ui/Text.h"

namespace ZM::LK::Lesson {
namespace {

using FilmStepTest = ActivityTest;

TEST_F(FilmStepTest, AFilmsSpeakingStepGetsItsKeywordsAndShowsTheAnswer) {
  struct Listener : engine::Component, Inkleaf::IVideoVoiceActivity {
    void SetUp(const Inkleaf::KeyWordTalkLessonModule&, const std::vector<std::string>& words) override {
      keywords = words;
    }
    std::vector<std::string> keywords;
  };
  auto& injecter =
      Build(R"({ "ModuleVideoVoiceDataInjecter": { "feedbackData": { "feedbackText": "Words", "pic": "Pic" } },
    "children": [ { "name": "OriginVisual" }, { "name": "FeedbackVisual", "position": [24, 0] }, { "name": "Words", "Text": {} },
      { "name": "QuestionPic", "Picture": {} }, { "name": "Pic", "Picture": {} },
      { "name": "FinishEffectPlayer", "EffectPlayer": "effects/StarShower" } ] })")
          .Need<Inkleaf::ModuleVideoVoiceDataInjecter>();
  const auto& listener = injecter.Object().Add<Listener>();
  using Words = std::vector<std::string>;
  for (const auto& [keyword, words] :
       std::map<std::string, Words>{{"", {""}}, {"鱼", {"鱼"}}, {"大,鱼，水", {"大", "鱼，水"}}}) {
    const auto module = std::make_shared<Inkleaf::KeyWordTalkLessonModule>();
    module->keyword = keyword;
    module->feedbackData.feedbackText = "这是鱼。";
    injecter.ReadLessonModule({module, "made"});
    EXPECT_EQ(listener.keywords, words);
  }
  injecter.OnFinishLogic(Note("shown"));
  EXPECT_EQ(Told(2), "shown 1.5 ");
  EXPECT_EQ(At(*injecter.feedbackVisual).x, 0);
  EXPECT_LT(At(*injecter.originVisual).x, -20);
  EXPECT_EQ(injecter.feedbackData.feedbackText->text, "这是鱼。");
}

}  // namespace
}  // namespace ZM::LK::Lesson
