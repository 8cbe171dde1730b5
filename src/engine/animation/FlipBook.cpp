#include "engine/animation/FlipBook.h"

#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {

float FlipBook::Beats() const {
  float sum = 0;
  for (const FlipPage& one : pages) sum += one.beats;
  return sum;
}
float FlipBook::Length() const { return rate > 0 ? Beats() / rate : 0; }

void FlipBook::OnEnabled() {
  if (!std::exchange(begun, true) && playOnStart) Play();
}

void FlipBook::Play() {
  begun = true;
  page = -1;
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
  return length > 0 ? Wrapped(time, length, wrap) / length : 0;
}

void FlipBook::SetProgress(float part) {
  time = part * Length();
  ShowPage();
}

void FlipBook::Animate(float seconds) {
  if (!playing) return;
  time += backwards ? -seconds : seconds;
  const bool over = wrap == Wrap::Clamp && (backwards ? time <= 0 : time >= Length());
  if (over) playing = false;
  ShowPage();
  if (over) onDone();
}

void FlipBook::ShowPage() {
  if (pages.empty()) return;
  float rest = Wrapped(time, Length(), wrap) * rate;
  int now = 0;
  while (now + 1 < static_cast<int>(pages.size()) && rest >= pages[now].beats) rest -= pages[now++].beats;
  if (now == std::exchange(page, now)) return;
  const FlipPage shown = pages[now];  // a call may change the pages
  Object().Need<ShowsPicture>().SetPicture(shown.picture);
  if (!shown.call.empty()) Call(shown.call);
}

}  // namespace engine
