#pragma once

#include "features/quest/records/QuestPlayRegistModel.h"
#include "features/quest/records/UserQuestModel.h"

#include <functional>
#include <optional>

namespace Gui::Quest {

class QuestView;

// Decides which window the quest scene opens with, by what others have left on the blackboard. The first of
// these that is there counts, and all of them are gone then:
//
//     PrevQuestData      back from a battle: where that was, or what it has opened
//     BarrackToQuestKey  a quest that gives what is wanted elsewhere
//     HomeToQuestViewKey a kind of quests
//     nothing            the choice between the kinds
class QuestEntry {
public:
    using QuestPlayRegistModel = CoreManager::Quest::QuestPlayRegistModel;
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    explicit QuestEntry(QuestView& view) : m_view(view) {}

    // The next list of quests is the one with this quest, and begins with it.
    static void AimAt(int32_t questId);

    // Taken before the server is asked: a refused visit leaves nothing behind for the next one.
    struct Order {
        static Order Take();

        Engine::Ptr<QuestPlayRegistModel> Played;
        std::optional<Core::QuestCategory> Category;
        Engine::Ptr<UserQuestModel> Target;
    };
    void Begin(const Order& order);
    void OpenPrevQuest(const QuestPlayRegistModel& played);
    // The window stands: away with the loading window, and music.
    using Callback = std::function<void()>;
    void Uncover(Callback uncovered = {});

private:
    void Open(Core::QuestCategory category);
    void OpenTarget(const UserQuestModel& target);

    QuestView& m_view;
};

} // namespace Gui::Quest
