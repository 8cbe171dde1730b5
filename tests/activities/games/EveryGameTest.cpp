#include "activities/general/FingerTest.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/stage/hints/PointedAt.h"

#include <unistd.h>

#include <fstream>
#include <regex>

namespace ZM::LK::Lesson {
namespace {

using engine::Box;
using engine::Collider;
using engine::SceneObject;

/// An exercise of any size. In its text RIGHT(…) stands once for each right piece and WRONG(…) for each that belongs
/// nowhere. There, and in the two paths, $ is the piece's word and @ its number; % is how many are right.
struct Game {
  const char* name;
  const char* moduleTemplate;  // none where the text is a template itself
  const char* text;
  int mostRight, mostWrong;
  const char* piece;
  const char* place = nullptr;  // none: it is tapped
  int starsAfterAMistake = 2;
};

void PrintTo(const Game& game, std::ostream* to) { *to << game.name; }

std::string Filled(std::string text, int index) {
  constexpr const char* kWords[] = {"apple", "flower", "banana", "leaf", "sun", "tree"};
  text = std::regex_replace(text, std::regex("\\$"), kWords[index]);
  return std::regex_replace(text, std::regex("@"), std::to_string(index + 1));
}

std::string Written(const Game& game, int right, int wrong) {
  std::string text = std::regex_replace(game.text, std::regex("%"), std::to_string(right));
  for (std::smatch found; std::regex_search(text, found, std::regex(R"((RIGHT|WRONG)\(([^)]*)\))"));) {
    const auto [first, end] = found[1] == "RIGHT" ? std::pair(0, right) : std::pair(right, right + wrong);
    std::string all;
    for (int index = first; index < end; ++index) all += Filled(found[2], index) + ",";
    text.replace(found.position(), found.length(), all);
  }
  return text;
}

// clang-format off
const Game kGames[] = {
    {"Select", "SceneSelect", R"({ "SceneSelectLessonModule": { "questionTarget": { "svg": "layers/homes#den" }, "isOptionTextBelow": true,
       "choiceList": [ RIGHT({ "svg": "words/$", "attachKeys": "1" }) WRONG({ "svg": "words/$" }) ] } })",
     1, 5, "Choices/$", "QuestionTargetView"},
    {"MultiSelect", "SceneMultiSelect", R"({ "SceneMultiSelectLessonModule": { "questionTarget": { "svg": "layers/homes#den", "maxItemCount": % }, "isOptionTextBelow": true,
       "choiceList": [ RIGHT({ "svg": "words/$", "attachKeys": "1" }) WRONG({ "svg": "words/$" }) ] } })",
     5, 1, "Choices/$", "QuestionTargetView"},
    {"Match", "SceneMatch", R"({ "SceneMatchLessonModule": { "questionTargetList": [ RIGHT({ "svg": "layers/colours#$", "attachKey": "@" }) ], "isOptionTextBelow": true,
       "choiceList": [ RIGHT({ "svg": "words/$", "attachKeys": "@" }) WRONG({ "svg": "words/$" }) ] } })",
     5, 1, "Choices/$", "Targets/$"},
    {"Pick", "ScenePick", R"({ "ScenePickLessonModule": { "questionTargetList": [ { "svg": "layers/tidy#under-bed", "attachKey": "1", "maxItemCount": % } ],
       "choiceList": [ RIGHT({ "svg": "layers/colours#$", "attachKeys": "1" }) WRONG({ "svg": "layers/colours#$" }) ] } })",
     5, 1, "Choices/$", "Targets/under-bed"},
    {"Seek", "SceneSeek", R"({ "SceneSeekLessonModule": {
       "optionList": [ RIGHT({ "icon": "layers/colours#$", "isCorrect": true }) WRONG({ "icon": "layers/colours#$" }) ] } })",
     4, 2, "$"},
    {"FilmSeek", "VideoSeek", R"({ "VideoSeekLessonModule": { "isAllOptionDisappear": true,
       "optionList": [ RIGHT({ "icon": "layers/colours#$", "isCorrect": true }) WRONG({ "icon": "layers/colours#$" }) ] } })",
     4, 2, "$", nullptr, 3},
    {"FilmChoice", "VideoChoice", R"({ "VideoChoiceModule": { "correctOptionCount": %,
       "gameOptionList": [ RIGHT({ "icon": "words/$", "isCorrect": true }) WRONG({ "icon": "words/$" }) ] } })",
     4, 2, "ItemParent/$", "Area"},
    {"FilmAttach", "VideoAttachGame", R"({ "VideoAttachGameLessonModule": { "isChoiceItemPosFixed": true,
       "gameOptionList": [ RIGHT({ "icon": "words/$", "isCorrect": true }) WRONG({ "icon": "words/$" }) ] } })",
     1, 5, "Choices/$", "PlainArea"},
    {"Gate", "DragChoice", R"({ "AttachGameModule": { "correctOptionCount": %,
       "gameOptionList": [ RIGHT({ "icon": "words/$", "isCorrect": true }) WRONG({ "icon": "words/$" }) ] } })",
     4, 2, "ItemParent/$", "Area"},
    {"GateForMillions", "DragChoice", R"({ "AttachGameModule": { "correctOptionCount": 2000000000,
       "gameOptionList": [ RIGHT({ "icon": "words/$", "isCorrect": true }) WRONG({ "icon": "words/$" }) ] } })",
     2, 1, "ItemParent/$", "Area"},
    {"MissingStrokes", "CombineCharacter", R"({ "CombineCharacterLessonModule": { "correctOptionCount": 1,
       "gameOptionList": [ RIGHT({ "icon": "words/$", "isCorrect": true }) WRONG({ "icon": "words/$" }) ] } })",
     1, 5, "$", "Area"},
    {"Sentence", "TJTJ", R"({ "AreaItemAttachLessonModule": { "activityType": "听句填句", "areaList": [ RIGHT({ "isArea": true, "attachKey": "@" }) ],
       "itemList": [ RIGHT({ "icon": "words/$", "attachKeys": "@" }) WRONG({ "icon": "words/$" }) ] } })",
     4, 2, "Items/$", "Area@"},
    {"Pairs", "YYPP", R"({ "AreaItemAttachLessonModule": { "activityType": "一一匹配", "areaList": [ RIGHT({ "icon": "words/$", "attachKey": "@" }) ],
       "itemList": [ RIGHT({ "icon": "words/$", "attachKeys": "@" }) ] } })",
     5, 0, "Items/$", "Areas/$"},
    {"Kinds", "KTFL", R"({ "AreaItemAttachLessonModule": { "activityType": "抠图分类", "areaList": [ RIGHT({ "icon": "words/$", "attachKey": "@" }) ],
       "itemList": [ RIGHT({ "icon": "layers/colours#$", "attachKeys": "@" }) WRONG({ "icon": "layers/colours#$" }) ] } })",
     5, 1, "Items/$", "Areas/$"},
    {"Order", "PLSX", R"({ "AreaItemAttachLessonModule": { "activityType": "排列顺序", "areaList": [ RIGHT({ "attachKey": "@" }) ],
       "itemList": [ RIGHT({ "icon": "words/$", "attachKeys": "@" }) ] } })",
     4, 0, "Item@", "Area@", 3},
    {"Cards", nullptr, R"({ "use": "activities/MCQ", "MCQActivity": { "mcqData": {
       "choices": [ RIGHT({ "iconSVG": "words/$", "correct": true }) WRONG({ "iconSVG": "words/$" }) ] } } })",
     2, 4, "$"},
    {"FilmCards", nullptr, R"({ "use": "activities/VideoMCQ", "VideoMCQActivity": { "mcqData": {
       "choices": [ RIGHT({ "iconSVG": "words/$", "correct": true }) WRONG({ "iconSVG": "words/$" }) ] } } })",
     2, 4, "$"},
    {"PlacedThings", nullptr, R"({ "use": "activities/PracticeMCQ", "PracticeMCQActivity": { "tapObjects": [ RIGHT("$") WRONG("$") ] }, "children": [ { "at": "TapObjects", "position": [-7.7, 0], "children": [
       RIGHT({ "use": "parts/SceneThing", "name": "$", "position": [@.@, 0], "scale": 0.4 }) WRONG({ "use": "parts/SceneThing", "name": "$", "position": [@.@, 0], "scale": 0.4, "GeneralTapObject": { "correct": false } }) ] } ] })",
     2, 4, "$"},
    {"MatchingPairs", nullptr, R"({ "use": "activities/MatchingPairs", "MatchingActivity": { "matchingData": { "visuals": [ RIGHT({ "areaSvg": "words/$" }) ] } } })",
     4, 0, "Item@", "Area@"},
    {"Gathering", nullptr, R"({ "use": "activities/Gathering", "MatchingActivityCustomized": { "matchingDataCustom": { "visualsCustom": [ { "dropArea": "Zumo", "dragItems": [ RIGHT("$") ] } ], "jamItems": [ WRONG("$") ] } }, "children": [
       { "at": "Areas", "children": [ { "use": "takers/Zumo", "LessonAttachArea2": { "maxItemCount": % } } ] },
       { "at": "ItemParent", "position": [-3.8, 0], "children": [ RIGHT({ "use": "things/Bird", "name": "$", "position": [@.@, 0], "scale": 0.5 }) WRONG({ "use": "things/Bird", "name": "$", "position": [@.@, 0], "scale": 0.5 }) ] } ] })",
     5, 1, "$", "Zumo"},
    {"Presents", nullptr, R"({ "use": "activities/Presents", "RewardMatchingActivity": { "areas": ["Zumo"], "jamItems": [ WRONG("$") ] }, "children": [
       { "at": "Areas", "children": [ { "use": "takers/Zumo", "LessonAttachArea2": { "maxItemCount": %, "allowedItems": [ RIGHT("$") ] } } ] },
       { "at": "ItemParent", "position": [-3.8, 0], "children": [ RIGHT({ "use": "things/Bird", "name": "$", "position": [@.@, 0], "scale": 0.5 }) WRONG({ "use": "things/Bird", "name": "$", "position": [@.@, 0], "scale": 0.5 }) ] } ] })",
     5, 1, "$", "Zumo"},
    {"Tangram", nullptr, R"({ "use": "activities/Building", "TangramMatchingActivity": { "matchingDataCustom": { "visualsCustom": [ RIGHT({ "dropArea": "Place@", "dragItems": ["$"] }) ] } }, "children": [
       { "at": "TangramArea", "children": [ RIGHT({ "use": "takers/Place", "name": "Place@", "position": [-@e-1, -@e-1], "scale": 0.04 }) ] },
       { "at": "ItemParent", "position": [0, -3.5], "children": [ RIGHT({ "use": "things/Bird", "name": "$", "position": [0, @], "scale": 0.4 }) ] } ] })",
     6, 0, "$", "Place@"},
    {"Stamps", nullptr, R"({ "use": "activities/Stamping", "StampMarkActivity": { "areaList": [ RIGHT("Place@") ], "dragItemList": [ RIGHT("$") ] }, "children": [
       { "at": "AreaList", "position": [-5, 1], "children": [ RIGHT({ "use": "parts/StampPlace", "name": "Place@", "position": [@, 0], "scale": 0.35, "StampArea": { "allowItemList": ["$"] } }) ] },
       { "at": "DragItemList", "position": [-5, -4], "children": [ RIGHT({ "use": "parts/Stamp", "name": "$", "position": [@, 0], "scale": 0.5 }) ] } ] })",
     6, 0, "$", "Place@"},
};
// clang-format on

