#include "activities/games/balloons/BoardWord.h"
#include "activities/games/jigsaw/JigsawBoard.h"
#include "activities/games/maze/Cell.h"
#include "activities/games/maze/GridUtility.h"
#include "activities/games/maze/MazeBoard.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "support/ShippedAssets.h"

#include <glm/common.hpp>
#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using Activity::Jigsaw::JigsawBoard;
using ZumokoWorld::Playables::CategoryGames::SwipeMaze::MazeBoard;

TEST(BoardWordTest, PartsTakeTheColoursOfTheirBalloons) {
  const struct {
    const char* word;
    std::vector<const char*> found;  // in the colours a, b
    const char* shown;
  } cases[] = {
      {"一二三", {"二"}, "一<color=a>二</color>三"},
      {"mo", {"m", "o"}, "<color=a>m</color><color=b>o</color>"},  // not the o of a tag
      {"妈妈", {"妈", "妈"}, "<color=a>妈</color><color=b>妈</color>"},
      {"jú", {"ǘ"}, "j<color=a>ú</color>"},
      {"xué", {"üé"}, "x<color=a>ué</color>"},
      {"lǜ", {"ǜ"}, "l<color=a>ǜ</color>"},
      {"大", {"小"}, "大"},
  };
  for (const auto& one : cases) {
    BoardWord word(one.word);
    for (char color = 'a'; const char* part : one.found) word.Color(part, std::string(1, color++));
    EXPECT_EQ(word.Markup(), one.shown);
  }
}

TEST(JigsawBoardTest, WhoMakesRoomGoesWhereTheOtherCameFrom) {
  constexpr int tray = JigsawBoard::Tray;
  const struct {
    int piece, to;
    std::optional<int> displaced;
    std::vector<int> places;  // of the pieces 0, 1 and 2
  } cases[] = {
      {2, 2, {}, {0, 1, 2}},   {0, 0, {}, {0, 1, tray}}, {0, 2, {}, {2, 1, tray}},
      {0, 1, 1, {1, 0, tray}}, {2, 1, 1, {0, tray, 1}},  {0, tray, {}, {tray, 1, tray}},
  };
  for (const auto& one : cases) {
    JigsawBoard board(4);
    board.Place(0, 0), board.Place(1, 1);
    EXPECT_EQ(board.Place(one.piece, one.to), one.displaced);
    EXPECT_EQ((std::vector{board.AreaOf(0), board.AreaOf(1), board.AreaOf(2)}), one.places);
  }
}

TEST(JigsawBoardTest, OnlyWrongPiecesLeaveAFullBoard) {
  JigsawBoard board(4);
  for (int area = 0; int piece : {0, 4, 2, 1}) {
    EXPECT_FALSE(board.IsFull());
    board.Place(piece, area++);
  }
  EXPECT_TRUE(board.IsFull());
  EXPECT_THAT(board.TakeOutWrong(), testing::ElementsAre(4, 1));
  EXPECT_EQ(board.NextOpenArea(), 1);
  board.Place(1, 1), board.Place(3, 3);
  EXPECT_EQ(board.NextOpenArea(), std::nullopt);
}

/// Plays strokes, each from a press over places in cells. Answers the rows from the top, a line of pair 1 as a and its
/// insects as A once they are connected; then what was heard: v a voice, d a dropped line; and ! where all is solved.
std::string Played(std::vector<std::string> rows, const std::vector<std::vector<glm::vec2>>& strokes, bool lift) {
  SwipeMazeConfig config;
  config.cellsInfomation = rows;
  MazeBoard board(config.CellsInfos());
  std::string heard;
  const auto hear = [&](MazeBoard::Answer answer) { heard += answer.voice ? "v" : answer.dropped ? "d" : ""; };
  for (const auto& stroke : strokes) {
    hear(board.Release());
    hear(board.Press(stroke.front()));
    for (glm::vec2 finger : stroke) hear(board.Move(glm::round(finger), finger - glm::round(finger)));
  }
  if (lift) hear(board.Release());

  std::string told;
  for (int y = board.Size().y - 1; std::string & row : rows) {
    for (int x = 0; x < board.Size().x; ++x) {
      const CellBasicProperty cell = board.At({x, y});
      if (cell.CellState == CellStateEnum::Occupied) row[x] = static_cast<char>('a' + cell.ClueId);
      if (cell.CellState == CellStateEnum::Insect && board.IsConnected(cell.ClueId)) row[x] += 'A' - '1';
    }
    told += row + "/", --y;
  }
  return told + heard + (board.IsSolved() ? "!" : "");
}

