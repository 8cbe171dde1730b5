#include "account/family/ZMAccountGameDataManager.h"

#include "account/ZMAccountLogger.h"
#include "common/log/ZMLogger.h"
#include "common/text/BackendAnswer.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"
#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "framework/utilities/ZMBaseUIS.h"
#include "framework/web/ZMWebRequest.h"

using ZM::Base::ZMWebRequest;

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountGameDataAPIRequest";
constexpr std::string_view kUpload = "/s/zmf/post", kDownload = "/s/zmf/get";

struct ZMAccountGameData {
  std::string accountID;
  std::int64_t childID = 0;
  std::string bundleId, gameData;
};
ENGINE_DESCRIBE(ZMAccountGameData, (), (accountID, childID, bundleId, gameData))

struct ZMAccountGameDataResponse {
  int code = 0;
  std::string message;
  ZMAccountGameData data;
  const std::string& Text() const { return data.gameData; }
};
ENGINE_DESCRIBE(ZMAccountGameDataResponse, (), (code, message, data))

struct ZMAccountFileUploadResponseData {
  std::string fileUrl;
};
ENGINE_DESCRIBE(ZMAccountFileUploadResponseData, (), (fileUrl))

struct ZMAccountFileUploadResponse {
  int code = 0;
  std::string message;
  ZMAccountFileUploadResponseData data;
  const std::string& Text() const { return data.fileUrl; }
};
ENGINE_DESCRIBE(ZMAccountFileUploadResponse, (), (code, message, data))

void LogEvent(const std::string& event, const Base::IZMBaseAnalyticsProxy::Parameters& parameters) {
  Base::ZMBaseAnalyticsProxyManager::Instance().LogEvent(Base::IZMBaseAnalyticsProxy::Service::EngineAnalytics, event,
                                                         parameters);
}

template <class Response>
void Send(ZMWebRequest::Configuration configuration, bool (*isComplete)(const Response&),
          ZMAccountGameDataManager::Answer onComplete, engine::Callback<int> onRestart,
          engine::Callback<int> onRefused = {}) {
  configuration.isAwaited = true;  // at the end of a task; if the user gives up, the results are kept
  const auto request = ZMWebRequest::Make(std::move(configuration));
  request->OnRequestWillRestart.Add(std::move(onRestart));
  request->OnRequestDone.Add(&ZMAccountManager::Instance(), [isComplete, onComplete, onRefused,
                                                             token = ZMAccountManager::Instance().GetAccountToken()](
                                                                const Base::ZMWebRequestResponseData& answer) {
    const std::string url = engine::AddressForLog(answer.requestUrl);  // the address's query contains the child's id
    if (answer.hasError) {
      LogEvent("ZMAccount_GameDataWebRequestError", {{"Url", url}, {"WebRequestError", answer.errorMessage}});
      return onComplete(false, {});
    }
    const auto response = Inkleaf::ReadAnswer<Response>(answer.TextData(), isComplete);
    if (response.code == Inkleaf::kBrokenAnswer) {
      const std::string error = "not the expected JSON record";  // the text itself contains a child's data
      ZMLogger::LogError(kTag, "Failed to parse response data: " + error);
      LogEvent("ZMAccount_GameDataResponseParsing_Failed", {{"Url", url}, {"Error", error}});
    } else if (response.code != 0) {
      LogEvent("ZMAccount_GameDataInvalidResponse",
               {{"Url", url}, {"ResponseCode", fmt::format("Code_{}", response.code)}});
      ZMAccountManager::Instance().HandleRefusal(response.code, token);
      onRefused(response.code);
    }
    onComplete(response.code == 0, response.Text());
  });
}

std::string AddressOf(std::string_view path) {
  return Base::ZMBaseUIS::GetUrlBasedOnAccountType().value_or("").append(path);
}

/// Neither a file's name nor a child's id belongs into the log.
void Refuse(std::string_view reason) { ZMAccountLogger::LogError("ZMAccountGameDataManager", reason); }

