#pragma once

#include "Call.h"
#include "Families.h"
#include "Rules.h"

#include <initializer_list>
#include <string>

namespace backend {

// Codes and letters for numbers and e-mail addresses. Nothing leaves this machine: they arrive in the post box, /post.

/// Counts an attempt, or refuses it if it exceeds one of the limits. The owner is a family's id, or an address without
/// a family.
void Count(Backend& backend, std::initializer_list<Limit> limits, const std::string& what, const std::string& owner);
std::string OwnerOf(Store& store, const std::string& address);

/// The purpose of a code. The application sends these numbers, except the last one, which is the carrier's.
enum CodeType {
  kForRegistration,
  kForPassword,
  kForLogin,
  kForLoginOrBinding = 12,
  kForDeletion,
  kForBinding = 27,
  kForCarrier = 100
};

/// Sends a code, which replaces the previous one. Refuses a request that comes too soon.
void PostCode(Call& call, const std::string& address, int type);
/// Whether the last code is still valid.
bool HasCode(Call& call, const std::string& address, int type);
/// Refuses a wrong, old or used code. It stays valid until EndCode, so that a parent can correct something else.
void CheckCode(Call& call, const std::string& address, int type, std::string_view code);
void EndCode(Call& call, const std::string& address, int type);

/// What a link does once its button is pressed: see subjects/Links.cpp.
struct Link {
  std::string purpose;  // "confirm", "password", "change", "address", "delete", as in backend/data/letters.json
  std::string family;
  std::string language;    // "en" or "zh"
  std::string newAddress;  // with "address"
  std::string token;       // with "change": the key of the one that goes on
  std::int64_t until = 0;
};
BOOST_DESCRIBE_STRUCT(Link, (), (purpose, family, language, newAddress, token, until))

/// Its address.
std::string NewLink(Call& call, const Family& family, const std::string& purpose, Link link = {});
/// Sends a link. One to a new address ends earlier ones to other addresses, which may have been mistyped.
void PostLink(Call& call, const Family& family, const std::string& purpose, const std::string& newAddress = {});
/// Whether the family has an unused link of that purpose that is still valid.
bool HasLink(Call& call, const Family& family, const std::string& purpose);
/// Ends all of the family's links, or those of one purpose.
void EndLinks(Store& store, const Family& family, const std::string& purpose = {});

/// A letter of backend/data/letters.json, with these values in its texts. A header of the answer has its number, and no
/// more: whoever asks for a code isn't always the one whom it is for.
void PostLetter(Call& call, const std::string& to, const std::string& owner, const std::string& name,
                const boost::json::object& values);

/// At the start: codes, links and proofs whose time is over, and letters and counted events of the month before last.
void RemoveOutdated(Backend& backend);

/// "zh" or "en": the application's, or the browser's.
std::string LanguageOf(const Call& call);

}  // namespace backend