TEST(MazeBoardTest, AFingerDrawsLines) {
  const std::vector<std::string> cross{".2..", "1..1", ".2#."};
  const std::vector<glm::vec2> across{{0, 1}, {1.1, 1}, {2.1, 1}, {2.6, 1}}, down{{1, 2}, {1, 0.9}, {1, 0}};
  const struct {
    const char* what;
    std::vector<std::string> rows;
    std::vector<std::vector<glm::vec2>> strokes;
    const char* result;
    bool lift = false;
  } cases[] = {
      {"entering the partner connects", cross, {across}, ".2../AaaA/.2#./vv", true},
      {"a cell joins behind its middle", cross, {{{0, 1}, {1.1, 1}, {1.9, 1}}}, ".2../1a.1/.2#./v"},
      {"an unfinished line is dropped", cross, {{{0, 1}, {1.1, 1}}}, ".2../1..1/.2#./vd", true},
      {"soil starts nothing", cross, {{{1, 1}, {2.1, 1}}}, ".2../1..1/.2#./", true},
      {"nor does a line", cross, {across, {{1, 1}, {2, 1}}}, ".2../AaaA/.2#./vv"},
      {"a jump drops it", cross, {{{0, 1}, {2.1, 1}}}, ".2../1..1/.2#./vd"},
      {"so does a stone", cross, {{{3, 1}, {3, -0.1}, {2.4, 0}}}, ".2../1..1/.2#./vd"},
      {"a strange insect only stops it", cross, {{{0, 1}, {1.1, 1}, {1, 2.2}}}, ".2../1a.1/.2#./v"},
      {"going back shortens it", cross, {{{0, 1}, {1.1, 1}, {2.1, 1}, {1.4, 1}}}, ".2../1a.1/.2#./v"},
      {"back home it speaks again", cross, {{{0, 1}, {1.1, 1}, {0, 1}, {0.1, 1}}}, ".2../1..1/.2#./vv"},
      {"a diagonal goes sideways first", cross, {{{3, 1}, {2, 2}}}, ".2../1.a1/.2#./v"},
      {"or else the other way", {"1#", "..", ".1"}, {{{0, 2}, {1, 1}}}, "1#/a./.1/v"},
      {"or nowhere", {"1#", " .", ".1"}, {{{0, 2}, {1, 1}}}, "1#/ ./.1/v"},
      {"crossing wipes the other line", cross, {across, down}, ".B../1b.1/.B#./vvvv"},
      {"touching a connected insect parts the pair", cross, {across, {{3, 1}}}, ".2../1..1/.2#./vvv"},
      {"a solved maze stays", {"11", "22"}, {{{0, 0}, {1, 0}}, {{1, 1}, {0, 1}}, {{0, 0}}}, "AA/BB/vvvv!"},
  };
  for (const auto& one : cases) EXPECT_EQ(Played(one.rows, one.strokes, one.lift), one.result) << one.what;
}

TEST(MazeBoardTest, KnowsWhetherAllPairsCanBeConnected) {
  const auto ways = [](std::vector<std::string> rows) {
    SwipeMazeConfig config;
    config.cellsInfomation = std::move(rows);
    return MazeBoard(config.CellsInfos()).Solution();
  };
  EXPECT_EQ(ways({"1.1", "3.3"}).size(), 3) << "there needn't be a second pair";
  EXPECT_TRUE(ways({"1.....2", ".......", ".......", ".......", "2.....1"}).empty()) << "their ways cross";
}

TEST(MazeCellTest, OnlyAnObstacleNeedsAPicture) {
  const ShippedAssets assets;
  engine::World world;
  using ZumokoWorld::Playables::CategoryGames::SwipeMaze::Cell;
  const auto cell = engine::Template::Parse(R"({ "SwipeMazeBorderController": {}, "Picture": {},
      "Cell": { "bordersController": ".", "content": "." } })",
                                            "test");
  const auto setUp = [&cell](const char* row) {
    SwipeMazeConfig config;
    config.cellsInfomation = {row};
    cell->Make().Need<Cell>().Setup(MazeBoard(config.CellsInfos()), {1, 0});
  };
  EXPECT_NO_THROW(setUp("1.1"));
  EXPECT_THROW(setUp("1#1"), std::invalid_argument);
}

TEST(GridUtilityTest, AGridLiesAroundItsMiddle) {
  using ZumokoWorld::Playables::CategoryGames::SwipeMaze::GridUtility;
  const auto places = GridUtility::GetCellsLocalPositions({3, 2}, {2, 1});
  EXPECT_EQ(places.at(0).at(0), glm::vec3(-2, -0.5f, 0));
  EXPECT_EQ(places.at(2).at(1), glm::vec3(2, 0.5f, 0));
}

}  // namespace
}  // namespace Inkleaf
