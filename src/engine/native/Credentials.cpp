#include "engine/native/Credentials.h"

#include "engine/files/Files.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"

#include <dlfcn.h>
#include <libsecret/secret.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <future>
#include <map>
#include <thread>

using namespace std::chrono_literals;

namespace engine {
namespace {

constexpr auto kPatience = 1s;

/// The desktop's credential store. Its library is loaded when a user is signed in, not at every start.
struct Libsecret {
  void* library = dlopen("libsecret-1.so.0", RTLD_NOW);
  // Without a store, it would write errors to the terminal.
  unsigned silenced = g_log_set_handler(
      "libsecret", G_LOG_LEVEL_CRITICAL, [](const char*, GLogLevelFlags, const char*, void*) {}, nullptr);

#define ENGINE_SECRET_CALL(name) decltype(&::secret_##name) name = Find<decltype(&::secret_##name)>("secret_" #name);
  ENGINE_SECRET_CALL(service_get_sync)
  ENGINE_SECRET_CALL(service_disconnect)
  ENGINE_SECRET_CALL(collection_for_alias_sync)
  ENGINE_SECRET_CALL(collection_get_locked)
  ENGINE_SECRET_CALL(password_lookup_sync)
  ENGINE_SECRET_CALL(password_store_sync)
  ENGINE_SECRET_CALL(password_clear_sync)
  ENGINE_SECRET_CALL(password_free)
#undef ENGINE_SECRET_CALL

  template <class Call>
  Call Find(const char* name) const {
    return library ? reinterpret_cast<Call>(dlsym(library, name)) : nullptr;
  }

  /// Returns null if there is no store or it is locked. It never asks for the store's password, because a child may be
  /// waiting.
  static const Libsecret* Open(bool* isLocked = nullptr) {
    static const Libsecret secret;
    if (!secret.library) return nullptr;
    secret.service_disconnect();  // otherwise the library answers with the state of the first call
    SecretService* service = secret.service_get_sync(SECRET_SERVICE_LOAD_COLLECTIONS, nullptr, nullptr);
    if (!service) return nullptr;
    SecretCollection* store =
        secret.collection_for_alias_sync(service, SECRET_COLLECTION_DEFAULT, SECRET_COLLECTION_NONE, nullptr, nullptr);
    const bool isOpen = store && !secret.collection_get_locked(store);
    if (store) g_object_unref(store);
    g_object_unref(service);
    if (isLocked) *isLocked = !isOpen;
    return isOpen ? &secret : nullptr;
  }
};

const SecretSchema* Schema() {
  static const SecretSchema schema = [] {
    SecretSchema made{};
    made.name = "com.zumoko.inkleaf";
    made.attributes[0] = {"file", SECRET_SCHEMA_ATTRIBUTE_STRING};
    return made;
  }();
  return &schema;
}

// Files::Write makes files that only their owner can read. An empty file means that the secret is in the store, where
// each data folder has its own secrets, too.
std::filesystem::path FileOf(const std::string& name) { return Files::DataFolder() / "credentials" / name; }

struct Found {
  std::string secret;
  bool isStoreOpen = false;
  bool hasFailed = false;  // or is locked
};

Found LookUp(const std::string& file) {
  Found found;
  const Libsecret* store = Libsecret::Open(&found.hasFailed);
  if (!store) return found;
  found.isStoreOpen = true;
  GError* failure = nullptr;
  char* secret = store->password_lookup_sync(Schema(), nullptr, &failure, "file", file.c_str(), nullptr);
  if (secret) found.secret = secret;
  if (secret) store->password_free(secret);
  found.hasFailed = failure != nullptr;
  g_clear_error(&failure);
  return found;
}

bool Store(const std::string& file, const std::string& secret, const std::string& label) {
  const Libsecret* store = Libsecret::Open();
  return store && store->password_store_sync(Schema(), SECRET_COLLECTION_DEFAULT, label.c_str(), secret.c_str(),
                                             nullptr, nullptr, "file", file.c_str(), nullptr);
}

bool Clear(const std::string& file) {
  const Libsecret* store = Libsecret::Open();
  return store && store->password_clear_sync(Schema(), nullptr, nullptr, "file", file.c_str(), nullptr);
}

std::atomic<bool> isStoreBusy = false;

/// Calls the store on its own thread, because a store that hangs blocks each call for 25 seconds. While an earlier call
/// is still running, the store isn't called again, and the returned future is invalid.
template <class Call, class Answer = std::invoke_result_t<Call>>
std::future<Answer> AskStore(Call call) {
  const bool isReachable = Desktop::IsReachable();
  if (isReachable && isStoreBusy.exchange(true)) return {};
  std::packaged_task<Answer()> task([call, isReachable] {
    const Answer answer = isReachable ? call() : Answer();
    if (isReachable) isStoreBusy = false;
    return answer;
  });
  std::future<Answer> answer = task.get_future();
  if (isReachable) {
    std::thread(std::move(task)).detach();
  } else {
    task();
  }
  return answer;
}

template <class Answer>
bool IsThere(const std::future<Answer>& answer, std::chrono::milliseconds patience) {
  return answer.valid() && answer.wait_for(patience) == std::future_status::ready;
}

/// Unfinished requests to the store, by file.
std::map<std::string, std::future<Found>>& TheSearches() {
  static std::map<std::string, std::future<Found>> searches;
  return searches;
}

}  // namespace

std::optional<std::string> Credentials::Get(const std::string& name) {
  const std::string file = FileOf(name);
  auto kept = Files::ReadText(file);
  if (kept && !kept->empty()) {
    // A damaged secret must still reach the server, which rejects it. But headers can't contain control characters.
    std::ranges::replace_if(*kept, [](unsigned char one) { return one < ' '; }, '?');
    return kept;
  }
  std::future<Found>& answer = TheSearches()[file];
  const bool isLate = answer.valid();  // the last call didn't wait for it
  if (!isLate) answer = AskStore([file] { return LookUp(file); });
  if (!IsThere(answer, isLate ? 0s : kPatience)) return std::nullopt;
  const Found found = answer.get();
  if (!found.secret.empty()) return found.secret;
  std::error_code error;
  const bool isOutOfReach = std::filesystem::exists(file, error) && !(found.isStoreOpen && kept);
  return found.hasFailed || isOutOfReach ? std::nullopt : std::optional<std::string>("");
}

bool Credentials::Set(const std::string& name, const std::string& secret) {
  const std::string file = FileOf(name);
  TheSearches().erase(file);
  auto stored = AskStore([file, secret, label = Application::ProductName()] { return Store(file, secret, label); });
  if (IsThere(stored, kPatience) && stored.get()) {
    Files::Delete(file);
    (void)Files::Write(file, "");
    return true;
  }
  return Files::Write(file, secret);
}

void Credentials::Delete(const std::string& name) {
  const std::string file = FileOf(name);
  TheSearches().erase(file);
  Files::Delete(file);
  (void)IsThere(AskStore([file] { return Clear(file); }), kPatience);
}

}  // namespace engine
