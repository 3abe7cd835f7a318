// One operation for each thing that the back end can be asked for: it fills the record and sends it.
#include "backend/requests/NetworkController.h"

namespace
{
std::vector<PowerUpDataDTO> ToDTOs(const std::vector<PowerUpData>& powerUps)
{
    std::vector<PowerUpDataDTO> records;
    for (const auto& powerUp : powerUps)
        records.push_back({powerUp.PowerUpType, powerUp.PowerUpAmount});
    return records;
}

SyncItemRequestDTO BaseOf(const BaseServerSyncItem& item)
{
    return {item.ServerSyncType, item.Id, item.Timestamp};
}

SyncCrystalTransactionItemRequestDTO ToDTO(const CrystalTransactionServerSyncItem& item)
{
    return {BaseOf(item), item.CrystalTransactionType, item.CrystalAmount};
}

SyncGoldTransactionItemRequestDTO ToDTO(const GoldTransactionServerSyncItem& item)
{
    return {BaseOf(item), item.GoldTransactionType, item.GoldAmount};
}

SyncLevelEndItemRequestDTO ToDTO(const LevelEndServerSyncItem& item)
{
    return {BaseOf(item),
            item.MinigameType,
            item.CrystalAmount,
            item.Score,
            item.WeeklyScore,
            *item.ClaimWeeklyMinigameLeaderboardRewardIdList,
            ToDTOs(item.ChangePowerUpsAmountsList)};
}

template <class Item>
auto ToDTOs(const std::vector<Item>& items)
{
    std::vector<decltype(ToDTO(items.front()))> records;
    for (const auto& item : items)
        records.push_back(ToDTO(item));
    return records;
}
} // namespace

void NetworkController::RegisterRequest(const RegisterRequestDTO& user, AnswerCallback<RegisterResponseDTO> onComplete)
{
    Send(_operations.Register, user, std::move(onComplete));
}

void NetworkController::LoginRequest(const std::string& advertisementId, const std::string& currentApplicationVersion,
                                     const std::vector<PowerUpData>& changePowerUpsAmountsList,
                                     AnswerCallback<LoginResponseDTO> onComplete)
{
    SendInTurn(_operations.Login, {{}, advertisementId, currentApplicationVersion, ToDTOs(changePowerUpsAmountsList)},
               std::move(onComplete));
}

void NetworkController::DeleteUserAuthRequest(AnswerCallback<DeleteUserAuthResponseDTO> onComplete)
{
    Send(_operations.DeleteUserAuth, {}, std::move(onComplete));
}

void NetworkController::GetUserFromFacebookIdRequest(const std::string& facebookId,
                                                     const SecretText& facebookAccessToken,
                                                     AnswerCallback<GetUserFromFacebookIdResponseDTO> onComplete)
{
    Send(_operations.GetUserFromFacebookId, {{}, facebookId, facebookAccessToken}, std::move(onComplete));
}

void NetworkController::GetUserFromAppleIdRequest(const std::string& appleUserId, const SecretText& appleIdentityToken,
                                                  AnswerCallback<GetUserFromAppleIdResponseDTO> onComplete)
{
    Send(_operations.GetUserFromAppleId, {{}, appleUserId, appleIdentityToken}, std::move(onComplete));
}

void NetworkController::GetUserFromGoogleIdRequest(const std::string& googleUserId, const SecretText& googleIdToken,
                                                   AnswerCallback<GetUserFromGoogleIdResponseDTO> onComplete)
{
    Send(_operations.GetUserFromGoogleId, {{}, googleUserId, googleIdToken}, std::move(onComplete));
}

void NetworkController::RecoverAlphaRequest(const std::string& email, const SecretText& password,
                                            AnswerCallback<RecoverAlphaResponseDTO> onComplete)
{
    Send(_operations.RecoverAlpha, {{}, email, password}, std::move(onComplete));
}

void NetworkController::LinkFacebookRequest(const std::string& facebookId, const SecretText& facebookAccessToken,
                                            AnswerCallback<LinkFacebookResponseDTO> onComplete)
{
    Send(_operations.LinkFacebook, {{}, facebookId, facebookAccessToken}, std::move(onComplete));
}

