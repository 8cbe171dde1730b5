#include "qa/QASupportManager.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "framework/testmode/ZMBaseTestMode.h"

namespace Inkleaf {

using ZM::Base::ZMBaseTestMode;

namespace {

struct Made {
  engine::Ref<QASupportManager> panel;
};

void SkipTopmost(SkippableType type) {
  if (ISkippable* step = SkipStack::Instance().Find(type)) step->Skip(type);
}

}  // namespace

void QASupportManager::Instantiate() {
  auto& panel = engine::World::Get().Part<Made>().panel;
  if (panel) return;
  panel = &engine::Resources::Load<engine::Template>("QASupport")->Make().Need<QASupportManager>();
  panel->Initialize();
}

void QASupportManager::Initialize() {
  engine::World::Get().scenes.Keep(Object());
  slider->onChanged.Add(this, [](float value) { engine::Time::SetScale(value * 4 + 1); });
  finishButton->onClick.Add(this, [] { SkipTopmost(SkippableType::Main); });
  nextButton->onClick.Add(this, [] { SkipTopmost(SkippableType::Sub); });
  for (auto* handle : Object().GetAllBelow<QASupportDraggableInterface>()) {
    handle->OnInterfaceDrag.Add(this, [this](glm::vec2 pixels) {
      interfaceContainer->SetOffset(interfaceContainer->Offset() + pixels / engine::Canvas::Of(Object())->Scale());
    });
  }
  SkipStack::Instance().onChanged.Add(this, &QASupportManager::RefreshSkipButtons);
  RefreshSkipButtons();
  ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, [this](bool on) { Object().SetActive(on); });
}

void QASupportManager::RefreshSkipButtons() {
  finishButton->Object().SetActive(SkipStack::Instance().Find(SkippableType::Main));
  nextButton->Object().SetActive(SkipStack::Instance().Find(SkippableType::Sub));
}

}  // namespace Inkleaf
