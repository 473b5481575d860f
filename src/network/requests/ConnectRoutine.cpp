#include "network/requests/ConnectRoutine.h"

#include "engine/Log.h"
#include "framework/LibraryManager.h"
#include "network/auth/LoginFactory.h"
#include "network/errors/ErrorManager.h"
#include "network/requests/ReplyLog.h"
#include "network/settings/UserBuildSettingConst.h"

namespace Core::Network {

using Engine::HttpExchange;
using Engine::Json;
using Status = ServiceResultStatus;

COMPONENT_TYPE(ConnectRoutine, BaseBehaviour);

namespace {

constexpr const char* ClientPlatform = "ANDROID";
constexpr const char* WhichAndroid = "android";

Engine::Ptr<Engine::HttpForm> FormOf(const RequestParameters& parameters) {
    auto form = Engine::MakePtr<Engine::HttpForm>();
    for (const RequestParameter& parameter : parameters) form->Add(parameter.Name, parameter.Value);
    if (parameters.empty()) form->Add("dummy", "dummy");
    return form;
}

Engine::Ptr<AuthManager> NewSession() {
    const UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    return Engine::MakePtr<AuthManager>(AuthSettings::Platform::Phone, settings.AppConsumerKey(),
                                        settings.AppConsumerSecret());
}

// What an exchange came to, before the reply's own status.
int32_t StatusOf(const HttpExchange& exchange) {
    if (exchange.Status() == 503) return Status::Maintenance;
    if (exchange.Status() == 403) return Status::ForbiddenUserAccess;
    if (exchange.IsTimedOut()) return Status::TimedOut;
    if (!exchange.Error().empty()) return Status::NetworkError;
    if (exchange.Text() == "maintenance") return Status::Maintenance;
    if (exchange.Text() == "intentionInvalidCredentials")
        return Status::IntentionalAccountDeleteRequestedUserAccess;
    if (exchange.Text() == "forceupdate") return Status::OldVersion;
    return Status::Success;
}

} // namespace

void ConnectRoutine::StartAuth() {
    UpdateServerHost();
    InitAuth();
    ClearAuth();
}

void ConnectRoutine::UpdateServerHost() {
    const UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    m_protocol = settings.ProtocolHttp();
    m_host = settings.ServerName();
    m_port = settings.PortHttp();
}

void ConnectRoutine::InitAuth() {
    m_unanswered.clear();
    Engine::Log::Debug("<color=yellow>[ConnectRoutine] Init auth Start!</color> Platform : Phone");
    m_auth = NewSession();
}

void ConnectRoutine::ClearConnectionSettings() {
    // The settings may have turned to another server since this session began.
    NewSession()->Store().ClearCredentials();
}

void ConnectRoutine::Login() {
    UpdateServerHost();
    InitAuth();
    const UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    m_login = LoginFactory::Execute({.Auth = m_auth,
                                     .Protocol = m_protocol,
                                     .Host = m_host,
                                     .Port = m_port,
                                     .UriPrefix = settings.ApiBaseName(),
                                     .ResponseFilter = &SpecialResponseHandler::Filter,
                                     .ErrorHandler = &LoginErrorRouter::Send,
                                     .AppVersion = std::to_string(settings.AppVersion()),
                                     .ClientPlatform = ClientPlatform,
                                     .WhichAndroid = WhichAndroid});
}

void ConnectRoutine::RunAuthRoutine(std::function<void()> callback) {
    if (!m_login) Login();
    m_waitingForLogin.push_back(std::move(callback));
    if (m_waitingForLogin.size() == 1) StartRoutine(LoginRun(this));
}

Engine::Routine ConnectRoutine::LoginRun(Engine::Ref<ConnectRoutine> self) {
    // A later login may take its place; a reset leaves none.
    while (const std::shared_ptr<LoginBase> login = self->m_login) {
        if (login->Advance()) break;
        co_await Engine::NextFrame();
    }
    self->m_login = nullptr;
    for (const std::function<void()>& callback : std::exchange(self->m_waitingForLogin, {}))
        if (callback) callback();
}

void ConnectRoutine::ClearAuth() {
    m_login = nullptr;
    m_waitingForLogin.clear();
}

std::string ConnectRoutine::GetUriText(const RequestModel& request) const {
    return m_protocol + m_host + ":" + std::to_string(m_port) + "/" +
           UserBuildSettingConst::Instance().ApiBaseName() + request.ApiCategory + "/" + request.ApiFunction;
}

Headers ConnectRoutine::GetHeaders() {
    Engine::Log::Debug(std::string("defineWhichAndroid() ") + WhichAndroid);
    return {{"X-VEL-MORA-APP-VERSION", std::to_string(UserBuildSettingConst::Instance().AppVersion())},
            {"X-VEL-MORA-APP-PLATFORM", ClientPlatform},
            {"WHICH-ANDROID", WhichAndroid}};
}

Headers ConnectRoutine::Sign(const RequestModel& request, const std::string& url,
                             const Engine::HttpForm& form) {
    SignedRequest& sent = m_unanswered[&request];
    const std::string content = url + "?" + form.Encode();
    if (!(sent.By == m_auth) || sent.Content != content)
        sent = {m_auth, content, m_auth->GetSignedHeaders(form, "POST", url, GetHeaders())};
    return sent.Signature;
}

void ConnectRoutine::RequestRoutine(const RequestModel& request, Completion completion,
                                    std::function<void()> retry) {
    Engine::HttpRequest http{.Url = GetUriText(request), .Timeout = UserBuildSettingConst::SERVER_TIMEOUT};
    if (request.MethodType == ConnectionMethod::GET) {
        http.Url += "?" + (request.Param.empty() ? std::string() : FormOf(request.Param)->Encode());
    } else {
        http.Form = FormOf(request.Param);
        http.Headers = request.IsAuth ? Sign(request, http.Url, *http.Form) : GetHeaders();
    }
    StartRoutine(RequestRun(
        Engine::HttpClient::Send(std::move(http)), request.ApiCategory + "/" + request.ApiFunction,
        request.IsBinary(),
        [this, key = &request, completion = std::move(completion)](int32_t status, const Json& reply,
                                                                   std::string_view bytes) {
            m_unanswered.erase(key);
            completion(status, reply, bytes);
        },
        std::move(retry)));
}

Engine::Routine ConnectRoutine::RequestRun(Engine::Ptr<HttpExchange> exchange, std::string name,
                                           bool isBinary, Completion completion,
                                           std::function<void()> retry) {
    while (!exchange->IsDone()) co_await Engine::NextFrame();

    const Engine::Ref<ErrorManager> errors = Library<ErrorManager>();
    int32_t status = StatusOf(*exchange);
    if (exchange->Status() == 503) {
        errors->OpenMaintenancePopup(status);
        co_return;
    }
    if (status == Status::ForbiddenUserAccess) {
        errors->OpenForbiddenUserAccessErrorPopup(status);
        co_return;
    }
    if (status == Status::TimedOut || (status == Status::NetworkError && !isBinary)) {
        errors->OpenRetryPopup(std::move(retry));
        co_return;
    }
    if (isBinary) {
        completion(status, {}, status == Status::Success ? exchange->Text() : std::string_view());
        co_return;
    }
    if (status == Status::IntentionalAccountDeleteRequestedUserAccess) {
        ForgetDeletedAccount();
        errors->OpenIntentionalDeleteRequestedUserAccessErrorPopup(status);
        co_return;
    }
    Json reply;
    if (status == Status::Success && !exchange->Text().empty()) {
        reply = Json::Parse(exchange->Text());
        // A hotel's login page, say: it must not pass for a success without data.
        const Json::Kind kind = reply.GetKind();
        if (kind != Json::Kind::Dictionary && kind != Json::Kind::List)
            status = Status::IllegalResponse;
        else if (reply.Has("status"))
            status = reply["status"].ToInt();
    }
    LogReply(name, reply);
    completion(status, reply, {});
}

} // namespace Core::Network
