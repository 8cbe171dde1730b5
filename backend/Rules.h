#pragma once

#include <boost/describe.hpp>

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace backend {

/// How often something may happen. After that many times within `seconds`, it is refused until `seconds` have passed
/// since the first of them; with `shut`, until `shut` seconds have passed since the last.
struct Limit {
  int times = 0;
  std::int64_t seconds = 0;
  std::int64_t shut = 0;
};
BOOST_DESCRIBE_STRUCT(Limit, (), (times, seconds, shut))

/// All numbers of the accounts: backend/data/accounts.json. Times are in seconds.
struct Rules {
  std::vector<std::string> bundleIds;
  int shortestPassword = 0, longestPassword = 0;
  Limit wrongPasswords;
  std::int64_t codeLife = 0;
  int codeTries = 0;
  std::int64_t linkLife = 0;
  Limit messagesInARow, messagesADay;  // for each address, and each kind of code or link
  Limit existChecks;
  std::int64_t tokenRest = 0;     // a token that was unused for this time expires
  std::int64_t tokenRenewal = 0;  // a refresh replaces a token of this age
  std::int64_t loginCodeLife = 0, proofLife = 0;
  std::string simCard;  // the number of the simulated phone
  int firstAge = 0, oldestAge = 0;
  int longestName = 0;
  std::size_t largestRecording = 0, largestResult = 0;

  static Rules Read(const std::filesystem::path& file);
};
BOOST_DESCRIBE_STRUCT(Rules, (),
                      (bundleIds, shortestPassword, longestPassword, wrongPasswords, codeLife, codeTries, linkLife,
                       messagesInARow, messagesADay, existChecks, tokenRest, tokenRenewal, loginCodeLife, proofLife,
                       simCard, firstAge, oldestAge, longestName, largestRecording, largestResult))

}  // namespace backend