/// On the narrowest screen, with a finger. The games with boards have their extremes in tests/runs.
class EveryGameTest : public FingerTest, public testing::WithParamInterface<Game> {
 protected:
  EveryGameTest() {
    RegisterAllClasses();
    engine::Screen::Set({1024, 768});
  }

  /// Answers its stars.
  int Won(int right, int wrong, bool mistake) {
    SCOPED_TRACE(fmt::format("{} right, {} wrong", right, wrong));
    const Game& game = GetParam();
    auto& activity = Begun(right, wrong);

    const auto boxOf = [&](const char* path, int index) {
      return Named(activity.Object(), Filled(path, index)).Need<Collider>().WorldBounds();
    };
    const Box view = stage->MainCamera()->View();
    for (int i = 0; i < right + wrong; ++i) {
      const Box box = boxOf(game.piece, i);
      EXPECT_TRUE(view.Contains(box.min) && view.Contains(box.max)) << "piece " << i << " is cut off";
      for (int before = 0; before < i; ++before) {
        const Box other = boxOf(game.piece, before);
        const glm::vec2 shared = glm::min(box.max, other.max) - glm::max(box.min, other.min);
        EXPECT_LT(std::min(shared.x, shared.y), 0.5f) << "piece " << i << " lies on " << before;
      }
    }

    const auto play = [&](int piece, int place) {
      EXPECT_TRUE(activity.IsPractising()) << "it is over before piece " << piece;
      const glm::vec2 grip = boxOf(game.piece, piece).Center();
      const glm::vec2 beside = grip - glm::vec2(At(Named(activity.Object(), Filled(game.piece, piece))));
      Press(grip);
      if (game.place) Move(boxOf(game.place, place).Center() + beside);
      Lift();
      world.Run(4, 0.05);
    };
    if (mistake) play(right + wrong - 1, 0);
    for (int i = 0; i < right; ++i) play(i, i);
    return StarsOf(activity);
  }