void NetworkController::UnlinkFacebookRequest(AnswerCallback<UnlinkFacebookResponseDTO> onComplete)
{
    Send(_operations.UnlinkFacebook, {}, std::move(onComplete));
}

void NetworkController::LinkAppleRequest(const std::string& appleUserId, const SecretText& appleIdentityToken,
                                         const SecretText& appleAuthorizationCode,
                                         AnswerCallback<LinkAppleResponseDTO> onComplete)
{
    Send(_operations.LinkApple, {{}, appleUserId, appleIdentityToken, appleAuthorizationCode}, std::move(onComplete));
}

void NetworkController::UnlinkAppleRequest(AnswerCallback<UnlinkAppleResponseDTO> onComplete)
{
    Send(_operations.UnlinkApple, {}, std::move(onComplete));
}

void NetworkController::LinkGoogleRequest(const std::string& googleUserId, const SecretText& googleIdToken,
                                          AnswerCallback<LinkGoogleResponseDTO> onComplete)
{
    Send(_operations.LinkGoogle, {{}, googleUserId, googleIdToken}, std::move(onComplete));
}

void NetworkController::UnlinkGoogleRequest(AnswerCallback<UnlinkGoogleResponseDTO> onComplete)
{
    Send(_operations.UnlinkGoogle, {}, std::move(onComplete));
}

void NetworkController::SetExtraInfoRequest(const std::string& nickname,
                                            AnswerCallback<SetExtraInfoResponseDTO> onComplete)
{
    Send(_operations.SetExtraInfo, {{}, nickname}, std::move(onComplete));
}

void NetworkController::SetNicknameRequest(const std::string& nickname,
                                           AnswerCallback<SetNicknameResponseDTO> onComplete)
{
    Send(_operations.SetNickname, {{}, nickname}, std::move(onComplete));
}

void NetworkController::SetMinigameHighScoreRequest(int score, MinigameTypes minigameType,
                                                    AnswerCallback<SetMinigameHighScoreResponseDTO> onComplete)
{
    SendInTurn(_operations.SetMinigameHighScore, {{}, score, minigameType}, std::move(onComplete));
}

void NetworkController::ClaimDailyGiftRequest(DailyGiftTypes dailyGiftType,
                                              AnswerCallback<ClaimDailyGiftResponseDTO> onComplete)
{
    SendInTurn(_operations.ClaimDailyGift, {{}, dailyGiftType}, std::move(onComplete));
}

void NetworkController::ClaimPowerUpWithRewardedVideoRequest(
    PowerUpTypes powerUpType, const std::vector<PowerUpData>& changePowerUpsAmountsList,
    AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> onComplete)
{
    SendInTurn(_operations.ClaimPowerUpWithRewardedVideo, {{}, powerUpType, ToDTOs(changePowerUpsAmountsList)},
               std::move(onComplete));
}

void NetworkController::GetWeeklyMinigameLeaderboardInfoRequest(
    AnswerCallback<GetWeeklyMinigameLeaderboardInfoResponseDTO> onComplete)
{
    SendInTurn(_operations.GetWeeklyMinigameLeaderboardInfo, {}, std::move(onComplete));
}

void NetworkController::ClaimWeeklyMinigameLeaderboardRewardRequest(
    const std::vector<std::string>& claimWeeklyMinigameLeaderboardRewardIdList,
    AnswerCallback<ClaimWeeklyMinigameLeaderboardRewardResponseDTO> onComplete)
{
    Send(_operations.ClaimWeeklyMinigameLeaderboardReward, {{}, claimWeeklyMinigameLeaderboardRewardIdList},
         std::move(onComplete));
}

void NetworkController::SetEquippedPetIdRequest(const std::string& equippedPetId,
                                                AnswerCallback<SetEquippedPetIdResponseDTO> onComplete)
{
    Send(_operations.SetEquippedPetId, {{}, equippedPetId}, std::move(onComplete));
}

