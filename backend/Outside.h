#pragma once

#include "Call.h"

#include <optional>
#include <string>

namespace backend {

// The simulated phone carrier and phone makers: subjects/Outside.cpp.

/// An account at a phone maker, such as Huawei, in which the phone has signed in.
struct Maker {
  std::string platform;  // "huawei": the name in the family's profile
  std::string id;
  std::string proof;
};
/// Returns null if the name or the data is empty. Refuses data without a valid proof.
std::optional<Maker> ReadMaker(Call& call, const std::string& platformName, const std::string& bindingData);
void EndProof(Call& call, const Maker& maker);

/// Returns the phone number for which the carrier has given this login code. Refuses an expired or used code, and a
/// code of another client.
std::string NumberOfLoginCode(Call& call, const std::string& code, const std::string& clientId);
void EndLoginCode(Call& call, const std::string& code);

std::string LowerCase(std::string text);

}  // namespace backend
