#include "backend/account/UserController.h"

#include <algorithm>

// The three queues work alike.
namespace
{
template <class Queue>
auto Find(Queue& queue, const std::string& id)
{
    return std::ranges::find(queue, id, &Queue::value_type::Id);
}

template <class Item>
std::optional<Item> ItemWithId(const std::vector<Item>& queue, const std::string& id)
{
    const auto found = Find(queue, id);
    return found != queue.end() ? std::optional(*found) : std::nullopt;
}

template <class Item>
std::vector<Item> NewestItems(const std::vector<Item>& queue, int count)
{
    const int taken = std::clamp<int>(count, 0, queue.size());
    return {queue.rbegin(), queue.rbegin() + taken};
}

// These answer whether there is something to save.

template <class Item>
bool AddItem(std::vector<Item>& queue, const Item& item)
{
    if (Find(queue, item.Id) != queue.end())
        return false;
    queue.push_back(item);
    return true;
}

template <class Item>
bool RemoveNewestItems(std::vector<Item>& queue, int count)
{
    const bool wasFilled = !queue.empty();
    queue.resize(queue.size() - std::clamp<int>(count, 0, queue.size()));
    return wasFilled;
}

template <class Item>
bool RemoveItems(std::vector<Item>& queue, const std::vector<std::string>& ids)
{
    const bool wasFilled = !queue.empty();
    for (const auto& id : ids)
        if (const auto found = Find(queue, id); found != queue.end())
            queue.erase(found);
    return wasFilled;
}
}

void UserController::AddCrystalTransactionServerSyncItem(const CrystalTransactionServerSyncItem& item)
{
    if (AddItem(_localUserData.CrystalTransactionServerSyncItems, item))
        SaveUserDataToLocal();
}

void UserController::AddGoldTransactionServerSyncItem(const GoldTransactionServerSyncItem& item)
{
    if (AddItem(_localUserData.GoldTransactionServerSyncItems, item))
        SaveUserDataToLocal();
}

void UserController::AddLevelEndServerSyncItem(const LevelEndServerSyncItem& item)
{
    if (AddItem(_localUserData.LevelEndServerSyncItems, item))
        SaveUserDataToLocal();
}

std::optional<CrystalTransactionServerSyncItem>
UserController::GetCrystalTransactionServerSyncItemWithId(const std::string& id) const
{
    return ItemWithId(_localUserData.CrystalTransactionServerSyncItems, id);
}

std::optional<GoldTransactionServerSyncItem>
UserController::GetGoldTransactionServerSyncItemWithId(const std::string& id) const
{
    return ItemWithId(_localUserData.GoldTransactionServerSyncItems, id);
}

std::optional<LevelEndServerSyncItem> UserController::GetLevelEndServerSyncItemWithId(const std::string& id) const
{
    return ItemWithId(_localUserData.LevelEndServerSyncItems, id);
}

std::vector<CrystalTransactionServerSyncItem>
UserController::GetCrystalTransactionServerSyncItemsWithCount(int getCount) const
{
    return NewestItems(_localUserData.CrystalTransactionServerSyncItems, getCount);
}

std::vector<GoldTransactionServerSyncItem>
UserController::GetGoldTransactionServerSyncItemsWithCount(int getCount) const
{
    return NewestItems(_localUserData.GoldTransactionServerSyncItems, getCount);
}

std::vector<LevelEndServerSyncItem> UserController::GetLevelEndServerSyncItemsWithCount(int getCount) const
{
    return NewestItems(_localUserData.LevelEndServerSyncItems, getCount);
}

void UserController::RemoveCrystalTransactionServerSyncItemsWithCount(int removeCount)
{
    if (RemoveNewestItems(_localUserData.CrystalTransactionServerSyncItems, removeCount))
        SaveUserDataToLocal();
}

void UserController::RemoveGoldTransactionServerSyncItemsWithCount(int removeCount)
{
    if (RemoveNewestItems(_localUserData.GoldTransactionServerSyncItems, removeCount))
        SaveUserDataToLocal();
}

void UserController::RemoveLevelEndServerSyncItemsWithCount(int removeCount)
{
    if (RemoveNewestItems(_localUserData.LevelEndServerSyncItems, removeCount))
        SaveUserDataToLocal();
}

void UserController::RemoveCrystalTransactionServerSyncItemsWithIdList(const std::vector<std::string>& ids)
{
    if (RemoveItems(_localUserData.CrystalTransactionServerSyncItems, ids))
        SaveUserDataToLocal();
}

void UserController::RemoveGoldTransactionServerSyncItemsWithIdList(const std::vector<std::string>& ids)
{
    if (RemoveItems(_localUserData.GoldTransactionServerSyncItems, ids))
        SaveUserDataToLocal();
}

void UserController::RemoveLevelEndServerSyncItemsWithIdList(const std::vector<std::string>& ids)
{
    if (RemoveItems(_localUserData.LevelEndServerSyncItems, ids))
        SaveUserDataToLocal();
}
