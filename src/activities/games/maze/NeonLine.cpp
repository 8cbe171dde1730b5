#include "activities/games/maze/NeonLine.h"

#include "engine/assets/Template.h"
#include "engine/tween/Tween.h"

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

using namespace engine;

namespace {

void Span(SceneObject& piece, glm::vec2 from, glm::vec2 to) {
  piece.transform.SetLocalPosition({(from + to) / 2.f, 0});
  piece.transform.SetLocalAngles({0, 0, glm::degrees(std::atan2(to.y - from.y, to.x - from.x))});
  piece.transform.SetLocalScale({glm::distance(from, to), 1, 1});
  piece.SetActive(from != to);
}

}  // namespace

void NeonLine::Show(std::span<const glm::ivec2> path, std::optional<glm::vec2> tip) {
  std::size_t kept = 0;
  while (kept < steps.size() && kept + 1 < path.size() && steps[kept].to == path[kept + 1]) ++kept;
  for (; steps.size() > kept; steps.pop_back()) {
    const Ref<SceneObject> piece = steps.back().piece;
    Tween::Scale(*piece, Axis::Y, 0, 0.2).OnDone(Bind(this, [piece] { piece->Destroy(); }));
  }
  for (std::size_t i = kept + 1; i < path.size(); ++i) {
    SceneObject& piece = Duplicate(lineBody->Object());
    Span(piece, path[i - 1] - path.front(), path[i] - path.front());
    steps.push_back({path[i], &piece});
  }
  if (!tip || path.empty()) return lineTip->Object().SetActive(false);
  Span(lineTip->Object(), path.back() - path.front(), *tip - glm::vec2(path.front()));
}

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
