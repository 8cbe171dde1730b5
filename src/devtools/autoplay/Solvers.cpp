#include "devtools/autoplay/Solvers.h"

#include "activities/games/balloons/Balloon.h"
#include "activities/games/book/PictureBookLoaderActivity.h"
#include "activities/games/colouring/LKPainting.h"
#include "activities/games/colouring/LKPaintingActivity.h"
#include "activities/games/colouring/LKPaintingArea.h"
#include "activities/games/colouring/LKPaintingBrush.h"
#include "activities/games/colouring/LKPaintingManager.h"
#include "activities/games/jigsaw/JigsawBoardActivity.h"
#include "activities/games/maze/SwipeMazeController.h"
#include "activities/games/sort/StampMarkActivity.h"
#include "activities/general/attach/AttachGame.h"
#include "activities/general/attach/GeneralAttachActivity.h"
#include "activities/general/hover/HoverActivity.h"
#include "activities/general/rotate/GeneralRotateObject.h"
#include "activities/general/tap/GeneralTapObject.h"
#include "activities/speaking/base/VoiceActivity.h"
#include "activities/speaking/race/HurdlesRaceActivity.h"
#include "activities/speaking/wheel/SpinningWheel.h"
#include "engine/run/Screen.h"
#include "engine/run/Script.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPlace.h"
#include "lesson/stage/hints/NextMove.h"
#include "lesson/strokes/TracedStroke.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "speech/service/VoiceActivityStaticVariables.h"

#include <fmt/ranges.h>