void PostGameData(std::string_view path, std::int64_t kidId, const std::string& data,
                  bool (*isComplete)(const ZMAccountGameDataResponse&),
                  const ZMAccountGameDataManager::Answer& onComplete, engine::Callback<int> onRestart,
                  engine::Callback<int> onRefused = {}) {
  const ZMAccountManager& account = ZMAccountManager::Instance();
  if (account.GetAccountToken().empty() || kidId < 0) {
    const char* call = path == kUpload ? "upload" : "download";
    Refuse(fmt::format("Token or Child ID is not valid, won't try to {} GameData.", call));
    return onComplete(false, {});
  }
  const std::string url = AddressOf(path);
  const std::string body = engine::WriteRecord(
      ZMAccountGameData{account.Profile().id, kidId, engine::Application::BundleIdentifier(), data});
  const engine::WebFields headers = {{"x-api-key", Base::ZMBaseCryptoHelper::MD5Hash(url + body)},
                                     {"Authorization", account.GetAccountToken()}};
  Send(ZMWebRequest::PostRequestConfiguration(url, headers, body, "application/json"), isComplete, onComplete,
       std::move(onRestart), std::move(onRefused));
}

}  // namespace

ZMAccountGameDataManager::Kid ZMAccountGameDataManager::ActiveKid() {
  const ZMAccountManager& account = ZMAccountManager::Instance();
  return {account.Profile().id, account.CurrentKidProfileData().id};
}

void ZMAccountGameDataManager::DownloadGameData(std::int64_t kidId, const std::string& data, Answer onComplete,
                                                engine::Callback<int> onRestart) {
  const auto hasData = +[](const ZMAccountGameDataResponse& response) { return !response.Text().empty(); };
  PostGameData(kDownload, kidId, data, hasData, onComplete, std::move(onRestart));
}

void ZMAccountGameDataManager::UploadGameData(std::int64_t kidId, const std::string& data, Answer onComplete,
                                              engine::Callback<int> onRestart, engine::Callback<int> onRefused) {
  const auto isTaken = +[](const ZMAccountGameDataResponse&) { return true; };
  PostGameData(kUpload, kidId, data, isTaken, onComplete, std::move(onRestart), std::move(onRefused));
}

void ZMAccountGameDataManager::UploadFile(const std::string& category, std::span<const std::uint8_t> bytes,
                                          const std::string& fileName, const std::string& extraData,
                                          Answer onComplete) {
  const ZMAccountManager& account = ZMAccountManager::Instance();
  if (account.GetAccountToken().empty()) {
    Refuse("Account Token is empty or fileBytes is null, won't try to upload.");
    return onComplete(false, {});
  }
  if (category.empty() || fileName.empty() || bytes.empty()) {
    const auto text = [](bool isThere) { return isThere ? "True" : "False"; };
    Refuse(
        fmt::format("File Uploading Failed, one of the following is null or empty, Category: {}, FileName: {}, "
                    "FileBytes Length is greater than 0: {}",
                    text(!category.empty()), text(!fileName.empty()), text(!bytes.empty())));
    return onComplete(false, {});
  }
  std::vector<engine::WebSection> form = {
      {"file", std::string(bytes.begin(), bytes.end()), fileName, "application/octet-stream"},
      {.name = "category", .body = category},
      {.name = "bundleId", .body = engine::Application::BundleIdentifier()}};
  if (!extraData.empty()) form.push_back({.name = "extraData", .body = extraData});
  const auto hasAddress = +[](const ZMAccountFileUploadResponse& response) { return !response.Text().empty(); };
  Send(ZMWebRequest::PostRequestConfiguration(AddressOf("/s/zmf/upload"),
                                              {{"Authorization", account.GetAccountToken()}}, std::move(form)),
       hasAddress, std::move(onComplete), {});
}

void ZMAccountGameDataManager::UploadFile(const std::string& category, const std::filesystem::path& file,
                                          const std::string& extraData, Answer onComplete) {
  const auto bytes = engine::Files::ReadBytes(file);
  if (!bytes) {
    Refuse("File path is empty or file doesn't exist.");
    return onComplete(false, {});
  }
  UploadFile(category, *bytes, file.filename(), extraData, std::move(onComplete));
}

}  // namespace ZM::Account
