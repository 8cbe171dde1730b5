#include "common/timing/Timer.h"

#include "engine/scene/World.h"

#include <algorithm>
#include <stdexcept>

namespace Inkleaf {

using engine::Time;

Timer& Timer::Instance() { return engine::World::Get().Persistent<Timer>("PlazaTimer"); }

std::vector<Timer::TimeCalculator>::iterator Timer::Find(int id) {
  return std::find_if(timers.begin(), timers.end(), [id](const TimeCalculator& one) { return one.id == id; });
}

int Timer::GetNewID() {
  if (timers.size() >= kIds) throw std::length_error("Timer: all ids are taken");
  int id = 0;
  do {
    id = std::uniform_int_distribution(0, kIds - 1)(draw);
  } while (Find(id) != timers.end());
  return id;
}

int Timer::StartTimer(float time, engine::Callback<> action, bool autoStart) {
  Timer& all = Instance();
  const int id = all.GetNewID();
  all.timers.push_back({id, time, autoStart, std::move(action)});
  return id;
}

float Timer::StopTimer(int id) {
  Timer& all = Instance();
  const auto timer = all.Find(id);
  if (timer == all.timers.end()) return 0;
  const float left = timer->countdown;
  all.timers.erase(timer);
  return left;
}

void Timer::PauseTimer(int id) {
  const auto timer = Instance().Find(id);
  if (timer != Instance().timers.end()) timer->running = false;
}
void Timer::ResumeTimer(int id) {
  const auto timer = Instance().Find(id);
  if (timer != Instance().timers.end()) timer->running = true;
}

void Timer::OnFrame() {
  // A timer that runs out calls back in the next frame.
  std::vector<int> due;
  for (TimeCalculator& timer : timers) {
    if (!timer.running) continue;
    if (timer.countdown > 0) {
      timer.countdown -= Time::Delta();
    } else {
      due.push_back(timer.id);
    }
  }
  for (const int id : due) {
    const auto timer = Find(id);
    if (timer == timers.end() || !timer->running) continue;  // an earlier callback has stopped it
    const engine::Callback<> callback = std::move(timer->callback);
    timers.erase(timer);
    callback();
  }
}

void Timer::OnPause(bool paused) {
  if (paused) {
    holdOnTime = Time::Real();
  } else if (holdOnTime) {
    const auto elapsed = static_cast<float>(Time::Real() - *holdOnTime);
    holdOnTime.reset();
    for (TimeCalculator& timer : timers) {
      if (timer.running) timer.countdown -= elapsed;
    }
  }
}

}  // namespace Inkleaf
