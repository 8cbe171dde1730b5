#include "engine/stage/Afterimage.h"

#include "engine/drawing/MeshBuilder.h"
#include "engine/run/PageChange.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"

#include <limits>

namespace engine {
namespace {

constexpr float kSeconds = 0.3f;

class LastFrame : public StagePass {
 public:
  float alpha = 1;

  LastFrame() {
    Stage& stage = World::Get().Part<Stage>();
    if (!stage.LastFrame()) return;
    frame = *stage.LastFrame();
    stage.Add(*this);
  }
  ~LastFrame() override {
    if (World::IsRunning()) World::Get().Part<Stage>().Remove(*this);
  }
  LastFrame(const LastFrame&) = delete;
  LastFrame& operator=(const LastFrame&) = delete;

  float PassDepth() const override { return std::numeric_limits<float>::max(); }
  void DrawPass(DrawList& list, const StageOrder&) const override {
    if (World::Get().Part<Stage>().Passes().back() != this) return;  // a newer one shows this one in its own picture
    static const auto screen = std::make_shared<const Mesh>(MeshBuilder::Quad({{-1, -1}, {1, 1}}));
    list.BeginPass({.target = target, .clear = Color{0, 0, 0, 1}});
    list.Add(frame, target);
    list.BeginPass({});
    list.Draw({.mesh = screen, .tint = Color().WithAlpha(alpha), .texture = target});
  }

 private:
  DrawList frame;
  std::shared_ptr<const RenderTarget> target = std::make_shared<RenderTarget>(Screen::Size());
};

}  // namespace

Routine Afterimage::FadeOut() {
  const PageChange change("the fade from the last picture");
  LastFrame last;
  co_await NextFrame();  // the first frame of a page takes long
  for (; last.alpha > 0; last.alpha -= Time::UnscaledDelta() / kSeconds) co_await NextFrame();
}

}  // namespace engine
