#include "Call.h"

#include "Backend.h"
#include "ReadFile.h"
#include "Secrets.h"

#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>

#include <filesystem>
#include <optional>

namespace backend {
namespace {

void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
  for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) {
    text.replace(at, from.size(), to);
  }
}

/// Fields of `changes` replace those of the same name; a null removes the field.
void Merge(boost::json::value& value, const boost::json::value& changes) {
  if (!changes.is_object()) {
    value = changes;
    return;
  }
  if (!value.is_object()) value.emplace_object();
  for (const auto& [name, change] : changes.as_object()) {
    if (change.is_null()) {
      value.as_object().erase(name);
    } else {
      Merge(value.as_object()[name], change);
    }
  }
}

}  // namespace

std::optional<boost::json::value> ReadRecord(const std::filesystem::path& path) {
  const auto text = ReadFile(path);
  if (!text) return std::nullopt;
  return boost::json::parse(*text, {}, {.allow_comments = true});
}

std::string Text(const boost::json::value& record, std::string_view field) {
  return record.at(field).as_string().c_str();
}

std::string_view Call::EditionPart(std::string_view path) {
  constexpr std::string_view kStart = "/edition/";
  return path.starts_with(kStart) ? path.substr(0, path.find('/', kStart.size())) : "";
}

std::string Call::Address() const {
  return "http://" + request.get_header_value("Host") + std::string(EditionPart(request.path));
}

std::string Call::Renewed(std::string address) const {
  if (address.starts_with("http://127.0.0.1:") || address.starts_with("http://localhost:")) {
    address.replace(0, address.find('/', 7), "http://" + request.get_header_value("Host"));
  }
  return address;
}

bool Call::HasKey() const {
  return backend.options.control || AreEqual(request.get_param_value("key"), backend.postKey);
}
void Call::CheckKey() const {
  if (!HasKey()) throw Refusal(404, "open the address that ./run prints", 404);
}

boost::json::value Call::Sample(const std::string& name, const std::string& variant) const {
  boost::json::value value;
  for (const std::string& file : {name, name + "." + variant}) {
    if (auto part = ReadRecord(backend.options.data / (file + ".json"))) Merge(value, *part);
  }
  if (const std::filesystem::path edition = EditionPart(request.path); !edition.empty()) {
    const auto changes = ReadRecord(backend.options.editions / (edition.filename().string() + ".json"));
    const auto* records = changes ? changes->as_object().if_contains("backend") : nullptr;
    if (const auto* record = records ? records->as_object().if_contains(name) : nullptr) Merge(value, *record);
  }
  if (const auto changes = backend.store.Find("sample", name)) Merge(value, *changes);

  std::string text = boost::json::serialize(value);
  ReplaceAll(text, "{backend}", Address());
  return boost::json::parse(text);
}

boost::json::value Call::Body() const { return boost::json::parse(request.body); }

void Call::Answer(const boost::json::value& value, int status) const {
  response.status = status;
  response.set_content(boost::json::serialize(value), "application/json; charset=utf-8");
}

}  // namespace backend
