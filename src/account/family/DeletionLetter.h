#pragma once

#include "account/family/ZMAccountUserData.h"
#include "engine/base/Owner.h"

namespace ZM::Account {

/// A family that was sent a letter with which to delete its account. It has signed out, and what it has left on this
/// device waits until the backend says that the account is gone.
class DeletionLetter : public engine::Owner {
 public:
  static DeletionLetter& Get();

  /// Takes up the one that the last run has left.
  void Initialize();
  /// False if it can't be stored. The family then has to stay signed in, or nobody would learn of its end.
  [[nodiscard]] bool Await(const UserProfileDataBackend& family, const std::string& token);
  void Ask();

  struct Awaited {
    UserProfileDataBackend family;  // with nothing but ids, and empty while nobody is awaited
    std::int64_t sentAt = 0;        // in seconds since 1970
    bool isCountedAnew = false;     // sentAt is the time of a later answer
  };

 private:
  void HandleAnswer(int code);
  /// Whether the letter's link may be good, by the device's clock.
  bool MayStillBeUsed();
  void Forget();

  Awaited awaited;
};
ENGINE_DESCRIBE(DeletionLetter::Awaited, (), (family, sentAt, isCountedAnew))

}  // namespace ZM::Account
