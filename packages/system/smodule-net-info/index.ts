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
export {getIsInternetReachable, getNetInfoState, makeNotReadyState, makeUpdateState} from './src/state';
