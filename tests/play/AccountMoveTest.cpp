#include "engine/input/InputDispatcher.h"
#include "engine/platform/Platform.h"
#include "framework/LibraryManager.h"
#include "player/account/AccountIntegrationManager.h"
#include "player/account/AccountTransferManager.h"
#include "tests/play/Tour.h"
#include "texts/AccountMessages.h"

#include <gtest/gtest.h>

namespace Play {

TEST(AccountMoveTest, MovesAnAccountFromAnotherPhone) {
    LocalServer server;
    const std::string password = "harbour-12";
    std::string code;
    {
        Tourist before(server, Engine::Window::Formats[0]);
        before.ComeHome();
        using CoreManager::Account::AccountTransferManager;
        Core::LibraryManager::Instance().GetLibrary<AccountTransferManager>()->TransferPrepare(
            password, [&](int32_t, const auto& prepared) { code = prepared->TransferId; });
        before.WaitUntil("the code has arrived", [&] { return !code.empty(); });
    }

    Tourist now(server, Engine::Window::Formats[0]); // on another phone
    now.WaitFor("ID：100000002", 60);
    now.WaitFor("Ui/Start", 60);
    now.Wait(1);
    now.Tap("サポート");
    now.Tap("データ引き継ぎ");
    now.Tap("引き継ぐ");
    now.Tap("戻る"); // the code is missing
    now.Wait(0.3f);
    now.Tap("TakeOver/Id");
    now.Type(code);
    now.Tap("TakeOver/Password");
    now.Type("wrong-12345..");
    now.Tap("引き継ぐ");
    now.WaitFor("８〜１２文字の引き継ぎパスワードを入力してください");
    now.Tap("Alert/Canvas/Window/Buttons/No");
    now.Wait(0.3f);
    now.Tap("TakeOver/Password");
    for (int i = 0; i < 3; ++i)
        Engine::InputDispatcher::Instance().PressKey(Engine::InputDispatcher::TextKey::Erase);
    now.Tap("引き継ぐ");
    now.WaitFor("引き継ぎコードまたは\n引き継ぎパスワードが\n正しくありません\n再度入力し直してください");
    EXPECT_EQ(now.TakeErrors(), std::vector<std::string>{"TransferPreview status: 12001"});
    now.Tap("Alert/Canvas/Window/Buttons/No");
    now.Wait(0.3f);
    now.Tap("TakeOver/Password");
    for (int i = 0; i < 10; ++i)
        Engine::InputDispatcher::Instance().PressKey(Engine::InputDispatcher::TextKey::Erase);
    now.Type(password);
    now.Tap("引き継ぐ");
    now.WaitFor("はい");
    now.Wait(0.5f);
    now.Look("TakeOverConfirm");
    now.Tap("はい");
    now.Tap("確認");
    now.WaitFor("ID：100000001", 60);
    now.ComeHome();
}

TEST(AccountMoveTest, MovesAnAccountFromAnotherPlatform) {
    LocalServer server;
    const std::string password = "harbour-12";
    std::string code;
    {
        Tourist before(server, Engine::Window::Formats[0]);
        before.ComeHome();
        using CoreManager::Account::AccountIntegrationManager;
        Core::LibraryManager::Instance().GetLibrary<AccountIntegrationManager>()->IntegratePrepare(
            password, [&](int32_t, const auto& prepared) { code = prepared->IntegrateId; });
        before.WaitUntil("the code has arrived", [&] { return !code.empty(); });
    }

    Tourist now(server, Engine::Window::Formats[0]);
    now.WaitFor("Ui/Start", 60);
    now.Wait(1);
    now.Tap("サポート");
    now.Tap("データ連携");
    now.Tap("Alert/Canvas/Window/Buttons/Yes"); // the warning
    now.Tap("Integrate/Id");
    now.Type("nobody");
    now.Tap("Integrate/Password");
    now.Type(password);
    now.Tap("送信");
    now.Tap("確認"); // there is no such code
    now.Wait(0.3f);
    now.Tap("Integrate/Id");
    for (int i = 0; i < 6; ++i)
        Engine::InputDispatcher::Instance().PressKey(Engine::InputDispatcher::TextKey::Erase);
    now.Type(code);
    now.Tap("送信");
    now.WaitFor("はい"); // asks whether this is the account
    // The network fails before the last step. Trying again repeats that step instead of starting over.
    server.Faults().Next("accountIntegrate/lumexToPhone/execute", Server::Fault::Late(60));
    now.Tap("はい");
    struct Offline : Engine::Platform {
        bool IsOnline(const std::string&) const override { return false; }
    };
    Engine::Platform::SetCurrent(std::make_shared<Offline>());
    server.Faults().Clear(); // now the reply arrives
    now.WaitFor("通信に失敗しました\n通信環境の良い場所で再度お試しください");
    Engine::Platform::SetCurrent(std::make_shared<Engine::Platform>());
    now.Tap("Alert/Canvas/Window/Buttons/No");
    now.Wait(0.3f);
    now.Tap("送信");
    now.WaitFor(Gui::MessageConstants::CompleteIntegration);
    now.Tap("はい");
    now.WaitFor("ID：100000001", 60);
}

} // namespace Play
