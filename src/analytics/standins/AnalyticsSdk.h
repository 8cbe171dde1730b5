#pragma once

#include <map>
#include <string>

namespace Inkleaf {

/// Takes the place of the analytics services' libraries: it writes the events into the outbox, which sends them to
/// our own backend. Properties are JSON objects as text; empty for none.
class AnalyticsSdk {
 public:
  static constexpr auto kAddress = "{backend}/analytics/events";

  explicit AnalyticsSdk(std::string service) : service(std::move(service)) {}

  double flushInterval = 15;  // seconds for which an event may wait for others
  bool debugging = false;

  /// Nothing is recorded before Start or after Stop, which also deletes unsent events.
  void Start(std::string address = kAddress);
  void Stop();
  /// Stops the service and stores the opt-out, as the service's own library does.
  void OptOutTracking();
  bool HasOptedOut() const;

  void Track(const std::string& name, std::string_view properties = {});
  /// The next event of that name contains the time since this call.
  void StartTimer(const std::string& name);
  void ClearTimer(const std::string& name) { timers.erase(name); }
  void ClearTimers() { timers.clear(); }
  /// Sends a record that isn't an event, such as "profile" or "login".
  void Tell(std::string_view kind, std::string_view properties = {});
  /// Properties that are added to every later event: JSON objects by their name.
  std::map<std::string, std::string> superProperties;

  /// A random id, different for each service, which contains nothing about the device or family.
  std::string AnonymousId() const;
  std::string DistinctId() const { return loginId.empty() ? AnonymousId() : loginId; }
  std::string loginId;

  static std::string NewId();

 private:
  void Add(std::string_view kind, const std::string& name, std::string_view properties, std::string_view more = {});

  std::string service, address;  // the address is empty while it isn't started
  std::map<std::string, double> timers;
};

}  // namespace Inkleaf
