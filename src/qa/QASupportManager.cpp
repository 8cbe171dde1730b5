#include "qa/QASupportManager.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "framework/testmode/ZMBaseTestMode.h"

#include <glm/common.hpp>

namespace Inkleaf {

using ZM::Base::ZMBaseTestMode;

namespace {

struct Made {
  engine::Ref<QASupportManager> panel;
};

}  // namespace

void QASupportManager::Instantiate() {
  auto& panel = engine::World::Get().Part<Made>().panel;
  if (panel && !panel->IsDestroyed()) return;
  panel = &engine::Make<QASupportManager>("QASupport");
  panel->Initialize();
}

void QASupportManager::Initialize() {
  engine::World::Get().scenes.Keep(Object());
  slider->onChanged.Add(this, [](float value) { engine::Time::SetScale(value * 4 + 1); });
  finishButton->onClick.Add(this, [] { SkipStack::Instance().Skip(SkippableType::Main); });
  nextButton->onClick.Add(this, [] { SkipStack::Instance().Skip(SkippableType::Sub); });
  for (auto* handle : Object().GetAllBelow<QASupportDraggableInterface>()) {
    handle->OnInterfaceDrag.Add(this,
                                [this](glm::vec2 pixels) { Move(pixels / engine::Canvas::Of(Object())->Scale()); });
  }
  SkipStack::Instance().onChanged.Add(this, &QASupportManager::RefreshSkipButtons);
  RefreshSkipButtons();
  ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, &QASupportManager::LeaveWithTestMode);
}

// The panel is anchored to the upper right corner, so its offset is never positive.
void QASupportManager::Move(glm::vec2 by) {
  const glm::vec2 room = glm::max(engine::Rectangle::Of(*this).Size() - interfaceContainer->Size(), glm::vec2(0));
  interfaceContainer->SetOffset(glm::clamp(interfaceContainer->Offset() + by, -room, glm::vec2(0)));
}

void QASupportManager::LeaveWithTestMode(bool isTestMode) {
  if (isTestMode) return;
  engine::Time::SetScale(1);
  Object().Destroy();
}

void QASupportManager::RefreshSkipButtons() {
  finishButton->Object().SetActive(SkipStack::Instance().Find(SkippableType::Main));
  nextButton->Object().SetActive(SkipStack::Instance().Find(SkippableType::Sub));
}

}  // namespace Inkleaf
