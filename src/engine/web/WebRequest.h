#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Names with their values, in order. A name may occur more than once.
using WebFields = std::vector<std::pair<std::string, std::string>>;

/// One section of a multipart form: a field, or a file when it has a file name.
struct WebSection {
  std::string name;
  std::string body;
  std::string fileName;
  std::string contentType;
};

/// A request to send. Create it with one of these functions; headers may be added.
struct WebRequest {
  static WebRequest Get(std::string address);
  static WebRequest Post(std::string address, std::string body, std::string contentType);
  /// The fields as an HTML form sends them. Without any it is the empty form.
  static WebRequest PostForm(std::string address, const WebFields& fields = {});
  static WebRequest PostSections(std::string address, std::vector<WebSection> sections);

  std::string address;
  bool post = false;
  WebFields headers;  // a repeated one replaces the earlier
  std::string body;
  std::vector<WebSection> sections;

  /// Real seconds in which nothing moves until it gives up; 0: it never does.
  int patience = 0;

  /// A file that receives the answer instead of memory. Bytes that it already has aren't requested again.
  std::filesystem::path file;
  std::uint64_t largestFile = 1 << 30;  // in bytes: an answer that goes beyond is broken off
};

/// An address as the log may show it: without its query, fragment and password.
std::string AddressForLog(std::string_view address);

}  // namespace engine
