#include "Families.h"

#include "Backend.h"
#include "Route.h"
#include "engine/base/Digest.h"

#include <boost/json/array.hpp>

/// Accounts, as far as tests and scripted runs need them.
namespace backend {
namespace {

constexpr int kTokenInvalid = 1080;

/// {"name": "lin", "age": 4}: makes up a family with two children, or finds the one of that name again.
const Route family("POST", "/control/family", [](Call& call) {
  const boost::json::value wanted = call.Body();
  const std::string name = wanted.at("name").as_string().c_str();
  const std::string token = engine::Digest::Of("family " + name);
  Store& store = call.backend.store;
  if (!store.Find("family", token)) {
    const int age = wanted.at("age").to_number<int>();
    const std::size_t firstKid = 2 * store.All("family").size() + 1;
    store.Put("family", token,
              {{"id", name},
               {"email", name + "@family.example"},
               {"kidProfileDatas", boost::json::array{{{"id", firstKid}, {"name", "乐乐"}, {"age", age}},
                                                      {{"id", firstKid + 1}, {"name", "安安"}, {"age", age + 2}}}}});
  }
  call.Answer({{"profile", *store.Find("family", token)}, {"token", token}});
});

}  // namespace

std::optional<boost::json::value> SignedInFamily(Call& call) {
  auto profile = call.backend.store.Find("family", call.request.get_header_value("Authorization"));
  if (!profile) call.Answer({{"code", kTokenInvalid}, {"message", "nobody has this token"}});
  return profile;
}

}  // namespace backend
