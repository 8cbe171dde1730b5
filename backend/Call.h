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

/// Thrown where a call is to be answered with a code of the table below. What was written before is kept, so check
/// first.
struct Refusal : std::runtime_error {
  Refusal(int code, const std::string& message, int status = 200)
      : std::runtime_error(message), code(code), status(status) {}
  int code;
  int status;
  boost::json::object data = {};  // what the caller has to know: {"wait": 50}, in seconds, with kLimitReached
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
  kOutsideUnbound = 4029,       // no family has linked this outside account
  kFamilyAlreadyBound = 4032,   // to another account of that platform
  kOutsideAlreadyBound = 4033,  // to another family
  kTooManyKids = 4044,
};

/// A JSON file, comments allowed; null when there is none.
std::optional<boost::json::value> ReadRecord(const std::filesystem::path& path);
/// A field of a call's body. Throws when it is none or no text, which answers the call with 400.
std::string Text(const boost::json::value& record, std::string_view field);

/// One request with its answer. Calls are answered one at a time, so that a route may read and write
/// the store without a thought of the others.
struct Call {
  const httplib::Request& request;
  httplib::Response& response;
  Backend& backend;
  std::string path;  // without the tier
  std::string tier;  // "production", "preview" or "staging"

  /// "/edition/update" of a path that begins so. That edition then changes the samples, and Address() has it too.
  static std::string_view EditionPart(std::string_view path);

  /// What the client calls this backend: "http://127.0.0.1:8080".
  std::string Address() const;

  /// NAME.json of backend/data/, changed by NAME.VARIANT.json if there is one, then by the edition and by what a test
  /// set.
  /// "{backend}" in its texts becomes Address(). Null when there is none.
  boost::json::value Sample(const std::string& name, const std::string& variant = {}) const;

  /// The body as JSON. Throws when it is none, which answers the call with 400.
  boost::json::value Body() const;

  void Answer(const boost::json::value& value, int status = 200) const;
};

}  // namespace backend
