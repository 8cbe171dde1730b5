#include "engine/native/Notifications.h"

#include "engine/base/Log.h"
#include "engine/native/Desktop.h"
#include "engine/native/DeviceSettings.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <map>

namespace engine {
namespace {

class Plan : public Owner {
 public:
  Plan() {
    World::Get().AddToPhase(Phase::Answers, this, [this] { ShowDue(); });
  }
  std::map<std::string, Notifications::Channel> channels;
  std::map<int, Notification> byId;

 private:
  void ShowDue() {
    std::erase_if(byId, [now = WallClock::Now()](const auto& entry) {
      const Notification& due = entry.second;
      if (due.when > now) return false;
      Desktop::ShowNote(due.title, due.text);
      return true;
    });
  }
};
Plan& ThePlan() { return World::Get().Part<Plan>(); }

/// The application stores the numbers of notifications, so they must be unique over all runs.
int NextId() {
  DeviceSettings& device = DeviceSettings::Instance();
  const int id = device.Integer("lastNotification") + 1;
  device.SetInteger("lastNotification", id);
  return id;
}

}  // namespace

void Notifications::AddChannel(Channel channel) { ThePlan().channels.insert_or_assign(channel.id, channel); }
bool Notifications::HasChannel(const std::string& id) { return ThePlan().channels.contains(id); }

int Notifications::Schedule(const std::string& channel, Notification notification) {
  if (!HasChannel(channel)) {
    log::Error("there is no notification channel {}, so \"{}\" is not scheduled", channel, notification.title);
    return 0;
  }
  const int id = NextId();
  ThePlan().byId.emplace(id, std::move(notification));
  return id;
}

void Notifications::Cancel(int id) { ThePlan().byId.erase(id); }
void Notifications::CancelAll() { ThePlan().byId.clear(); }

std::vector<Notification> Notifications::Scheduled() {
  std::vector<Notification> all;
  for (const auto& [id, notification] : ThePlan().byId) all.push_back(notification);
  std::ranges::sort(all, {}, &Notification::when);
  return all;
}

}  // namespace engine
