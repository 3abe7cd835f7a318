#include <gtest/gtest.h>

#include <random>

#include "backend/records/User.h"
#include "lobby/chat/ChatMessages.h"
#include "tests/lobby/link/Datagram.h"

namespace
{
// Changes, adds and cuts off bytes, and puts numbers where others were that no record expects.
class Stranger
{
public:
    std::string Spoil(std::string text)
    {
        for (int changes = 1 + Below(4); changes > 0; --changes)
        {
            const size_t place = Below(text.size() + 1);
            const size_t number = text.find_first_of("0123456789", place);
            if (number != text.npos && Below(2) == 0)
                text.replace(number, text.find_first_not_of("0123456789", number) - number, Numbers[Below(std::size(Numbers))]);
            else
                text.replace(place, Below(8), Pieces[Below(std::size(Pieces))]);
        }
        return text;
    }

private:
    static constexpr std::string_view Numbers[] = {
        "1.2345678901234567e-341", "4.9e-324", "1e-99999999999", "1e308", "-1e309", "3.5e38", "0.5", "1e", "-", "00", "NaN",
        "-1", "256", "65536", "2147483648", "-2147483649", "9223372036854775808", "-9223372036854775809", "99999999999999999999"};
    static constexpr std::string_view Pieces[] = {
        "", "\"", "{", "}", "[", "]", "[[[[[[[[[[", ",", ":", "null", "{}", "\\", "\\ud83d", "\xff", "\x7f\xff\xff\xff", {"\0\0", 2}};

    size_t Below(size_t count) { return _random() % count; }

    std::mt19937 _random{1};
};

template <class Record>
void ReadJson(const std::string& text)
{
    Record record;
    if (FromJson(text, record))
        EXPECT_TRUE(FromJson(ToJson(record), record)) << text;
}

template <class Message>
void ReadDatagram(std::string bytes)
{
    Serializer reader(SerializationMode::Read, {reinterpret_cast<uint8_t*>(bytes.data()), bytes.size()});
    try
    {
        Message::Deserialize(reader);
    }
    catch (const std::exception&) // told as an error of the connection
    {
    }
}
}

// With sanitizers this finds what a plain run doesn't.
TEST(Strangers, MaySendWhateverTheyLike)
{
    User player("45", 1'700'000'000);
    player.PetInventory.assign(2, std::make_shared<PetDTO>());
    JoinChatSelfResponseMessageDTO chat;
    chat.otherChatUsers.resize(2, {"id", "Rex"});
    UpdateLobbyClientStateResponseMessageDTO clients;
    clients.lobbyClientIds = {"first", "second"};
    clients.lobbyClients.resize(2);
    UpdateLobbyWorldStateResponseMessageDTO places;
    places.lobbyWorldStatePayloads.resize(3);

    Stranger stranger;
    for (int i = 0; i < 5'000; ++i)
    {
        ReadJson<User>(stranger.Spoil(ToJson(player)));
        ReadJson<JoinChatSelfResponseMessageDTO>(stranger.Spoil(ToJson(chat)));
        ReadDatagram<UpdateLobbyClientStateResponseMessageDTO>(stranger.Spoil(Datagram(clients)));
        ReadDatagram<UpdateLobbyWorldStateResponseMessageDTO>(stranger.Spoil(Datagram(places)));
    }
}