namespace Inkleaf {
namespace {

using namespace ZM::LK::Lesson;
using engine::Collider;
using engine::SceneObject;
using Pixel = std::optional<glm::vec2>;
using Solved = std::optional<Moves>;

template <class T>
std::vector<T*> All() {
  return engine::World::Get().FindAll<T>();
}

/// Returns a pixel on the collider, near its centre, for which `good` returns true; null if there is none. `good` gets
/// the point in the world and the pixel.
Pixel PixelOn(const Collider& collider, auto good) {
  if (!collider.IsRunning()) return {};
  const engine::Box box = collider.WorldBounds(), screen{{0, 0}, engine::Screen::Size()};
  constexpr float parts[] = {0, -0.15f, 0.15f, -0.3f, 0.3f, -0.45f, 0.45f};
  for (const float y : parts) {
    for (const float x : parts) {
      const glm::vec2 point = box.Center() + box.Size() * glm::vec2(x, y);
      const Pixel pixel = engine::ScreenPlace::Of(collider.Object(), {point, 0});
      if (pixel && screen.Contains(*pixel) && collider.Contains(point) && good(point, *pixel)) return pixel;
    }
  }
  return {};
}

Pixel Into(const Collider& area) {
  return PixelOn(area, [](glm::vec2, glm::vec2) { return true; });
}

/// Returns a pixel at which a touch hits this object and no other; null if there is none.
Pixel Grip(const engine::Component& thing) {
  const Collider* collider = thing.Object().GetBelow<Collider>();
  if (!collider) return {};
  return PixelOn(*collider, [&](glm::vec2 point, glm::vec2 pixel) {
    const Collider* front = Collider::At(point, 1u << collider->Object().layer);
    return front && front->Object().IsUnder(thing.Object()) && !engine::Pointers::At(pixel);
  });
}

std::string At(glm::vec2 pixel) { return fmt::format("{:.0f} {:.0f}", pixel.x, pixel.y); }
std::string Tap(Pixel pixel) { return pixel ? "tap " + At(*pixel) : ""; }
std::string Drag(Pixel from, Pixel to) { return from && to ? fmt::format("drag {} {}", At(*from), At(*to)) : ""; }
Solved IfAny(Moves moves) { return moves.right.empty() ? Solved() : moves; }

/// Returns the commands for moving a finger along these pixels.
std::string Stroke(const std::vector<glm::vec2>& pixels) {
  std::string lines;
  for (const glm::vec2 pixel : pixels) lines += (lines.empty() ? "press " : "move ") + At(pixel) + "\n";
  return lines + "lift\n";
}

Solved Strokes() {
  if (std::ranges::none_of(All<ZM::LK::SVGCharacter::TracedStroke>(), [](auto* one) { return one->IsWriting(); }))
    return {};
  return Moves{"trace shaky", "trace straying"};
}

/// Things without a checker aren't set up, such as a target that has no sound.
Solved Taps() {
  Moves moves;
  for (const GeneralTapObject* thing : All<GeneralTapObject>()) {
    std::string& move = thing->correct ? moves.right : moves.wrong;
    if (move.empty() && thing->tapChecker && !thing->ReachTapCount()) move = Tap(Grip(*thing));
  }
  return moves.wrong.empty() ? IfAny(moves) : moves;
}

Solved Balloons() {
  Moves moves;
  for (const auto* balloon : All<Inkleaf::Core::Balloon>()) {
    std::string& move = balloon->Config().isCorrect ? moves.right : moves.wrong;
    if (move.empty() && !balloon->HasBurst()) move = Tap(Grip(*balloon));
  }
  return IfAny(moves);
}

/// Returns a wrong move for games of this class: drags an item that doesn't belong there into the area.
template <class Game, class Item>
std::string Misplaced(const KnowsWay& any, const engine::Ref<Collider>& into) {
  const auto* game = dynamic_cast<const Game*>(&any);
  if (!game) return "";
  const auto& area = *std::ranges::find_if(game->areas, [&](auto& one) { return one && one->colliderArea == into; });
  for (const Item* item : All<Item>()) {
    if (!game->Belongs(*item, *area) && Grip(*item)) return Drag(Grip(*item), Into(*into));
  }
  return "";
}

/// The right move is the one that the game's own hint shows.
Solved Drags() {
  for (const KnowsWay* game : All<KnowsWay>()) {
    const auto way = game->OpenWay();
    const std::string right = way ? Drag(Grip(*way->thing), Into(*way->area)) : "";
    if (right.empty()) continue;
    return Moves{right, Misplaced<GeneralAttachActivity, LessonDragItem>(*game, way->area) +
                            Misplaced<AttachGameNS::AttachGame, AttachGameNS::AttachItem>(*game, way->area)};
  }
  return {};
}

Solved Hovers() {
  for (const HoverActivity* game : All<HoverActivity>()) {
    const auto way = game->OpenWay();
    const Pixel from = way ? Grip(*way->thing) : Pixel(), to = way ? Into(*way->area) : Pixel();
    if (from && to) return Moves{fmt::format("press {}\nmove {}\nwait 3\nlift", At(*from), At(*to)), Drag(from, to)};
  }
  return {};
}

Solved Turns() {
  for (const GeneralRotateObject* dial : All<GeneralRotateObject>()) {
    if (!dial->isCorrect || dial->IsFinished() || !Grip(*dial)) continue;
    const SceneObject& axle = *dial->drag.rotateTransform;
    const glm::vec2 middle = engine::ScreenPlace::Of(axle, axle.transform.Position()).value();
    const auto circle = [&](float radians) {
      std::vector<glm::vec2> way{*Grip(*dial)};
      const glm::vec2 arm = way[0] - middle;
      for (int i = 0; i < 4; ++i) {
        const float angle = std::atan2(arm.y, arm.x) + radians * static_cast<float>(i);
        way.push_back(middle + std::max(glm::length(arm), 80.f) * glm::vec2(std::cos(angle), std::sin(angle)));
      }
      return Stroke(way);
    };
    const float step = dial->clockwiseTriggerFinish ? -0.7f : 0.7f;
    return Moves{circle(step), circle(-step)};
  }
  return {};
}

Solved Stamps() {
  for (const auto* game : All<Activity::StampMark::StampMarkActivity>()) {
    for (const auto& area : game->areaList) {
      if (area->isFinish) continue;
      Moves moves;
      for (const auto& stamp : game->dragItemList) {
        (area->IsMatch(*stamp) ? moves.right : moves.wrong) = Drag(Grip(*stamp), Into(*area->colliderArea));
      }
      return IfAny(moves);
    }
  }
  return {};
}

Solved Jigsaws() {
  for (const auto* game : All<Activity::Jigsaw::JigsawBoardActivity>()) {
    for (std::size_t i = 0; i < game->areas.size(); ++i) {
      const Pixel place = Into(game->areas[i]->Object().Need<Collider>());
      if (game->items[i]->Object().IsUnder(game->areas[i]->Object())) continue;
      // not the first piece after the last, because that would undo what is right already
      const Pixel other = i + 1 < game->items.size() ? Grip(*game->items[i + 1]) : Pixel();
      return IfAny({Drag(Grip(*game->items[i]), place), Drag(other, place)});
    }
  }
  return {};
}

namespace Maze = ZumokoWorld::Playables::CategoryGames::SwipeMaze;

Solved Mazes() {
  for (const auto* maze : All<Maze::SwipeMazeController>()) {
    const auto lines = maze->Board().Solution();
    if (maze->Board().IsSolved() || lines.empty()) continue;
    Moves moves;
    for (const auto& line : lines) {
      if (line.empty()) continue;
      std::vector<glm::vec2> way;
      for (const glm::ivec2 index : line) {
        const SceneObject& cell = maze->CellAt(index).Object();
        way.push_back(engine::ScreenPlace::Of(cell, cell.transform.Position()).value());
      }
      moves.right += Stroke(way) + "wait 2\n";  // until the word of this pair was spoken
      way.pop_back();
      moves.wrong = Stroke(way);
    }
    return IfAny(moves);
  }
  return {};
}

Solved Crayons() {
  for (const LKPaintingManager* game : All<LKPaintingManager>()) {
    if (game->objectsToColor.empty() || !game->visuals->IsActiveInScene()) continue;
    const LKPainting& part = *game->objectsToColor.back();
    Moves moves;
    for (std::size_t i = 0; i < game->paintProperties.size(); ++i) {
      std::string& move = game->paintProperties[i] == part.originalColorProperties ? moves.right : moves.wrong;
      if (move.empty()) move = fmt::format("tap Crayon{}\nscribble \"{}\"", i + 1, part.Object().Path());
    }
    return IfAny(moves);
  }
  return {};
}

Solved Brushes() {
  using namespace Activity::PaintingActivity;
  for (const IPaintingActivity* game : All<IPaintingActivity>()) {
    // this button may be visible before the picture is finished
    const std::string finish = Tap(Grip(*game->finishBtn));
    const bool pulled = dynamic_cast<const LKDragPaintingActivity*>(game);
    for (std::size_t i = 0; i < game->areaList.size(); ++i) {
      const LKPaintingDrawer& area = *game->areaList[i]->paintingDrawer;
      if (area.PaintedPixel() > 0 || !area.IsRunning()) continue;
      const std::string part = area.Object().Path(),
                        brush = game->brushList[i % game->brushList.size()]->Object().Path();
      return Moves{pulled ? fmt::format("scribble \"{}\" 100 \"{}\"", part, brush)
                          : fmt::format("tap \"{}\"\nscribble \"{}\"", brush, part),
                   finish};
    }
    if (!finish.empty()) return Moves{finish};
  }
  return {};
}

Solved Wheels() {
  const auto waits = [](const SpinningWheel* wheel) { return wheel->State() == TurnTableState::Prepare; };
  return std::ranges::any_of(All<SpinningWheel>(), waits) ? Moves{"spin 720", "spin 10"} : Solved();
}

Solved Runners() {
  for (const HurdlesRaceActivity* race : All<HurdlesRaceActivity>()) {
    for (const Pixel key : {Grip(*race->selectRoleConfirmBtn), Grip(*race->selectRoleList.at(0))}) {
      if (key) return Moves{Tap(key)};
    }
    if (const Pixel key = race->jumpKey ? Grip(*race->jumpKey) : Pixel()) return Moves{Tap(key)};
  }
  return {};
}

/// Voice activities that are only started and stopped with a button, without a microphone.
Solved Unheard() {
  for (const VoiceActivity* activity : All<VoiceActivity>()) {
    if (const Pixel key = Grip(*activity->stopButton)) return Moves{Tap(key)};
  }
  return {};
}

Solved Books() {
  const auto books = All<ZM::LK::LessonModulize::PictureBookLoaderActivity>();
  if (books.empty()) return {};
  if (const Pixel key = Grip(*books.front()->finishBtn)) return Moves{Tap(key)};
  const glm::vec2 screen(engine::Screen::Size());
  const auto turn = [screen](float from) {
    return fmt::format("fling {} {}\nwait 2", At({from * screen.x, 0.4f * screen.y}),
                       At(screen * glm::vec2(0.5f, 0.4f)));
  };
  return Moves{turn(0.85f), turn(0.15f)};
}

}  // namespace

std::string Brief(const std::string& move) {
  const engine::Script script = engine::Script::Parse(move, "move");
  std::vector<std::string_view> commands;
  for (const engine::ScriptLine& line : script.Lines()) {
    if (line.command != "wait") commands.push_back(line.text);
  }
  return fmt::to_string(fmt::join(commands, ", "));
}

PracticeActivity* Practising() {
  PracticeActivity* found = nullptr;
  for (PracticeActivity* activity : All<PracticeActivity>()) {
    if (activity->IsPractising()) found = activity;
  }
  return found;
}

Solved SolveSpeaking() {
  const auto* listener = ZM::RuvoVoice::RuvoVoiceEditor::Listening();
  if (!listener || !VoiceActivityStaticVariables::Get().countDownFinished) return {};
  if (listener->IsDeaf()) return Moves{"wait 2"};
  std::string words;
  for (const std::string& word : listener->Expected()) {
    if (word != VoiceRecorder::placeholderKeyword) words += word;
  }
  return Moves{words.empty() ? "hum 1.5" : fmt::format("say \"{}\"", words), "say 咦"};
}

/// For any other game: the move that it tells to the helping hand.
Solved Told() {
  const PracticeActivity* activity = Practising();
  const engine::Camera* camera = engine::Camera::Main();
  if (!activity || !camera) return {};
  for (const auto* game : activity->Object().GetAllBelow<ZM::LK::Core::KnowsNextMove>()) {
    const auto move = game->FindNextMove();
    if (!move) continue;
    if (move->way.empty()) return Moves{};
    const glm::vec2 from = camera->ToScreen(move->way.front()), to = camera->ToScreen(move->way.back());
    return Moves{ZM::LK::Core::IsTap(move->gesture) ? Tap(from) : Drag(from, to)};
  }
  return {};
}

Solved SolveGame() {
  Solved onlyWrong;
  for (const auto solver : {Strokes, Taps, Balloons, Hovers, Stamps, Drags, Turns, Jigsaws, Mazes, Crayons, Brushes,
                            Wheels, Runners, Unheard, Books, Told}) {
    const Solved moves = solver();
    if (moves && !moves->right.empty()) return moves;
    if (!onlyWrong) onlyWrong = moves;
  }
  return onlyWrong;
}

/// Returns a tap between the balloons; empty while there is no room.
std::string TapBesideBalloons() {
  const glm::vec2 screen(engine::Screen::Size());
  const glm::vec2 room(0.03f * screen.y, 0.1f * screen.y);  // a balloon rises during the tap
  for (const float part : {0.02f, 0.98f, 0.25f, 0.75f, 0.5f}) {
    const glm::vec2 pixel = screen * glm::vec2(part, 0.4f);
    const bool isFree = std::ranges::none_of(All<Inkleaf::Core::Balloon>(), [&](const auto* balloon) {
      const engine::Box seen = engine::ScreenPlace::Around(balloon->Object());
      return !seen.Empty() && engine::Box(seen.min - room, seen.max + room).Contains(pixel);
    });
    if (isFree) return Tap(pixel);
  }
  return "";
}

std::string FruitlessMove() {
  const Solved speech = SolveSpeaking(), moves = speech ? speech : SolveGame();
  if (!All<Inkleaf::Core::Balloon>().empty()) return TapBesideBalloons();
  // A page that is turned back, a piece that is put elsewhere and a crayon that is picked stay so.
  const bool changesThings = (moves && moves->wrong.starts_with("fling")) || !All<LKPaintingManager>().empty() ||
                             !All<Activity::Jigsaw::JigsawBoardActivity>().empty();
  if (moves && !moves->wrong.empty() && !changesThings) return moves->wrong;
  if (moves && moves->right.starts_with("drag")) {
    const engine::Script script = engine::Script::Parse(moves->right, "drag");
    const auto place = [&](int x) { return glm::vec2(script.Lines()[0].Number(x), script.Lines()[0].Number(x + 1)); };
    return Drag(place(0), glm::mix(place(0), place(2), 0.3f));
  }
  return Tap(glm::vec2(engine::Screen::Size()) * glm::vec2(0.02f, 0.5f));
}

std::string TryAnything(std::mt19937& dice) {
  std::vector<glm::vec2> places;
  for (const Collider* collider : All<Collider>()) {
    const Pixel pixel = Into(*collider);
    // excludes places that a button covers, such as the back button
    if (pixel && !engine::Pointers::At(*pixel)) places.push_back(*pixel);
  }
  if (places.empty()) return "";
  const glm::vec2 from = places[dice() % places.size()], to = places[dice() % places.size()];
  return dice() % 2 ? Tap(from) : Drag(from, to);
}

}  // namespace Inkleaf
