import type {ModelEffect, ModelUpdate, ZerpAuthService, ZerpUserIdService} from '@lmco/core-models';
import {createAction, defineModel, next, pair, payload} from '@lmco/core-models';
import type {AnalyticsClient} from '@lmco/smodule-analytics';

export const EDebugUserInfoState = {Ready: 'Ready'} as const;

/** What the app knows about the current customer. */
export type DebugUserInfo = {
  /** The id that analytics uses. The server knows the device by a different one. */
  readonly anonymousId?: string;
  readonly userId?: string | null;
  /** Missing for guests. */
  readonly backendUserUuid?: string | null;
  readonly isAuthorized: boolean;
  readonly remoteNotificationsToken?: string;
};

export type State = {readonly type: typeof EDebugUserInfoState.Ready; readonly data: DebugUserInfo};

export const freshDebugUserInfo = createAction('freshDebugUserInfo', payload<Partial<DebugUserInfo>>());

export const initUpdater = (data: DebugUserInfo): State => ({type: EDebugUserInfoState.Ready, data});

export const readyUpdater = ({data}: State, fields?: Partial<DebugUserInfo>): State =>
  initUpdater({...data, ...fields});

export type RemoteNotificationService = {
  /** Calls `listener` at once if there is a token, and with every later one. */
  readonly onTokenRefresh: (listener: (token: string) => void) => () => void;
};

type AuthService = Pick<ZerpAuthService, 'onAuthChange' | 'isAuthorized'>;
type UserIdService = Pick<ZerpUserIdService, 'onUserIdChanged' | 'getUserId'>;

export const createDebugUserInfoModelEffects = ({
  remoteNotificationService,
  authService,
  userIdService,
}: {
  readonly remoteNotificationService: RemoteNotificationService;
  readonly authService: Pick<AuthService, 'onAuthChange'>;
  readonly userIdService: Pick<UserIdService, 'onUserIdChanged'>;
}) => ({
  subscribeToRemoteTokenEffect: (): ModelEffect => (dispatch, addOnDispose) =>
    addOnDispose(
      remoteNotificationService.onTokenRefresh(remoteNotificationsToken =>
        dispatch(freshDebugUserInfo({remoteNotificationsToken})),
      ),
    ),
  subscribeToAuthEffect: (): ModelEffect => (dispatch, addOnDispose) =>
    addOnDispose(
      authService.onAuthChange(isAuthorized =>
        dispatch(freshDebugUserInfo({isAuthorized, ...(isAuthorized ? {} : {backendUserUuid: undefined})})),
      ),
    ),
  subscribeToUserIdEffect: (): ModelEffect => (dispatch, addOnDispose) =>
    addOnDispose(
      userIdService.onUserIdChanged(userId => {
        if (userId) dispatch(freshDebugUserInfo({userId, backendUserUuid: userId}));
      }),
    ),
});

const ANALYTICS_CHECK_MS = 300;

/** Waits for the id, because the panel may be opened before analytics has started. */
const awaitAnonymousId =
  (analyticsClient: Pick<AnalyticsClient, 'getAnonymousId'>): ModelEffect =>
  (dispatch, addOnDispose) => {
    const timer = setInterval(() => {
      const anonymousId = analyticsClient.getAnonymousId();
      if (!anonymousId) return;
      clearInterval(timer);
      dispatch(freshDebugUserInfo({anonymousId}));
    }, ANALYTICS_CHECK_MS);
    addOnDispose(() => clearInterval(timer));
  };

export const createDebugUserInfoModelFactory =
  (
    effects: ReturnType<typeof createDebugUserInfoModelEffects>,
    {
      analyticsClient,
      authService,
      userIdService,
    }: {
      readonly analyticsClient: Pick<AnalyticsClient, 'getAnonymousId' | 'getTraits'>;
      readonly authService: Pick<AuthService, 'isAuthorized'>;
      readonly userIdService: Pick<UserIdService, 'getUserId'>;
    },
  ) =>
  () =>
    defineModel({prefix: 'debugPanel'})
      .init((): ModelUpdate<State> => {
        const backendUserUuid = userIdService.getUserId();
        const traits = analyticsClient.getTraits();
        const anonymousId = analyticsClient.getAnonymousId();
        return pair(
          initUpdater({
            anonymousId,
            userId: backendUserUuid || (traits?.userId as string | null | undefined),
            backendUserUuid,
            isAuthorized: authService.isAuthorized(),
          }),
          [
            effects.subscribeToRemoteTokenEffect(),
            effects.subscribeToUserIdEffect(),
            effects.subscribeToAuthEffect(),
            ...(anonymousId ? [] : [awaitAnonymousId(analyticsClient)]),
          ],
        );
      })
      .update(on => [on(freshDebugUserInfo, null, (state, {data}) => next(readyUpdater(state, data)))])
      .build();
