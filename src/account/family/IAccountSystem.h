#pragma once

#include <string>

namespace ZM::Account {

/// Stores a family's token for the next run, and knows whether somebody is signed in.
class IAccountSystem {
 public:
  virtual ~IAccountSystem() = default;

  virtual bool IsUserLoggedIn() const = 0;
  /// Returns false if the token can't be stored; the previous token is then kept.
  [[nodiscard]] virtual bool SetAccountToken(const std::string& newToken) = 0;
  virtual std::string GetAccountToken() const = 0;  // never logged
  virtual void ClearAccountToken() = 0;
};

}  // namespace ZM::Account
