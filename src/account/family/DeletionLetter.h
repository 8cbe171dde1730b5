#pragma once

#include "account/family/ZMAccountUserData.h"
#include "engine/base/Owner.h"

namespace ZM::Account {

/// Remembers a family that has got a letter with the link that deletes its account. The family is signed out already.
/// Its data stays on this device until the backend confirms that the account is deleted.
class DeletionLetter : public engine::Owner {
 public:
  static DeletionLetter& Get();

  /// Continues with the family that the last run has stored.
  void Initialize();
  /// Returns false if the family can't be stored. It must then stay signed in, or the deletion would never be noticed.
  [[nodiscard]] bool Await(const UserProfileDataBackend& family, const std::string& token);
  void Ask();

  struct Awaited {
    UserProfileDataBackend family;  // only its ids; empty if no deletion is expected
    std::int64_t sentAt = 0;        // in seconds since 1970
    bool isCountedAnew = false;     // sentAt is the time of a later answer
  };

 private:
  void HandleAnswer(int code);
  /// Whether the letter's link may still be valid, according to the device's clock.
  bool MayStillBeUsed();
  void Forget();

  Awaited awaited;
};
ENGINE_DESCRIBE(DeletionLetter::Awaited, (), (family, sentAt, isCountedAnew))

}  // namespace ZM::Account
