#pragma once

#include "Call.h"
#include "Families.h"
#include "Rules.h"

#include <initializer_list>
#include <string>

namespace backend {

// Codes and letters to phone numbers and e-mail addresses. Nothing leaves this machine: they arrive in the post box,
// /post.

/// Counts an attempt, or refuses it if it exceeds one of the limits. The owner is a family's id, or the address if it
/// has no family.
void Count(Backend& backend, std::initializer_list<Limit> limits, const std::string& what, const std::string& owner);
std::string OwnerOf(Store& store, const std::string& address);

/// The purpose of a code. The application sends these numbers, except kForCarrier, which only subjects/Outside.cpp
/// uses.
enum CodeType {
  kForRegistration,
  kForPassword,
  kForLogin,
  kForLoginOrBinding = 12,
  kForDeletion,
  kForBinding = 27,
  kForCarrier = 100
};

/// Sends a new code, which replaces the previous one. Refuses a request that comes too soon after the last.
void PostCode(Call& call, const std::string& address, int type);
/// Whether the last code is still valid.
bool HasCode(Call& call, const std::string& address, int type);
/// Refuses a wrong or expired code. A right one stays valid until EndCode, so that a parent can correct the other
/// fields of the form.
void CheckCode(Call& call, const std::string& address, int type, std::string_view code);
void EndCode(Call& call, const std::string& address, int type);

/// What a link does once its button is pressed: see subjects/Links.cpp.
struct Link {
  std::string purpose;  // "confirm", "password", "change", "address", "delete", as in backend/data/letters.json
  std::string family;
  std::string language;    // "en" or "zh"
  std::string newAddress;  // with "address"
  std::string token;       // with "change": the key of the token that stays valid
  std::int64_t until = 0;
};
BOOST_DESCRIBE_STRUCT(Link, (), (purpose, family, language, newAddress, token, until))

/// Stores a link and returns its address.
std::string NewLink(Call& call, const Family& family, const std::string& purpose, Link link = {});
/// Sends a link to the family's address, or to the new one. The latter invalidates earlier links to new addresses,
/// which may have been mistyped.
void PostLink(Call& call, const Family& family, const std::string& purpose, const std::string& newAddress = {});
/// Whether the family has an unused link of that purpose that is still valid.
bool HasLink(Call& call, const Family& family, const std::string& purpose);
/// Ends all of the family's links, or those of one purpose.
void EndLinks(Store& store, const Family& family, const std::string& purpose = {});

/// Sends a letter of backend/data/letters.json, with these values in its texts. The answer's header X-Post gets only
/// the letter's number, because the caller may be a stranger.
void PostLetter(Call& call, const std::string& to, const std::string& owner, const std::string& name,
                const boost::json::object& values);

/// Called at the start: removes expired codes, links and proofs, and letters and analytics events that are older than
/// two months.
void RemoveOutdated(Backend& backend);

/// Returns "zh" or "en", the language of the application or browser.
std::string LanguageOf(const Call& call);

}  // namespace backend
