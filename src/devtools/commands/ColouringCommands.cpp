#include "activities/games/colouring/AreaDrawer.h"
#include "activities/games/colouring/LKPaintingBrush.h"
#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/ScreenPlace.h"
#include "engine/window/WindowEvents.h"

namespace Inkleaf {
namespace {

using Activity::PaintingActivity::LKPaintingBrush;
using engine::NextFrame;
using engine::ObjectSearch;
using engine::Routine;
using engine::ScreenPlace;
using engine::ScriptError;
using Kind = engine::WindowEvent::Kind;
using namespace ZM::Painting;

constexpr float kStep = 18;  // pixels between two rows, and pixels that the finger moves in a frame

void Touch(Kind kind, glm::vec2 pixel) {
  engine::WindowEvents::Instance().Add({.kind = kind, .primary = true, .position = pixel});
}

/// Returns a zigzag path over the visible part of the area, starting at the top.
std::vector<glm::vec2> Zigzag(const AreaDrawer& area) {
  const engine::Box box = ScreenPlace::Around(area.painting->Object());
  std::vector<glm::vec2> way;
  bool back = false;
  for (float y = box.max.y; y > box.min.y; y -= kStep, back = !back) {
    for (float x = 0; x < box.Size().x; x += kStep) {
      const glm::vec2 pixel{back ? box.max.x - x : box.min.x + x, y};
      if (area.IsDrawingOn(pixel)) way.push_back(pixel);
    }
  }
  return way;
}

Routine Scribble(engine::ScriptLine line) {
  std::vector<glm::vec2> way = Zigzag(ObjectSearch::NeedSeen(line.Text(0)).Need<AreaDrawer>());
  if (way.empty()) throw ScriptError("nothing of it is seen");
  way.resize(std::max<std::size_t>(way.size() * std::min<double>(line.Number(1, 100), 100) / 100, 1));
  engine::Ref<LKPaintingBrush> brush;
  if (line.arguments.size() > 2) brush = &ObjectSearch::NeedSeen(line.Text(2)).Need<LKPaintingBrush>();

  glm::vec2 finger = brush ? ScreenPlace::Around(*brush->drawIndicator).Center() : way.front();
  Touch(Kind::TouchDown, finger);
  for (const glm::vec2 tip : way) {
    co_await NextFrame();
    Touch(Kind::TouchMove, finger = brush ? tip - brush->IndicatorDeltaPos() : tip);
  }
  co_await NextFrame();
  Touch(Kind::TouchUp, finger);
  co_await engine::Frames(2);
}

Routine Coloured(engine::ScriptLine line) {
  const std::optional<engine::Color> color = engine::Color::Parse(line.Text(1));
  if (!color) throw ScriptError("there is no such colour");
  int all = 0, such = 0;
  for (const Pixel pixel : ObjectSearch::NeedSeen(line.Text(0)).Need<AreaDrawer>().painting->GetCachedTexture()) {
    all += pixel.a > 0;
    such += pixel.a > 0 && AreEqualExceptAlpha(pixel, ToPixel(*color));
  }
  const double percent = 100.0 * such / std::max(all, 1);
  if (percent < line.Number(2) || percent > line.Number(3)) throw ScriptError(fmt::format("it is {:.1f}%", percent));
  co_return;
}

}  // namespace

void AddColouringCommands() {
  engine::ScriptCommands::Add(
      {"scribble", "AREA [PERCENT] [BRUSH]", "paints PERCENT of it, with a brush from its jar", Scribble});
  engine::ScriptCommands::Add({"coloured", "AREA COLOUR LEAST MOST",
                               "fails unless between LEAST and MOST percent of it have this colour", Coloured});
}

}  // namespace Inkleaf
