/*
 * Drives an animator by hand and logs its progress after each step, so that the effect can be
 * followed in the log.
 */
#include "devtools/examples/SVGAnimatorTester.h"

#include "common/log/LKLogger.h"

#include <fmt/format.h>

namespace ZM::LK::Core {
namespace {

void LogProgress(const SVGAnimator& animator) {
  Inkleaf::LKLogger::Log(fmt::format("animator.Progress = {}", animator.Progress()));
}

}  // namespace

void SVGAnimatorTester::testInit() {
  svgAnimator->Play(AnimationName, -1);
  // Stopped at once, so that only testNextFrame moves it on.
  svgAnimator->Stop();
  LogProgress(*svgAnimator);
}

void SVGAnimatorTester::testNextFrame() {
  svgAnimator->GotoNextFrame();
  LogProgress(*svgAnimator);
}

}  // namespace ZM::LK::Core
