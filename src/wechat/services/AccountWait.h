#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace Inkleaf {

/// Holds the loading popup while the account is linked or unlinked, and gives it back however that ends: with an
/// answer, without one because WeChat was left or is missing, or because the family has signed out meanwhile.
class AccountWait : public engine::Owner {
 public:
  explicit AccountWait(std::string accessPoint) : accessPoint(std::move(accessPoint)) {}
  ~AccountWait() override { End(); }

  /// Success, and the name of a text for parents.
  using Answer = engine::Callback<bool, const std::string&>;
  void ForBinding(Answer answer);
  void ForUnbinding(Answer answer);

 private:
  void Begin(Answer answer);
  void Finish(bool success, const std::string& message);
  void End();

  std::string accessPoint;
  Answer onAnswer;
  bool isWaiting = false;
};

}  // namespace Inkleaf
