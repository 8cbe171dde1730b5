/*
 * Lets a service talk to the parents' centre purely through events, identified by its ServiceName.
 * Buttons and tiles are made here and offered; removing, opening and closing are just announced.
 */
#include "framework/modules/IServiceImplementer.h"

#include "engine/assets/Template.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace ZM::Base {
namespace {

// A listener accepts the object by giving it a parent while Publish runs. Without a parent it is
// destroyed and the result is null, so callers must check it.
template <class TEventType, class... Payload>
engine::SceneObject* Offer(const std::string& path, const std::string& name, int order, const Payload&... rest) {
  const auto source = engine::Resources::Load<engine::Template>(path);
  engine::SceneObject& made = source->Make();
  ZMBaseEventAggregator::GetEvent<TEventType>().Publish(name, order, made, rest...);
  if (made.Parent()) return &made;
  made.DestroyNow();  // nobody took it
  return nullptr;
}

}  // namespace

engine::SceneObject* IServiceImplementer::AddButton(const std::string& face, const engine::Callback<>& onTap) const {
  // The tap callback travels as extra payload; the listener has to connect it, since nothing here
  // does.
  return Offer<OnSecondaryServiceInitialized>(face, ServiceName(), ServiceOrder(), onTap);
}
engine::SceneObject* IServiceImplementer::AddTile(const std::string& tile) const {
  return Offer<OnPrimaryServiceInitialized>(tile, ServiceName(), ServiceOrder());
}
void IServiceImplementer::RemoveButton() const {
  ZMBaseEventAggregator::GetEvent<OnServiceRemovalRequested>().Publish(ServiceName());
}
void IServiceImplementer::ReportOpened() const {
  ZMBaseEventAggregator::GetEvent<OnServiceOpened>().Publish(ServiceName());
}
void IServiceImplementer::ReportClosed() const {
  ZMBaseEventAggregator::GetEvent<OnServiceClosed>().Publish(ServiceName());
}

}  // namespace ZM::Base
