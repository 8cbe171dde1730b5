#include "ui-services/screen/ZMSafeAreaScaler.h"

#include "engine/base/Log.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"

namespace ZM::Base {
namespace {
bool IsAndroid() { return engine::Application::Platform() == engine::RunPlatform::Android; }

void FitInto(const engine::Box& area, const std::vector<engine::Ref<engine::Rectangle>>& panels) {
  const glm::vec2 screen = engine::Screen::Size();
  for (const auto& panel : panels) {
    if (panel) panel->SetAnchor({area.min / screen, area.max / screen});
  }
}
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
  FitInto(area, panelList);
}

void ZMSetCanvasBoundsIPhoneX::OnCreated() {
  engine::log::Error("This class is obsolote. Please, use ZMSafeAreaScaler instead.");
}

void ZMSetCanvasBoundsIPhoneX::OnRectChanged() {
  if (std::exchange(lastSafeArea, safeArea) != safeArea) FitInto(safeArea, panelList);
}

}  // namespace ZM::Base
