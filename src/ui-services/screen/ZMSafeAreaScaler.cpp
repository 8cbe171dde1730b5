#include "ui-services/screen/ZMSafeAreaScaler.h"

#include "engine/run/Application.h"
#include "engine/run/Screen.h"

namespace ZM::Base {
namespace {
bool IsAndroid() { return engine::Application::Platform() == engine::RunPlatform::Android; }
}  // namespace

void ZMSafeAreaScaler::OnEnabled() {
  engine::Screen::OnChanged().Remove(this, &ZMSafeAreaScaler::ForceUpdate);
  engine::Screen::OnChanged().Add(this, &ZMSafeAreaScaler::ForceUpdate);
  ForceUpdate();
}

void ZMSafeAreaScaler::ForceUpdate() {
  if (IsAndroid() && !_enableOnAndroid) return;
  const engine::Box area = engine::Screen::SafeArea();
  if (area != _cachedSafeArea || engine::Screen::Size() != cachedScreen) Fit(area);
}

void ZMSafeAreaScaler::EnableSafeAreaForAndroid() {
  if (!IsAndroid()) return;
  _enableOnAndroid = true;
  ForceUpdate();
}

void ZMSafeAreaScaler::DisableSafeAreaForAndroid() {
  if (!IsAndroid()) return;
  _enableOnAndroid = false;
  Fit({{0, 0}, engine::Screen::Size()});
}

void ZMSafeAreaScaler::Fit(const engine::Box& area) {
  cachedScreen = engine::Screen::Size();
  _cachedSafeArea = area;
  const glm::vec2 screen = cachedScreen;
  for (const auto& panel : panelList) {
    if (panel) panel->SetAnchor({area.min / screen, area.max / screen});
  }
}

}  // namespace ZM::Base
