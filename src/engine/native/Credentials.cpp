#include "engine/native/Credentials.h"

#include "engine/files/Files.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"

#include <dlfcn.h>
#include <libsecret/secret.h>

#include <algorithm>
#include <memory>

namespace engine {
namespace {

/// The desktop's credential store. Its library is loaded when somebody is signed in, not at every start.
struct Libsecret {
  void* library = dlopen("libsecret-1.so.0", RTLD_NOW);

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

  /// Null where there is no store, or a locked one: nobody is asked for its password while a child waits.
  static const Libsecret* Open(bool* isLocked = nullptr) {
    if (!Desktop::IsReachable()) return nullptr;
    static const Libsecret secret;
    if (!secret.library) return nullptr;
    secret.service_disconnect();  // which would go on telling how the store was when it was first asked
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

// Files::Write makes files that only their owner can read. An empty one stands for a secret in the store, where each
// data folder has its own, too.
std::filesystem::path FileOf(const std::string& name) { return Files::DataFolder() / "credentials" / name; }

}  // namespace

std::optional<std::string> Credentials::Get(const std::string& name) {
  auto kept = Files::ReadText(FileOf(name));
  if (kept && !kept->empty()) {
    // A damaged one still has to reach whoever can refuse it, and no header takes a control character.
    std::ranges::replace_if(*kept, [](unsigned char one) { return one < ' '; }, '?');
    return kept;
  }
  bool isLocked = false;
  const Libsecret* store = Libsecret::Open(&isLocked);
  GError* failure = nullptr;
  char* found =
      store ? store->password_lookup_sync(Schema(), nullptr, &failure, "file", FileOf(name).c_str(), nullptr) : nullptr;
  if (found) {
    std::string secret = found;
    store->password_free(found);
    return secret;
  }
  const bool hasFailed = failure != nullptr;
  g_clear_error(&failure);
  std::error_code error;
  const bool isOutOfReach = std::filesystem::exists(FileOf(name), error) && !(store && kept);
  return isLocked || hasFailed || isOutOfReach ? std::nullopt : std::optional<std::string>("");
}

bool Credentials::Set(const std::string& name, const std::string& secret) {
  const Libsecret* store = Libsecret::Open();
  if (store && store->password_store_sync(Schema(), SECRET_COLLECTION_DEFAULT, Application::ProductName().c_str(),
                                          secret.c_str(), nullptr, nullptr, "file", FileOf(name).c_str(), nullptr)) {
    Files::Delete(FileOf(name));
    (void)Files::Write(FileOf(name), "");
    return true;
  }
  return Files::Write(FileOf(name), secret);
}

void Credentials::Delete(const std::string& name) {
  Files::Delete(FileOf(name));
  if (const Libsecret* store = Libsecret::Open()) {
    store->password_clear_sync(Schema(), nullptr, nullptr, "file", FileOf(name).c_str(), nullptr);
  }
}

}  // namespace engine
