#include "lesson/props/frames/SVGTween.h"

#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {

void SVGTween::OnCreated() {
  svg = &Object().Need<engine::Tinted>();
  StartColor = svg->Tint();
}

void SVGTween::OnStarted() {
  if (AutoPlay) DoStart();
}

void SVGTween::DoStart() {
  tc.Kill();
  const engine::Color to = Yoyo && yoyoForward ? EndColor : StartColor;
  yoyoForward = !yoyoForward;
  tc = engine::Tween::Tint(*svg, to, Duration)
           .Ease(EaseType)
           .BoundTo(*this)
           .OnDone(engine::Bind(this, &SVGTween::DoStart));
}

}  // namespace ZM::LK::Core
