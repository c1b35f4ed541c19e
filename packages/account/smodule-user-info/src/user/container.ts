import type {Query, QueryContainer} from '@lmco/core-models';
import {queryContainer as createQueryContainer} from '@lmco/core-models';
import type {Observable} from '@lmco/core-utils';
import {map, pick} from '@lmco/core-utils';
import type {BaseApiClient} from '@lmco/smodule-http';
import {apiClient as appClient} from '@lmco/smodule-http';
import type {Auth} from '@lmco/smodule-session';
import {getAuth} from '@lmco/smodule-session';
import type {UserInfo} from '../server';
import type {UserChanges} from './changes';
import {initUserHandlers} from './requests';
import type {UserStore} from './store';
import {createUserInfoModule} from './store';
import type {User} from './user';
import {createUser} from './user';

export const createUserInfoQuery =
  <Data>({
    queryContainer,
    fetchFn,
  }: {
    readonly queryContainer: QueryContainer;
    readonly fetchFn: () => Promise<Data>;
  }) =>
  (): Query<undefined> =>
    queryContainer.getQuery({params: {key: 'userInfoByToken'}, fetchFn});

/** Finds a phone number in the text and formats it as "+7 916 123-45-67". */
export const formatPhone = (phone: string | null | undefined): string | null => {
  const groups = /(\+\d)(\d{3})(\d{3})(\d{2})(\d{2})/.exec(phone ?? '');
  return groups && `${groups[1]} ${groups[2]} ${groups.slice(3).join('-')}`;
};

const SHOWN = [
  'id',
  'firstName',
  'lastName',
  'displayEmail',
  'currentPhone',
  'completedOrdersCount',
  'completedRteOrdersCount',
  'registeredAt',
  'attachedServices',
  'b2b',
  'hasTinkoffDolyameOrders',
  'hasOlvaBnplOrders',
  'bdate',
  'gender',
  'provider',
  'olvaIdUuid',
  'olvaIdSub',
] as const satisfies readonly (keyof UserInfo)[];

/** The part of the profile that components use. */
export type ShownUserInfo = Pick<UserInfo, (typeof SHOWN)[number]>;

const toShownUserInfo = (userInfo: UserInfo): ShownUserInfo => ({
  ...pick(userInfo, SHOWN),
  currentPhone: formatPhone(userInfo.currentPhone),
});

export const createUserInfoUseCase = ({
  user,
  queryContainer,
}: {
  readonly user: Pick<User, 'userInfoObservable' | 'syncUserInfo' | 'editUserInfo'>;
  readonly queryContainer: QueryContainer;
}) => ({
  getUserInfo: (): Observable<ShownUserInfo | null> =>
    user.userInfoObservable().pipe(map(userInfo => userInfo && toShownUserInfo(userInfo))),
  userInfoQuery: createUserInfoQuery({queryContainer, fetchFn: user.syncUserInfo}),
  userInfoMutationKey: 'userInfoMutationKey',
  userInfoMutation: ({params}: {readonly params: Partial<UserChanges>}) => user.editUserInfo(params),
});

export const createUserContainer = ({
  apiClient,
  auth,
  queryContainer,
  userStore,
}: {
  readonly apiClient: Pick<BaseApiClient, 'put' | 'post'>;
  readonly auth: Auth;
  readonly queryContainer: QueryContainer;
  readonly userStore: UserStore;
}) => {
  const user = createUser({Auth: auth, userHandlers: initUserHandlers(apiClient), userStore});
  return {UserInfo: createUserInfoUseCase({user, queryContainer}), User: user};
};

let shared: ReturnType<typeof createUserContainer> | undefined;

/** Returns the container of the running app. */
export const getUserContainer = (): ReturnType<typeof createUserContainer> => {
  shared ??= createUserContainer({
    apiClient: appClient,
    auth: getAuth(),
    queryContainer: createQueryContainer(),
    userStore: createUserInfoModule().Services.userStore,
  });
  return shared;
};
