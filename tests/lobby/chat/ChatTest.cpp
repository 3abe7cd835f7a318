#include "lobby/chat/ChatSocketController.h"
#include "lobby/chat/ChatUserController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
class Chat : public OnlinePlayerFixture
{
protected:
    void SetUp() override
    {
        OnlinePlayerFixture::SetUp();
        Frames(3);
        SignIn();
        std::optional<int> port;
        _network->GetAppropriateGameServerRequest("", [&](const auto* answer) { port = answer->serverSocketPort; });
        ASSERT_TRUE(WaitFor([&] { return port.has_value(); }));

        auto& object = Scenes::PersistentRoot().AddChild("Chat");
        object.SetActive(false);
        _users = object.Add<ChatUserController>();
        _users->_chatSocketController = _socket = object.Add<ChatSocketController>();
        object.SetActive(true);
        _socket->InitializeChatSocket("127.0.0.1", *port);
        _users->OnConnectChatComplete.Subscribe([this](bool) { _users->SendJoinChatRequest("Rex"); });
        _users->OnUpdateChatComplete.Subscribe([this](bool, const UpdateChatResponseMessageDTO* message)
        {
            const bool isOwn = message->chatMessagePayload.id == _users->ChatUserSessionId;
            (isOwn ? _own : _others) += message->chatMessagePayload.lastMessage + "\n";
        });
    }

    Ref<ChatSocketController> _socket;
    Ref<ChatUserController> _users;
    std::string _own;
    std::string _others;
};
} // namespace

TEST_F(Chat, BringsWordsToEverybodyAndAnswers)
{
    _users->ConnectChat();
    ASSERT_TRUE(WaitFor([this] { return _users->HasJoined(); }));
    EXPECT_EQ(_users->ChatUserSessionId, _user->GetUserId());
    EXPECT_EQ(_users->Others().size(), 6u);

    _users->SendSendMessageRequest("hi \xc3\xa4\"");
    EXPECT_TRUE(WaitFor([this] { return !_own.empty(); }));
    EXPECT_EQ(_own, "hi \xc3\xa4\"\n");

    _users->SendLeaveChatRequest();
    EXPECT_TRUE(WaitFor([this] { return !_users->HasJoined(); }));
}
