#include "features/chat/records/ChatSettingModel.h"

namespace CoreManager::Chat {

RECORD(ChatSettingModel, FIELD("channel", channel), FIELD("isConnect", isConnect));
RECORD(ChatIgnoreModel, FIELD("userCd", userCd), FIELD("userName", userName), FIELD("iconId", iconId));
RECORD(ChatIgnoreListModel, FIELD("target", target));

} // namespace CoreManager::Chat
