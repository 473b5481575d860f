#include "features/vote/records/VoteMasterModel.h"

namespace CoreManager::Vote {

RECORD(VoteMainMasterModel, FIELD("master_id", MasterId), FIELD("name", Name), FIELD("open_type", OpenType),
       FIELD("open_condition", OpenCondition), FIELD("from_date", FromDate), FIELD("to_date", ToDate),
       FIELD("to_date_end", ToDateEnd), FIELD("aggregate_time", AggregateTime),
       FIELD("vote_item_id", VoteItemId), FIELD("vote_item_kind", VoteItemKind),
       FIELD("list_group_id", ListGroupId));

RECORD(VoteListMasterModel, FIELD("list_group_id", ListGroupId), FIELD("init_order", InitOrder),
       FIELD("character_id", CharacterId), FIELD("vote_name", VoteName));

RECORD(VoteMasterModel, FIELD("VoteMain", VoteMainMasters), FIELD("VoteList", VoteListMasters));

} // namespace CoreManager::Vote
