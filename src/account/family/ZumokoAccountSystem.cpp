/*
 * Keeps the token both in the shared user record, which is read during the run, and in the
 * device's credential store, which outlives it.
 */
#include "account/family/ZumokoAccountSystem.h"

#include "engine/native/Credentials.h"

namespace ZM::Account {
namespace {

constexpr const char* kKey = "ZMAccountDataKey";

}  // namespace

bool ZumokoAccountSystem::FindToken() {
  if (!record.AuthorizationToken.empty()) return true;  // a stored record had it; the next save moves it
  const std::optional<std::string> stored = engine::Credentials::Get(kKey);
  record.AuthorizationToken = stored.value_or("");
  isStored = true;
  // An empty optional differs from "" too, so a store that can't be read returns true.
  return stored != "";
}

bool ZumokoAccountSystem::SetAccountToken(const std::string& newToken) {
  if (isStored && newToken == record.AuthorizationToken) return true;
  const bool isNowStored = engine::Credentials::Set(kKey, newToken);
  // A failed write keeps the older token in use.
  if (!isNowStored && !record.AuthorizationToken.empty()) return false;
  record.AuthorizationToken = newToken;
  isStored = isNowStored;
  return isStored;
}

void ZumokoAccountSystem::ClearAccountToken() {
  record.AuthorizationToken.clear();
  isStored = false;
  engine::Credentials::Delete(kKey);
}

}  // namespace ZM::Account
