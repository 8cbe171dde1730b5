#include "account/flows/ZMAccountFlowStep.h"

#include "engine/scene/World.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <utility>

using ZM::Base::Utilities::ZMLoadingPopup;

namespace ZM::Account {

Visit::~Visit() {
  EndLife();  // ignores the events that the panels raise while they are destroyed
  CloseLoading();
  for (const auto& panel : panels) {
    if (panel) panel->DestroyUIPanel();
  }
}

void Visit::ShowLoading(double showUIDelay) {
  isLoading = true;
  ZMLoadingPopup::ShowPopup(accessPoint, showUIDelay);
}

void Visit::CloseLoading() {
  if (std::exchange(isLoading, false) && engine::World::IsRunning()) ZMLoadingPopup::ClosePopup(accessPoint);
}

void ZMAccountFlowStep::Start() {
  visit.emplace(std::string(engine::ShortName(Label())));
  Begin(*visit);
}

void ZMAccountFlowStep::Stop() {
  End();
  visit.reset();
}

}  // namespace ZM::Account
