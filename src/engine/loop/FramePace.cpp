#include "engine/loop/FramePace.h"

#include <algorithm>

namespace engine {
namespace {

constexpr double kLively = 1;       // seconds after a touch or a change
constexpr double kFollowUp = 0.25;  // one request often leads to the next
// Shares of a core that the wanted rate would take. Between these the pace stays as it is.
constexpr double kEasy = 0.15, kHard = 0.25;

}  // namespace

int FramePace::After(const Frame& frame, int wanted) {
  sinceTouch = frame.touched ? 0 : sinceTouch + frame.seconds;
  sinceDrawn = frame.drawn ? 0 : sinceDrawn + frame.seconds;
  sinceWait = frame.waits ? 0 : sinceWait + frame.seconds;
  if (frame.drawn) work += (frame.work - work) * 0.1;
  hard = frame.byProcessor || work * wanted > (hard ? kEasy : kHard);

  if (sinceTouch < kLively || sinceWait < kFollowUp) return wanted;
  if (frame.unattended && !frame.sounds) return std::min(wanted, kRestingRate);
  if (sinceDrawn > kLively) return frame.sounds ? wanted : std::min(wanted, kRestingRate);
  return hard ? std::min(wanted, kCalmRate) : wanted;
}

}  // namespace engine
