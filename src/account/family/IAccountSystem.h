#pragma once

#include <string>

namespace ZM::Account {

/// Keeps a family's token from one run to the next, and knows whether somebody is signed in.
class IAccountSystem {
 public:
  virtual ~IAccountSystem() = default;

  virtual bool IsUserLoggedIn() const = 0;
  /// False if it can't be kept; then the one from before still holds.
  [[nodiscard]] virtual bool SetAccountToken(const std::string& newToken) = 0;
  virtual std::string GetAccountToken() const = 0;  // never logged
  virtual void ClearAccountToken() = 0;
};

}  // namespace ZM::Account
