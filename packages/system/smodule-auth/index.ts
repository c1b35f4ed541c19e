export {regCustomerData} from './src/customer-data';
export {
  compatApi,
  getIsAuthorizedFromEnv,
  makeSharedAuth,
  publicAuthApi,
  selectIsAuthorizedFromStateProvider,
  spawnModule,
} from './src/token/api';
export type {Session} from './src/token/messages';
export {makeLogoutMsg, makeSetSession} from './src/token/messages';
export {instanceModuleId, moduleDefinition} from './src/token/module';
export {makeSetupAuthPreconditions} from './src/token/preconditions';
export type {State as AuthState} from './src/token/state';
export {
  EStateType,
  isAuthorized,
  isSessionRefused,
  makeReadyState,
  selectAccessToken,
} from './src/token/state';
export {
  waitForTokenWrites as whenSessionStored,
  waitForTokenWritesBriefly as whenSessionSettled,
} from './src/token/token-writes';
export {
  getUserIdFromEnv,
  makeSharedUserId,
  publicUserIdApi,
  spawnOrGetUserIdStore,
  spawnUserIdModule,
} from './src/user-id/api';
export {makeSetUserIdMsg as __dangerousMakeSetUserIdMsg} from './src/user-id/messages';
export {userIdInstanceModuleId} from './src/user-id/module';
export {EState as EUserIdState, getUserId} from './src/user-id/state';
