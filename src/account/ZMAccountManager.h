#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

#include <cstdint>
#include <string>
#include <vector>

namespace ZM::Account {

struct KidProfileData {
  std::int64_t id = 0;
  std::string name, birthday;
  int age = 0;
  std::string gender = "N";
};
ENGINE_DESCRIBE(KidProfileData, (), (id, name, birthday, age, gender))

struct ZMAccountProfileData {
  std::string id, phoneNumber, email;
  std::vector<KidProfileData> kidProfileDatas;
};
ENGINE_DESCRIBE(ZMAccountProfileData, (), (id, phoneNumber, email, kidProfileDatas))

/// Who is signed in, and which of the family's children is playing. A run begins with nobody.
class ZMAccountManager : public engine::Owner {
 public:
  static ZMAccountManager& Instance();

  engine::Event<> OnAccountRegistered, OnLoginComplete, OnLogOut;
  engine::Event<std::string> OnOpenAccountModule;  // the access point
  engine::Event<std::int64_t> OnActiveKidChanged;
  engine::Event<> OnKidProfileDataChanged;

  bool IsUserLoggedIn() const { return !token.empty(); }
  const std::string& GetAccountToken() const { return token; }  // never logged
  const ZMAccountProfileData& Profile() const { return profile; }
  /// An empty one while there is none.
  const KidProfileData& CurrentKidProfileData() const { return kid; }

  /// Takes over what the backend has answered to a sign-in. The first child becomes active.
  void LogIn(ZMAccountProfileData signedIn, std::string accountToken);
  void LogOut();
  void SetActiveKid(std::int64_t kidId);

 private:
  ZMAccountProfileData profile;
  KidProfileData kid;
  std::string token;
};

}  // namespace ZM::Account
