/*
 * Lets a test talk to the backend over HTTP and read its JSON answers. Caller signs its requests
 * and carries the token from one to the next, so a test signs in through Post before it asks for
 * something that needs the token. Results builds the bodies to post, and Json and CodeOf take the
 * answers apart.
 */
#pragma once

#include "support/BackendProcess.h"

#include <boost/json.hpp>
#include <fmt/ranges.h>
#include <httplib.h>
#include <openssl/evp.h>

#include <string>

// No answer at all becomes a JSON null, while a body that isn't JSON throws.
inline boost::json::value Json(const httplib::Result& answer) {
  return answer ? boost::json::parse(answer->body) : boost::json::value();
}
// -1 stands for an answer that is missing or isn't an object; an object without "code" throws.
inline int CodeOf(const httplib::Result& answer) {
  const boost::json::value json = Json(answer);
  return json.is_object() ? json.at("code").to_number<int>() : -1;
}

/// Asks for uncompressed answers, as the application does, and waits as long as a busy machine needs for a password's
/// hash.
inline httplib::Client ClientOf(const std::string& address) {
  httplib::Client client(address);
  client.set_default_headers({{"Accept-Encoding", "identity"}});
  client.set_read_timeout(60);
  return client;
}

/// Speaks to the backend as the application does, and takes over the token of each answer.
struct Caller {
  std::string address;  // the backend's
  std::string token;
  std::string language = "English";

  // The key is the MD5 of the signed text as 32 hex digits. The width in {:02x} applies to each
  // byte, so that 10 becomes "0a" and not "a".
  httplib::Headers Headers(const std::string& signedText = {}) const {
    unsigned char digest[16];
    EVP_Digest(signedText.data(), signedText.size(), digest, nullptr, EVP_md5(), nullptr);
    httplib::Headers headers = {{"Language", language}, {"x-api-key", fmt::format("{:02x}", fmt::join(digest, ""))}};
    if (!token.empty()) headers.emplace("Authorization", token);
    return headers;
  }
  httplib::Result Get(const std::string& path) const { return ClientOf(address).Get(path, Headers(address + path)); }
  // The JSON is turned into text once, so that the signed bytes are the same as those sent. Post
  // isn't const because it stores the token; Get and Upload leave it as it is.
  httplib::Result Post(const std::string& path, const boost::json::value& json) {
    const std::string body = serialize(json);
    auto answer = ClientOf(address).Post(path, Headers(address + path + body), body, "application/json");
    if (answer && answer->has_header("Authorization")) token = answer->get_header_value("Authorization");
    return answer;
  }
  httplib::Result Upload(const std::string& bytes) const {
    return ClientOf(address).Post("/s/zmf/upload", Headers(), {{"file", bytes, "voice.mp3", "audio/mpeg"}});
  }
};

/// A child's results, as the application sends them and asks for them.
struct Results {
  std::string family;
  std::int64_t kid = 0;

  // gameData is a string that holds JSON itself, so a reader has to parse twice.
  boost::json::value Envelope(int type, const boost::json::value& data) const {
    return {{"accountID", family},
            {"childID", kid},
            {"gameData", serialize(boost::json::object{{"type", type}, {"data", data}})}};
  }
  // kidId stays 0 whatever kid holds; the envelope's childID names the child.
  static boost::json::object ExerciseRecord(const std::string& voiceUrl = {}) {
    return {{"exerciseId", "L03W00C1T01E00"},
            {"taskId", "L03W00C1T01"},
            {"courseId", "L03W00C1"},
            {"kidId", 0},
            {"numOfStars", 3},
            {"totalTime", 9},
            {"interactiveTimes", 1},
            {"voiceTime", 2},
            {"voiceUrl", voiceUrl}};
  }
  boost::json::value Exercise(const std::string& voiceUrl = {}) const {
    return Envelope(8, {{"type", 2}, {"data", ExerciseRecord(voiceUrl)}});
  }
  boost::json::value Report() const { return Envelope(11, {{"courseId", "L03W00C1"}}); }
};
