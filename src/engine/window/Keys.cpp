#include "engine/window/Keys.h"

#include "engine/scene/Time.h"
#include "engine/window/WindowEvents.h"

namespace engine {

bool Keys::WentDown(std::string_view key) { return WindowEvents::Instance().KeyNamed(key).wentDown == Time::Frame(); }
bool Keys::IsHeld(std::string_view key) { return WindowEvents::Instance().KeyNamed(key).held; }
bool Keys::WentUp(std::string_view key) { return WindowEvents::Instance().KeyNamed(key).wentUp == Time::Frame(); }

}  // namespace engine
