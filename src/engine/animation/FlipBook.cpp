#include "engine/animation/FlipBook.h"

#include <utility>

namespace engine {

float FlipBook::Length() const { return rate > 0 ? PageTurning::Beats(pages) / rate : 0; }

void FlipBook::OnEnabled() {
  if (!std::exchange(begun, true) && playOnStart) Play();
}

void FlipBook::Play() {
  begun = true;
  page = -1;
  returning = false;
  time = backwards ? Length() : 0;
  Resume();
}

void FlipBook::Resume() {
  playing = true;
  ShowPage();
}

void FlipBook::Stop() { playing = false; }

float FlipBook::Progress() const {
  const float length = Length();
  return length > 0 ? time / length : 0;
}

void FlipBook::Animate(float seconds) {
  if (!playing) return;
  bool forward = backwards == returning;
  const bool over = PageTurning::Advance(time, forward, seconds, Length(), wrap) && wrap == Wrap::Clamp;
  returning = forward == backwards;
  if (over) playing = false;
  ShowPage();
  if (over) onDone();
}

void FlipBook::ShowPage() {
  if (pages.empty()) return;
  const int now = PageTurning::PageAt(pages, Progress());
  if (now == std::exchange(page, now)) return;
  const FlipPage shown = pages[now];  // a call may change the pages
  PageTurning::Show(Object(), shown.picture);
  if (!shown.call.empty()) Call(shown.call);
}

}  // namespace engine
