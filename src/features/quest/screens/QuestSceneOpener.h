#pragma once

#include "features/quest/records/QuestPlayRegistModel.h"
#include "features/quest/records/UserQuestModel.h"

#include <functional>
#include <optional>

namespace Gui::Quest {

class QuestView;

// Decides which window the quest scene opens first, from the values that other scenes have left in the
// DataManager. The first of these keys that is set counts; all of them are removed:
//
//     PrevQuestData      after a battle: the quest just played, or the one it has unlocked
//     BarrackToQuestKey  a main story quest that another screen leads to (special ones use the next key)
//     HomeToQuestViewKey a kind of quests
//     none               the choice between the kinds
class QuestSceneOpener {
public:
    using QuestPlayRegistModel = CoreManager::Quest::QuestPlayRegistModel;
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    explicit QuestSceneOpener(QuestView& view) : m_view(view) {}

    // Makes the next list of special quests open with this quest selected.
    static void PreselectQuest(int32_t questId);

    // The values that other scenes have left. They are taken before the request to the server, so that a
    // refused visit leaves nothing behind for the next one.
    struct StartValues {
        static StartValues Take();

        Engine::Ptr<QuestPlayRegistModel> Played;
        std::optional<Core::QuestCategory> Category;
        Engine::Ptr<UserQuestModel> Target;
    };
    void Begin(const StartValues& startValues);
    void OpenPrevQuest(const QuestPlayRegistModel& played);
    using Callback = std::function<void()>;
    // Starts the music and closes the loading window. Called when the first window is ready.
    void FinishLoading(Callback closed = {});

private:
    void Open(Core::QuestCategory category);
    void OpenTarget(const UserQuestModel& target);

    QuestView& m_view;
};

} // namespace Gui::Quest
