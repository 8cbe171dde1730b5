#include "Backend.h"
#include "Families.h"
#include "Route.h"

#include <boost/json/array.hpp>

#include <random>

/// Routes with which tests and scripted runs control the backend. They exist only with --control.
namespace backend {
namespace {

void Done(Call& call) { call.Answer({{"code", 0}}); }

/// {"path": "/gms/privacy/", "times": 1, "answer": {"status": 500, "body": "?"}}; the other faults are in Fault.h.
const Route addFault("POST", "/control/faults", [](Call& call) {
  call.backend.faults.push_back(Fault::From(call.Body()));
  Done(call);
});
const Route clearFaults("POST", "/control/recover", [](Call& call) {
  call.backend.faults.clear();
  Done(call);
});

/// Returns all requests that were received; with ?path=… only those to this path.
const Route requests("GET", "/control/requests", [](Call& call) {
  const std::string path = call.request.get_param_value("path");
  boost::json::array found;
  for (const auto& request : call.backend.requests) {
    if (path.empty() || Fits(path, request.at("path").as_string())) found.push_back(request);
  }
  call.Answer(found);
});
const Route clearRequests("DELETE", "/control/requests", [](Call& call) {
  call.backend.requests.clear();
  Done(call);
});

/// Changes a sample record: the given fields replace those of the same name, null removes one.
const Route changeSample("POST", "/control/samples/*", [](Call& call) {
  call.backend.store.Put("sample", call.path.substr(std::string_view("/control/samples/").size()), call.Body());
  Done(call);
});

/// Resets the backend to the state of a new start with an empty store.
const Route reset("POST", "/control/reset", [](Call& call) {
  call.backend.faults.clear();
  call.backend.requests.clear();
  call.backend.store.Clear();
  call.backend.secondsAhead = 0;
  Done(call);
});

/// Returns the address for a test family's name: "lin" is lin@family.example, and a phone number stays as it is.
std::string AddressIn(const boost::json::value& wanted) {
  const std::string name(wanted.at("name").as_string());
  return ReadAddress(name.starts_with('+') ? name : name + "@family.example");
}

void ChangeNamed(Call& call, const boost::json::value& wanted, const std::function<void(Family&)>& change) {
  Store& store = call.backend.store;
  Change(store, FindFamily(store, AddressIn(wanted)).value().id, change);
}

/// {"name": "lin", "age": 4}: signs in a family with two children, and creates it the first time.
const Route family("POST", "/control/family", [](Call& call) {
  const boost::json::value wanted = call.Body();
  const std::string address = AddressIn(wanted);
  Store& store = call.backend.store;
  auto family = FindFamily(store, address);
  if (!family) {
    family = NewFamily(call, address);
    family->isConfirmed = true;
    const int age = wanted.at("age").to_number<int>();
    const std::int64_t now = call.backend.Now();
    family->kids = {{.id = store.NextNumber("kid"), .name = "乐乐", .birthday = BirthdayOf(age, now)},
                    {.id = store.NextNumber("kid"), .name = "安安", .birthday = BirthdayOf(age + 2, now)}};
    Add(store, *family);
  }
  call.Answer({{"profile", ProfileOf(call, *family)}, {"token", NewToken(call.backend, *family)}});
});

/// {"name": "lin", "password": "garden123"}: sets the password of a test family, which has none at first.
const Route password("POST", "/control/password", [](Call& call) {
  const boost::json::value wanted = call.Body();
  const std::string hash = HashOfNew(call, std::string(wanted.at("password").as_string()));
  ChangeNamed(call, wanted, [&](Family& family) { family.password = hash; });
  Done(call);
});

/// {"name": "lin", "is": true}: suspends a family, or ends that.
const Route suspend("POST", "/control/suspended", [](Call& call) {
  const boost::json::value wanted = call.Body();
  ChangeNamed(call, wanted, [&](Family& family) { family.isSuspended = wanted.at("is").as_bool(); });
  Done(call);
});

/// {"seconds": 60}: moves the backend's clock forward.
const Route later("POST", "/control/later", [](Call& call) {
  call.backend.secondsAhead += call.Body().at("seconds").to_number<std::int64_t>();
  Done(call);
});

/// "/bytes/1000" answers with 1000 bytes, always the same, for tests of large downloads.
const Route bytes("GET", "/bytes/*", [](Call& call) {
  const std::size_t size = std::stoul(call.path.substr(std::string_view("/bytes/").size()));
  std::string piece(100'003, '\0'), body;  // a prime, so that a repeated or lost block changes the content
  std::minstd_rand random;
  for (char& byte : piece) byte = static_cast<char>(random() >> 8);
  while (body.size() < size) body += piece;
  body.resize(size);
  call.response.set_content(body, "application/octet-stream");
});

}  // namespace
}  // namespace backend