void NetworkController::GetPetInventoryForwardWithPaginationRequest(
    PetInventorySortModes petInventorySortMode, const std::string& startAfterPetId,
    AnswerCallback<GetPetInventoryForwardWithPaginationResponseDTO> onComplete)
{
    Send(_operations.GetPetInventoryForwardWithPagination, {{}, petInventorySortMode, startAfterPetId},
         std::move(onComplete));
}

void NetworkController::GetPetInventoryBackwardWithPaginationRequest(
    PetInventorySortModes petInventorySortMode, const std::string& endBeforePetId,
    AnswerCallback<GetPetInventoryBackwardWithPaginationResponseDTO> onComplete)
{
    Send(_operations.GetPetInventoryBackwardWithPagination, {{}, petInventorySortMode, endBeforePetId},
         std::move(onComplete));
}

void NetworkController::GetPetLeaderboardRequest(AnswerCallback<GetPetLeaderboardResponseDTO> onComplete)
{
    Send(_operations.GetPetLeaderboard, {}, std::move(onComplete));
}

void NetworkController::GetPetRequest(const std::string& petId, AnswerCallback<GetPetResponseDTO> onComplete)
{
    Send(_operations.GetPet, {{}, petId}, std::move(onComplete));
}

void NetworkController::ChangePetNameRequest(const std::string& petId, const std::string& petName,
                                             AnswerCallback<ChangePetNameResponseDTO> onComplete)
{
    Send(_operations.ChangePetName, {{}, petId, petName}, std::move(onComplete));
}

void NetworkController::OpenEggRequest(PetEggTypes petEggType, AnswerCallback<OpenEggResponseDTO> onComplete)
{
    SendInTurn(_operations.OpenEgg, {{}, petEggType}, std::move(onComplete));
}

void NetworkController::SyncCrystalTransactionItemListRequest(
    const std::vector<CrystalTransactionServerSyncItem>& crystalTransactionServerSyncItems,
    AnswerCallback<SyncCrystalTransactionItemListResponseDTO> onComplete)
{
    SendInTurn(_operations.SyncCrystalTransactionItemList, {{}, ToDTOs(crystalTransactionServerSyncItems)},
               std::move(onComplete));
}

void NetworkController::SyncGoldTransactionItemListRequest(
    const std::vector<GoldTransactionServerSyncItem>& goldTransactionServerSyncItems,
    AnswerCallback<SyncGoldTransactionItemListResponseDTO> onComplete)
{
    SendInTurn(_operations.SyncGoldTransactionItemList, {{}, ToDTOs(goldTransactionServerSyncItems)}, std::move(onComplete));
}

void NetworkController::SyncLevelEndItemListRequest(const std::vector<LevelEndServerSyncItem>& levelEndServerSyncItems,
                                                    AnswerCallback<SyncLevelEndItemListResponseDTO> onComplete)
{
    SendInTurn(_operations.SyncLevelEndItemList, {{}, ToDTOs(levelEndServerSyncItems)}, std::move(onComplete));
}

void NetworkController::GetAppropriateGameServerRequest(const std::string& regionId,
                                                        AnswerCallback<GetAppropriateGameServerResponseDTO> onComplete)
{
    Send(_operations.GetAppropriateGameServer, {{}, regionId}, std::move(onComplete));
}

void NetworkController::GetMinigameLeaderboardsRequest(MinigameTypes minigameType,
                                                       AnswerCallback<GetMinigameLeaderboardsResponseDTO> onComplete)
{
    Send(_operations.GetMinigameLeaderboards, {{}, minigameType}, std::move(onComplete));
}

void NetworkController::GetWeeklyMinigameWinningLeaderboardRequest(
    const std::string& weeklyMinigameLeaderboardBaseId, MinigameTypes minigameType,
    AnswerCallback<GetWeeklyMinigameWinningLeaderboardResponseDTO> onComplete)
{
    Send(_operations.GetWeeklyMinigameWinningLeaderboard, {{}, weeklyMinigameLeaderboardBaseId, minigameType},
         std::move(onComplete));
}
