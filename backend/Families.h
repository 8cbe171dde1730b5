#pragma once

#include "Call.h"
#include "Store.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace backend {

struct Kid {
  std::int64_t id = 0;  // never given twice
  std::string name;
  std::string birthday;      // "2021-04-30"
  std::string gender = "N";  // or "M", "F"
};
BOOST_DESCRIBE_STRUCT(Kid, (), (id, name, birthday, gender))

/// An account. What else belongs to it is put into the store with its id as the owner: Store::Put.
struct Family {
  std::string id;
  std::string email, phoneNumber;  // it signs in with one of them; the other is empty
  std::string password;            // as HashOf makes it; empty with a number
  bool isConfirmed = false;        // the e-mail address has opened the link that was sent to it
  bool isSuspended = false;
  bool wantsNews = false;
  bool hasSeenReferral = false;
  std::vector<Kid> kids;

  const std::string& Address() const { return email.empty() ? phoneNumber : email; }
};
BOOST_DESCRIBE_STRUCT(Family, (),
                      (id, email, phoneNumber, password, isConfirmed, isSuspended, wantsNews, hasSeenReferral, kids))

/// The family whose token the call carries. Without a valid one the call is refused.
///
///     const Family family = SignedInFamily(call);
///     call.backend.store.Put("sticker", family.id + "/frog", {{"at", call.backend.Now()}}, family.id);
Family SignedInFamily(Call& call);
/// Like SignedInFamily, but returns a suspended family, too. It may only learn that it is suspended.
Family HolderOfToken(Call& call);

/// An e-mail address in lower case, or "+8613812345678", also for a Chinese number without its dial code. Refuses what
/// is neither.
std::string ReadAddress(std::string_view text);
bool IsNumber(std::string_view address);

std::optional<Family> FindFamily(Store& store, const std::string& address);
/// The family whose id stands in another record. It is there, or the store is damaged.
Family ReadFamily(Store& store, const std::string& id);
/// With one child, whose name follows the language of the call. Not in the store yet.
Family NewFamily(Call& call, const std::string& address);
void Add(Store& store, const Family& family);
/// The one way to change what is stored: it changes the family as it is now, whatever the call has read before it
/// waited. Returns the result. If the address or password has changed, the links that the family was sent end, because
/// whoever reads the old address may have them.
Family Change(Store& store, const std::string& id, const std::function<void(Family&)>& change);
/// With all that it owns.
void Remove(Backend& backend, const Family& family);

std::string BirthdayOf(int age, std::int64_t now);
int AgeOf(const Kid& kid, std::int64_t now);

/// Refuses an account of another platform ("wechat", "huawei") that belongs to another family, and a second one of that
/// platform.
void CheckBinding(Store& store, const Family& family, const std::string& platform, const std::string& account);
/// Links it with the family, after that check. The facts are what the application reads of it, such as
/// isFollowingOfficialAccount.
void Bind(Store& store, const Family& family, const std::string& platform, const std::string& account,
          boost::json::object facts = {});
void Unbind(Store& store, const Family& family, const std::string& platform);
/// Of every platform.
void UnbindAll(Store& store, const Family& family);
std::optional<Family> FindBound(Store& store, const std::string& platform, const std::string& account);

/// The account as the application knows it.
boost::json::object ProfileOf(Call& call, const Family& family);
void AnswerProfile(Call& call, const Family& family, int code = kDone);
/// With a new token, unless the family is suspended.
void AnswerSignIn(Call& call, const Family& family, int code = kDone);

/// Refuses a call whose x-api-key is not the digest of its address and body, as the application makes it.
void CheckSignature(const Call& call);
/// Family::password for a new password. Refuses one that is too short or too long. Blanks don't count.
std::string HashOfNew(Call& call, const std::string& typed);
/// Wrong guesses of the old one no longer count.
void SetPassword(Store& store, Family& family, const std::string& hash);
/// Returns the family as it is now if the password is right. Refuses a wrong one, and any after too many of those.
Family CheckPassword(Call& call, const Family& family, const std::string& typed);

std::string NewToken(Backend& backend, const Family& family);
/// Opens the reports of a family's children for somebody who isn't signed in, and nothing else. It ends when the family
/// unlinks an outside account.
std::string NewReportKey(Backend& backend, const Family& family);
void EndTokens(Store& store, const Family& family, const std::string& exceptKey = {});
/// The store's key for the token that the call carries.
std::string KeyOfToken(const Call& call);
/// A new token in place of the one that the call carries, once that is old. Both hold until the new one is used.
std::optional<std::string> RenewedToken(Call& call);

}  // namespace backend
