#include "engine/scene/World.h"
#include "engine/web/WebClient.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <filesystem>
#include <thread>

namespace engine {
namespace {

/// A server on this machine that vouches for itself.
class SecureServer {
 public:
  SecureServer() : key(EVP_RSA_gen(2048)), certificate(MakeCertificate(key)), server(certificate, key) {
    FILE* out = std::fopen(file.c_str(), "w");
    PEM_write_X509(out, certificate);
    std::fclose(out);
    server.Get("/", [](const httplib::Request&, httplib::Response& response) { response.body = "safe"; });
    port = server.bind_to_any_port("127.0.0.1");
    thread = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();
  }
  ~SecureServer() {
    server.stop();
    thread.join();
    std::filesystem::remove(file);
    X509_free(certificate);
    EVP_PKEY_free(key);
  }

  const std::string file =
      std::filesystem::temp_directory_path() / ("certificate-" + std::to_string(getpid()) + ".pem");
  int port = 0;

 private:
  static X509* MakeCertificate(EVP_PKEY* key) {
    X509* certificate = X509_new();
    X509_set_version(certificate, 2);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>("test"), -1, -1, 0);
    X509_set_issuer_name(certificate, X509_get_subject_name(certificate));
    X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1");
    X509_add_ext(certificate, names, -1);
    X509_EXTENSION_free(names);
    X509_sign(certificate, key, EVP_sha256());
    return certificate;
  }

  EVP_PKEY* key;
  X509* certificate;
  httplib::SSLServer server;
  std::thread thread;
};

TEST(Certificates, AreChecked) {
  SecureServer server;
  const auto load = [&](const std::string& host, const std::string& trusted) {
    World world;
    WebClient& client = WebClient::Get();
    client.SetTrustedCertificates(trusted);
    const auto transfer = client.Send(WebRequest::Get("https://" + host + ":" + std::to_string(server.port) + "/"));
    while (!transfer->IsDone()) world.DeliverAnswers();
    return transfer;
  };
  EXPECT_TRUE(load("127.0.0.1", "")->IsNetworkError()) << "nobody vouches for it";
  EXPECT_EQ(load("127.0.0.1", server.file)->Text(), "safe");
  EXPECT_TRUE(load("localhost", server.file)->IsNetworkError()) << "it is somebody else";
}

}  // namespace
}  // namespace engine
