#pragma once
#include "backend/messages/AccountMessages.h"
#include "backend/messages/LeaderboardMessages.h"
#include "backend/messages/PetMessages.h"
#include "backend/messages/SignInMessages.h"
#include "backend/messages/SocialMessages.h"
#include "backend/messages/SyncMessages.h"
#include "backend/requests/Operation.h"

// Everything that the back end can be asked for. NetworkController asks.
struct BackEndOperations
{
    Operation<RegisterRequestDTO, RegisterResponseDTO> Register{"user/registerUserV5"};
    Operation<LoginRequestDTO, LoginResponseDTO> Login{"user/loginUserV5"};
    Operation<DeleteUserAuthRequestDTO, DeleteUserAuthResponseDTO> DeleteUserAuth{"user/deleteUserAuth"};

    Operation<GetUserFromFacebookIdRequestDTO, GetUserFromFacebookIdResponseDTO> GetUserFromFacebookId{
        "user/getUserFromFacebookId"};
    Operation<GetUserFromAppleIdRequestDTO, GetUserFromAppleIdResponseDTO> GetUserFromAppleId{
        "user/getUserFromAppleId"};
    Operation<GetUserFromGoogleIdRequestDTO, GetUserFromGoogleIdResponseDTO> GetUserFromGoogleId{
        "user/getUserFromGoogleId"};
    Operation<RecoverAlphaRequestDTO, RecoverAlphaResponseDTO> RecoverAlpha{"user/recoverAlpha"};
    Operation<LinkFacebookRequestDTO, LinkFacebookResponseDTO> LinkFacebook{"user/linkFacebook"};
    Operation<UnlinkFacebookRequestDTO, UnlinkFacebookResponseDTO> UnlinkFacebook{"user/unlinkFacebook"};
    Operation<LinkAppleRequestDTO, LinkAppleResponseDTO> LinkApple{"user/linkApple"};
    Operation<UnlinkAppleRequestDTO, UnlinkAppleResponseDTO> UnlinkApple{"user/unlinkApple"};
    Operation<LinkGoogleRequestDTO, LinkGoogleResponseDTO> LinkGoogle{"user/linkGoogle"};
    Operation<UnlinkGoogleRequestDTO, UnlinkGoogleResponseDTO> UnlinkGoogle{"user/unlinkGoogle"};

    Operation<SetNicknameRequestDTO, SetExtraInfoResponseDTO> SetExtraInfo{"user/setExtraInfo"};
    Operation<SetNicknameRequestDTO, SetNicknameResponseDTO> SetNickname{"user/setNicknameWithCheck"};
    Operation<SetMinigameHighScoreRequestDTO, SetMinigameHighScoreResponseDTO> SetMinigameHighScore{
        "user/setMinigameHighScore"};
    Operation<ClaimDailyGiftRequestDTO, ClaimDailyGiftResponseDTO> ClaimDailyGift{"user/claimDailyGift"};
    Operation<ClaimPowerUpWithRewardedVideoRequestDTO, ClaimPowerUpWithRewardedVideoResponseDTO>
        ClaimPowerUpWithRewardedVideo{"user/claimPowerUpWithRewardedVideo"};
    Operation<GetWeeklyMinigameLeaderboardInfoRequestDTO, GetWeeklyMinigameLeaderboardInfoResponseDTO>
        GetWeeklyMinigameLeaderboardInfo{"user/getWeeklyMinigameLeaderboardInfo"};
    Operation<ClaimWeeklyMinigameLeaderboardRewardRequestDTO, ClaimWeeklyMinigameLeaderboardRewardResponseDTO>
        ClaimWeeklyMinigameLeaderboardReward{"user/claimWeeklyMinigameLeaderboardReward"};

    Operation<SetEquippedPetIdRequestDTO, SetEquippedPetIdResponseDTO> SetEquippedPetId{"user/setEquippedPetId"};
    Operation<GetPetInventoryForwardWithPaginationRequestDTO, GetPetInventoryForwardWithPaginationResponseDTO>
        GetPetInventoryForwardWithPagination{"user/getPetInventoryForwardWithPagination"};
    Operation<GetPetInventoryBackwardWithPaginationRequestDTO, GetPetInventoryBackwardWithPaginationResponseDTO>
        GetPetInventoryBackwardWithPagination{"user/getPetInventoryBackwardWithPagination"};
    Operation<GetPetLeaderboardRequestDTO, GetPetLeaderboardResponseDTO> GetPetLeaderboard{"user/getPetLeaderboardV2"};
    Operation<GetPetRequestDTO, GetPetResponseDTO> GetPet{"user/getPet"};
    Operation<ChangePetNameRequestDTO, ChangePetNameResponseDTO> ChangePetName{"user/changePetNameWithCheck"};
    Operation<OpenEggRequestDTO, OpenEggResponseDTO> OpenEgg{"user/openEggV2"};

    Operation<SyncCrystalTransactionItemListRequestDTO, SyncCrystalTransactionItemListResponseDTO>
        SyncCrystalTransactionItemList{"sync/syncCrystalTransactionItemListV1"};
    Operation<SyncGoldTransactionItemListRequestDTO, SyncGoldTransactionItemListResponseDTO>
        SyncGoldTransactionItemList{"sync/syncGoldTransactionItemListV1"};
    Operation<SyncLevelEndItemListRequestDTO, SyncLevelEndItemListResponseDTO> SyncLevelEndItemList{
        "sync/syncLevelEndItemListV2"};

    Operation<GetAppropriateGameServerRequestDTO, GetAppropriateGameServerResponseDTO> GetAppropriateGameServer{
        "matchmaker/getAppropriateGameServer"};
    Operation<GetMinigameLeaderboardsRequestDTO, GetMinigameLeaderboardsResponseDTO> GetMinigameLeaderboards{
        "leaderboard/getMinigameLeaderboards"};
    Operation<GetWeeklyMinigameWinningLeaderboardRequestDTO, GetWeeklyMinigameWinningLeaderboardResponseDTO>
        GetWeeklyMinigameWinningLeaderboard{"leaderboard/getWeeklyMinigameWinningLeaderboard"};
};
