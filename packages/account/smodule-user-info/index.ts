export {
  getUserInfoFromEnv,
  getUserInfoReadyFromEnv,
  getUserInfoReadyFromEnvOptional,
  isOlvaIdMissing,
  isUserAuthorizedByOlvaIdFromEnv,
  isUserAuthorizedByOlvaIdFromStateProvider,
  makeSharedUserInfo,
  publicApiUserInfo,
  spawnUserInfoModule,
} from './src/api';
export {
  EMsgType,
  makeRefreshUserInfoMsg,
  makeSetUserInfoMsg,
  makeSubscribeMsg,
  makeUnsubscribeMsg,
  makeUpdateAuthorizationMsg,
  refreshIfRequired,
} from './src/messages';
export {instanceModuleId, moduleDefinition} from './src/module';
export {formatPhoneNumber, formatUser, isUserAuthorizedByOlvaId, makePhoneForDisplay} from './src/record';
export {getCustomerSegmentationStateFromEnv, publicApiCustomerSegmentation} from './src/segments/api';
export {customerSegmentation, instanceModuleId as moduleIdCustomerSegmentation} from './src/segments/ids';
export {selectUserSegments} from './src/segments/state';
export type {UserInfo} from './src/server';
export {EAttachedServices, UserInfoResponseHttpSchema, UserInfoResponseSchema} from './src/server';
export type {State as UserInfoState} from './src/state';
export {
  EState,
  EState as EUserInfoState,
  getUserInfoFromState,
  isLoadedUserInfoState,
  makeEmptyState,
  makeErrorState,
  makeLoadedState,
  makeLoadingState,
} from './src/state';
export type {UserChanges} from './src/user/changes';
export {
  createUserContainer,
  createUserInfoQuery,
  createUserInfoUseCase,
  getUserContainer,
} from './src/user/container';
export {initUserHandlers} from './src/user/requests';
export {createUserInfoModule} from './src/user/store';
export type {User} from './src/user/user';
export {createUser} from './src/user/user';
