#pragma once

#include "Call.h"
#include "Families.h"
#include "Rules.h"

#include <initializer_list>
#include <string>

namespace backend {

// What is sent to a number or an e-mail address. Nothing leaves this machine: it lies in the post box, /post.

/// Refuses what would go over one of the limits; else it counts. The owner is a family's id, or an address that has
/// none.
void Count(Backend& backend, std::initializer_list<Limit> limits, const std::string& what, const std::string& owner);
std::string OwnerOf(Store& store, const std::string& address);

/// Whom a code is good for. The application sends these numbers; the last is a code that the carrier asks for.
enum CodeType {
  kForRegistration,
  kForPassword,
  kForLogin,
  kForLoginOrBinding = 12,
  kForDeletion,
  kForBinding = 27,
  kForCarrier = 100
};

/// A new one replaces the one before. Refuses one that comes too soon.
void PostCode(Call& call, const std::string& address, int type);
/// Whether the last one still holds.
bool HasCode(Call& call, const std::string& address, int type);
/// Refuses a wrong, old or used code. It stays good until EndCode, so that a parent can mend something else.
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
/// One to a new address ends those to others, which may have been mistyped.
void PostLink(Call& call, const Family& family, const std::string& purpose, const std::string& newAddress = {});
/// Whether the family has one of that purpose whose button still works.
bool HasLink(Call& call, const Family& family, const std::string& purpose);
/// All of the family, or those of one purpose.
void EndLinks(Store& store, const Family& family, const std::string& purpose = {});

/// A letter of backend/data/letters.json, with these values in its texts. A header of the answer tells of it:
///     X-Post: /post/12 Your%20code%20is%20123456
///     X-Post-To: +8613800138000
void PostLetter(Call& call, const std::string& to, const std::string& owner, const std::string& name,
                const boost::json::object& values);

/// At the start: codes, links and proofs whose time is over, and letters of the month before last.
void RemoveOutdated(Backend& backend);

/// "zh" or "en", as the application's header says.
std::string LanguageOf(const Call& call);

/// "zh" or "en", as the browser prefers.
std::string BrowserLanguageOf(const Call& call);

}  // namespace backend
