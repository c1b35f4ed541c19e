export {
  getIp,
  getIsInternetReachableFromEnv,
  instanceModuleId,
  makeSharedNetInfo,
  moduleId,
  publicApiNetInfo,
  spawnNetInfoModule,
  subscribeIsInternetReachable,
} from './src/api';
export type {InternetStatus} from './src/messages';
export {
  MsgType,
  makeAddSubscriberMsg,
  makeReceiveInternetStatusMsg,
  makeReceiveIpAddressMsg,
  makeRemoveSubscriberMsg,
} from './src/messages';
export type {NetInfo, State as NetInfoState} from './src/state';
export {getIsInternetReachable, getNetInfoState, makeNotReadyState, makeUpdateState} from './src/state';
