#include "account/family/ZMAccountManager.h"

#include "engine/scene/World.h"

#include <algorithm>

namespace ZM::Account {

ZMAccountManager& ZMAccountManager::Instance() { return engine::World::Get().Part<ZMAccountManager>(); }

void ZMAccountManager::LogIn(UserProfileDataBackend signedIn, std::string accountToken) {
  profile = std::move(signedIn);
  token = std::move(accountToken);
  SetActiveKid(profile.kidProfileDatas.empty() ? 0 : profile.kidProfileDatas.front().id);
  OnLoginComplete();
}

void ZMAccountManager::LogOut() {
  profile = {};
  kid = {};
  token.clear();
  OnLogOut();
}

void ZMAccountManager::SetActiveKid(std::int64_t kidId) {
  const auto found = std::ranges::find(profile.kidProfileDatas, kidId, &KidProfileData::id);
  kid = found == profile.kidProfileDatas.end() ? KidProfileData{.id = kidId} : *found;
  OnActiveKidChanged(kidId);
}

}  // namespace ZM::Account