  Inkleaf::PracticeActivity& Begun(int right, int wrong) {
    auto& activity = Made(Written(GetParam(), right, wrong));
    activity.doReward = false;
    Begin(activity);
    world.Run(2, 0.05);
    return activity;
  }

  int StarsOf(Inkleaf::PracticeActivity& activity) {
    world.Run(12, 0.05);
    EXPECT_THAT(Told(0), testing::StartsWith("finished"));
    const int stars = activity.GetStarNum();
    activity.Object().Destroy();
    return stars;
  }

 private:
  Inkleaf::PracticeActivity& Made(const std::string& text) {
    if (!GetParam().moduleTemplate) return Build(text).Need<Inkleaf::PracticeActivity>();
    const std::string file = fmt::format("{}module-{}.json", testing::TempDir(), getpid());
    std::ofstream(file) << text;
    const auto module = std::dynamic_pointer_cast<Inkleaf::LessonModule>(engine::ReadDataAsset(file, "made"));
    std::filesystem::remove(file);
    SceneObject& made =
        Build(fmt::format(R"({{ "use": "Inkleaf/Lessons/LessonModulize/{}Activity" }})", GetParam().moduleTemplate));
    made.Need<Inkleaf::ILessonModuleReader>().ReadLessonModule({module, "made"});
    return made.Need<Inkleaf::PracticeActivity>();
  }
};

