#include "account/widgets/ZMAccountDialCodes.h"

#include "engine/assets/Resources.h"
#include "engine/scene/World.h"

#include <set>
#include <sstream>
#include <string>

namespace ZM::Account {
namespace {

struct DialCodes {
  std::set<std::string, std::less<>> codes;

  DialCodes() {
    std::istringstream lines(engine::Resources::Text("ZMAccountDialCodes.txt").value_or(""));
    for (std::string code; lines >> code;) codes.insert("+" + code);
  }
};

}  // namespace

bool ZMAccountDialCodes::IsDialCodeValid(std::string_view dialCode) {
  return engine::World::Get().Part<DialCodes>().codes.contains(dialCode);
}

}  // namespace ZM::Account
