#include "common/log/ZMLogger.h"

#include "engine/run/RunErrors.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <atomic>
#include <vector>

namespace ZM {
namespace {

constexpr std::string_view kTag = "<color=green>ZMLogger</color>";

std::atomic<bool> enabled{true};  // atomic because workers read it too

/// Each run begins enabled and without owners, except that the command line counts as one if it requests all messages.
struct Owners {
  std::vector<std::string> types;

  Owners() {
    if (engine::log::EchoesMessages()) types.emplace_back("CommandLine");
  }
  ~Owners() { enabled = true; }
};

std::vector<std::string>& ActiveOwnerTypes() { return engine::World::Get().Part<Owners>().types; }

bool Passes(Severity logType) {
  return enabled || (logType != Severity::Message && logType != Severity::Warning && engine::RunErrors::AreCollected());
}

void Write(Severity logType, std::string text, const engine::Owner* context) {
  engine::log::Write(logType, std::move(text), context ? context->Label() : std::string());
}

}  // namespace

bool ZMLogger::IsEnabled() { return enabled; }

void ZMLogger::Enable(std::string_view ownerType) {
  if (ownerType.empty()) return;
  auto& owners = ActiveOwnerTypes();
  if (std::find(owners.begin(), owners.end(), ownerType) == owners.end()) owners.emplace_back(ownerType);
  enabled = true;
  Log(kTag, fmt::format("Logger enabled by {}", engine::ShortName(ownerType)));
}

void ZMLogger::Disable(std::string_view ownerType) {
  if (ownerType.empty()) return;
  auto& owners = ActiveOwnerTypes();
  std::erase(owners, ownerType);
  std::string remaining;
  for (const std::string& owner : owners) remaining.append(engine::ShortName(owner)).append(", ");
  Log(kTag, fmt::format("Logger disabled by {}, remaining owners: {}", engine::ShortName(ownerType), remaining));
  enabled = !owners.empty();
}

void ZMLogger::Log(LogText message) { Log(Severity::Message, message); }
void ZMLogger::Log(LogText tag, LogText message, const engine::Owner* context) {
  Log(Severity::Message, tag, message, context);
}
void ZMLogger::Log(Severity logType, LogText message, const engine::Owner* context) {
  if (Passes(logType)) Write(logType, std::string(message.text), context);
}
void ZMLogger::Log(Severity logType, LogText tag, LogText message, const engine::Owner* context) {
  if (Passes(logType)) Write(logType, fmt::format("{}: {}", tag.text, message.text), context);
}
void ZMLogger::LogError(LogText tag, LogText message, const engine::Owner* context) {
  Log(Severity::Error, tag, message, context);
}
void ZMLogger::LogWarning(LogText tag, LogText message, const engine::Owner* context) {
  Log(Severity::Warning, tag, message, context);
}
void ZMLogger::LogException(const std::exception& exception, const engine::Owner* context) {
  if (Passes(Severity::Exception)) Write(Severity::Exception, exception.what(), context);
}

}  // namespace ZM