TEST_P(EveryGameTest, IsWonWithOnePieceAndWithTheMostAtOnceOrAfterAMistake) {
  const Game& game = GetParam();
  EXPECT_EQ(Won(1, 0, false), 3);
  EXPECT_EQ(Won(game.mostRight, game.mostWrong, false), 3);
  EXPECT_EQ(Won(game.mostRight, game.mostWrong, true), game.starsAfterAMistake);
}

TEST_P(EveryGameTest, IsWonByAChildWhoOnlyFollowsTheFinger) {
  const Game& game = GetParam();
  auto& activity = Begun(game.mostRight, game.mostWrong);
  for (int move = 0; move < game.mostRight; ++move) {
    for (int seconds = 0; !Core::PointedAt::Now(); ++seconds) {
      ASSERT_LT(seconds, 70) << "nobody shows move " << move;
      world.Run(1, 0.05);
    }
    const std::vector<glm::vec2> way = Core::PointedAt::Now()->way;
    Press(way.front());
    if (way.size() > 1) Move(way.back());
    Lift();
    world.Run(4, 0.05);
  }
  EXPECT_EQ(StarsOf(activity), 3);
}
INSTANTIATE_TEST_SUITE_P(, EveryGameTest, testing::ValuesIn(kGames), testing::PrintToStringParamName());

}  // namespace
}  // namespace ZM::LK::Lesson
