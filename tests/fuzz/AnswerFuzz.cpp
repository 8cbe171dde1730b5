#include "engine/base/Log.h"
#include "engine/fields/Describe.h"
#include "engine/fields/RecordText.h"
#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace {

enum class Mood { Calm, Wild };
ENGINE_DESCRIBE_ENUM(Mood, Calm, Wild)

struct Kid {
  std::int64_t id = 0;
  std::string name;
  float age = 0;
  Mood mood = Mood::Calm;
};
ENGINE_DESCRIBE(Kid, (), (id, name, age, mood))

struct Family {
  int code = -1;
  bool isSuspended = false;
  std::vector<Kid> kids;
  std::map<std::string, Kid> friends;
  std::optional<Kid> oldest;
  engine::Color color;
};
ENGINE_DESCRIBE(Family, (), (code, isSuspended, kids, friends, oldest, color))

}  // namespace

/// Whatever a backend answers, it can be read, and what was read can be stored and read again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  engine::log::SetEcho(false);
  const std::string_view text(reinterpret_cast<const char*>(data), size);
  ZM::Base::ZMBaseDataFetcherResponse::Read(text);
  Family family, again;
  if (!engine::ReadRecord(family, text)) return 0;
  const std::string stored = engine::WriteRecord(family);
  if (!engine::ReadRecord(again, stored) || engine::WriteRecord(again) != stored) std::abort();
  return 0;
}
