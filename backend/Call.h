#pragma once

#include <boost/json/object.hpp>
#include <boost/json/value.hpp>
#include <httplib.h>

#include <filesystem>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace backend {

class Backend;

/// Answers the call with a code of the table below. Doesn't roll back what the call has written, so check first.
struct Refusal : std::runtime_error {
  Refusal(int code, const std::string& message, int status = 200)
      : std::runtime_error(message), code(code), status(status) {}
  int code;
  int status;
  boost::json::object data = {};  // details for the caller: with kLimitReached {"wait": 50}, in seconds
};

enum ResultCode {
  kDone = 0,
  kNewAccount = 3000,
  kCodeNeeded = 3001,
  kLimitReached = 1005,
  kCodeExpired = 1006,
  kPasswordWrong = 1010,
  kCodeWrong = 1012,
  kAccountExists = 1014,
  kPasswordUnfit = 1017,
  kUnknownAccount = 1041,
  kUnknownBundle = 1042,
  kAddressUnfit = 1045,
  kTokenExpired = 1070,
  kTokenInvalid = 1080,
  kAccountGone = 4021,  // this token's family was deleted
  kNotConfirmed = 4026,
  kOutsideUnbound = 4029,       // no family has linked this account of another platform
  kFamilyAlreadyBound = 4032,   // the family has linked another account of that platform
  kOutsideAlreadyBound = 4033,  // another family has linked that account
  kTooManyKids = 4044,
};
/// Lets a code be written into JSON as its number.
inline void tag_invoke(const boost::json::value_from_tag&, boost::json::value& json, ResultCode code) {
  json = static_cast<int>(code);
}

/// Reads a JSON file, which may contain comments. Returns null if there is no such file.
std::optional<boost::json::value> ReadRecord(const std::filesystem::path& path);
/// Returns a text field of a call's body. Throws if it is missing or isn't a text, which answers the call with 400.
std::string Text(const boost::json::value& record, std::string_view field);

/// One request with its answer. Calls are answered one at a time, so a route needs no locks to read and write the
/// store.
struct Call {
  const httplib::Request& request;
  httplib::Response& response;
  Backend& backend;
  std::string path;  // without the edition and the tier
  std::string tier;  // "production", "preview" or "staging"

  /// Returns the "/edition/NAME" with which a path begins, or an empty text. Sample() applies that edition, and
  /// Address() contains it.
  static std::string_view EditionPart(std::string_view path);

  /// The backend's address as the client knows it: "http://127.0.0.1:8080".
  std::string Address() const;
  /// Returns a stored address as it is now: the backend has another port after each start. Foreign ones stay the same.
  std::string Renewed(std::string address) const;

  /// Returns backend/data/NAME.json, or null if there is none. NAME.VARIANT.json, the edition and tests can change its
  /// fields, in this order. "{backend}" in its texts is replaced with Address().
  boost::json::value Sample(const std::string& name, const std::string& variant = {}) const;

  /// Whether the caller has the key that ./run prints and hands to the application. Every user of this machine can call
  /// this backend, but only its own may read what families are sent, or be their phone. Tests need no key.
  bool HasKey() const;
  void CheckKey() const;  // refuses the call without it

  /// Returns the body as JSON. Throws if it isn't JSON, which answers the call with 400.
  boost::json::value Body() const;

  void Answer(const boost::json::value& value, int status = 200) const;
};

}  // namespace backend
