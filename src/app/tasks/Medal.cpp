#include "app/tasks/Medal.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

void Medal::Show(int stars, int most, bool celebrate) {
  const int rank = stars <= 0 ? -1 : most <= 0 ? 0 : stars >= most ? 2 : stars * 10 >= most * 7 ? 1 : 0;
  const int before = std::exchange(shown, rank);
  Object().SetActive(rank >= 0);
  if (rank < 0) return;
  Object().Need<engine::Image>().SetPicture(medalAssets.at(rank));
  if (!celebrate || rank <= before) return;
  GetTransform().SetLocalScale({0.01f, 0.01f, 1});
  engine::Tween::Scale(Object(), 1, 0.4).Ease(engine::Ease::OutBack).Delay(0.2);
}

}  // namespace Inkleaf
