import { ServerFacade } from '../server/server-facade';

/** Requests to the operations server; they do nothing on platforms without one. */
export const {
  append_share_info,
  get_share_info,
  get_shared_rewards,
  get_ucode,
  get_world_rank,
  update_level_info,
  update_user_data,
  explain_platform_data,
  feed_finish,
  feed_setting,
  reportJdGameData,
  reportLog,
  requestHttp,
} = ServerFacade;
