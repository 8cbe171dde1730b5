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
  std::int64_t id = 0;  // never reused
  std::string name;
  std::string birthday;      // "2021-04-30"
  std::string gender = "N";  // or "M", "F"
};
BOOST_DESCRIBE_STRUCT(Kid, (), (id, name, birthday, gender))

/// An account. Its other documents are stored with the family's id as their owner: see Store::Put.
struct Family {
  std::string id;
  std::string email, phoneNumber;  // one of them is the address for signing in; the other is empty
  std::string password;            // the result of HashOf; empty for accounts with a phone number
  bool isConfirmed = false;        // the link in the e-mail to this address was opened
  bool isSuspended = false;
  bool wantsNews = false;
  bool hasSeenReferral = false;
  std::vector<Kid> kids;

  const std::string& Address() const { return email.empty() ? phoneNumber : email; }
};
BOOST_DESCRIBE_STRUCT(Family, (),
                      (id, email, phoneNumber, password, isConfirmed, isSuspended, wantsNews, hasSeenReferral, kids))

/// Returns the family whose token the call carries. Refuses the call without a valid token.
///
///     const Family family = SignedInFamily(call);
///     call.backend.store.Put("sticker", family.id + "/frog", {{"at", call.backend.Now()}}, family.id);
Family SignedInFamily(Call& call);
/// Like SignedInFamily, but also returns a suspended family. Use it only to tell the family that it is suspended.
Family HolderOfToken(Call& call);

/// Returns an e-mail address in lower case, or a phone number like "+8613812345678"; the dial code may be missing for
/// Chinese numbers. Refuses anything else.
std::string ReadAddress(std::string_view text);
bool IsNumber(std::string_view address);

std::optional<Family> FindFamily(Store& store, const std::string& address);
/// Returns the family with this id. Throws StoreError if it is missing: ids come from other records, so the store is
/// damaged.
Family ReadFamily(Store& store, const std::string& id);
/// Makes a family with one child, whose name is in the language of the call. Doesn't store it: see Add.
Family NewFamily(Call& call, const std::string& address);
void Add(Store& store, const Family& family);
/// Changes the stored family and returns the result. Always use this: a copy that was read before Backend::Aside may be
/// out of date. A new address or password invalidates the links that were sent to the family, because a stranger may
/// read the old address.
Family Change(Store& store, const std::string& id, const std::function<void(Family&)>& change);
/// Removes the family and all documents that it owns.
void Remove(Backend& backend, const Family& family);

std::string BirthdayOf(int age, std::int64_t now);
int AgeOf(const Kid& kid, std::int64_t now);

/// Refuses to link an account of another platform ("wechat", "huawei") if another family has linked it, or if this
/// family has linked another account of that platform.
void CheckBinding(Store& store, const Family& family, const std::string& platform, const std::string& account);
/// Links the account with the family, after CheckBinding. The application gets the facts in the profile, such as
/// isFollowingOfficialAccount.
void Bind(Store& store, const Family& family, const std::string& platform, const std::string& account,
          boost::json::object facts = {});
void Unbind(Store& store, const Family& family, const std::string& platform);
/// Unlinks the accounts of all platforms.
void UnbindAll(Store& store, const Family& family);
std::optional<Family> FindBound(Store& store, const std::string& platform, const std::string& account);

/// Returns the family's account in the application's format.
boost::json::object ProfileOf(Call& call, const Family& family);
void AnswerProfile(Call& call, const Family& family, int code = kDone);
/// Answers with the profile and a new token; without a token if the family is suspended.
void AnswerSignIn(Call& call, const Family& family, int code = kDone);

/// Refuses a call whose x-api-key isn't the MD5 digest of its address and body.
void CheckSignature(const Call& call);
/// Returns the Family::password for a new password. Refuses a password that is too short or too long; blanks don't
/// count.
std::string HashOfNew(Call& call, const std::string& typed);
/// Also resets the count of wrong guesses.
void SetPassword(Store& store, Family& family, const std::string& hash);
/// Returns the family as it is stored now if the password is right. Refuses a wrong password, and after too many wrong
/// ones any password.
Family CheckPassword(Call& call, const Family& family, const std::string& typed);

std::string NewToken(Backend& backend, const Family& family);
/// Returns a key that opens only the reports of the family's children, without signing in. It becomes invalid when the
/// family unlinks an account of another platform.
std::string NewReportKey(Backend& backend, const Family& family);
void EndTokens(Store& store, const Family& family, const std::string& exceptKey = {});
/// Returns the store's key for the token that the call carries.
std::string KeyOfToken(const Call& call);
/// Returns a new token if the call's token is due for renewal, else null. Both tokens are valid until the new one is
/// used.
std::optional<std::string> RenewedToken(Call& call);

}  // namespace backend
