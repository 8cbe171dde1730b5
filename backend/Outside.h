#pragma once

#include "Call.h"

#include <optional>
#include <string>

namespace backend {

// The simulated carrier and phone makers: subjects/Outside.cpp.

/// A phone maker's account, as a sign-in of the phone has proved it.
struct Maker {
  std::string platform;  // "huawei", as the profile names it
  std::string id;
  std::string proof;
};
/// Null without a name and data. Refuses data without a valid proof.
std::optional<Maker> ReadMaker(Call& call, const std::string& platformName, const std::string& bindingData);
void EndProof(Call& call, const Maker& maker);

/// The number that the carrier has seen. Refuses an old or used login code, and one of another client.
std::string NumberOfLoginCode(Call& call, const std::string& code, const std::string& clientId);
void EndLoginCode(Call& call, const std::string& code);

std::string LowerCase(std::string text);

}  // namespace backend
