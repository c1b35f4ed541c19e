import type {Chanel, ModelEffect, ModelUpdate, ZerpAuthService} from '@lmco/core-models';
import {chanel, createAction, defineModel, next, pair, payload} from '@lmco/core-models';
import type {SessionRecord} from '@lmco/smodule-session';

export const EFakeAuthState = {
  /** The server is checking a token. */
  Loading: 'Loading',
  Ready: 'Ready',
} as const;

export const EMark = {Fake: 'fake', Real: 'real'} as const;

/** The token that requests are sent with. */
export type FakeAuthData = {
  readonly token: string | null;
  readonly mark: (typeof EMark)[keyof typeof EMark];
};
type LoadingState = {readonly type: typeof EFakeAuthState.Loading; readonly data: FakeAuthData};
type ReadyState = {readonly type: typeof EFakeAuthState.Ready; readonly data: FakeAuthData};
export type State = LoadingState | ReadyState;

export type FakeAuthRepository = {
  /** Replaces the customer's own token until the app ends. */
  readonly fakeAccessToken: Chanel<string | null>;
};

export const createFakeAuthRepository = (): FakeAuthRepository => ({
  fakeAccessToken: chanel<string | null>(null),
});

export const updateFakeToken = createAction('updateFakeToken', payload<string | null>());
export const setFakeToken = createAction('setFakeToken', payload<string>());
export const loadingOver = createAction('loadingOver');

export const fakeTokenUpdater = (fakeToken: string | null, realToken: string | null): State => ({
  type: EFakeAuthState.Ready,
  data: fakeToken ? {token: fakeToken, mark: EMark.Fake} : {token: realToken, mark: EMark.Real},
});
export const loadingUpdater = ({data}: State): State => ({type: EFakeAuthState.Loading, data});
export const readyUpdater = ({data}: State): State => ({type: EFakeAuthState.Ready, data});

export const isLoadingState = (state: State): state is LoadingState => state.type === EFakeAuthState.Loading;
export const isRealToken = ({data}: State, token?: string): boolean =>
  data.mark === EMark.Real && (token === undefined || token === data.token);
export const hasNoToken = ({data}: State): boolean => data.token === null;

export const createFakeAuthModelEffects = ({
  checkAccessToken,
  authService,
}: {
  readonly checkAccessToken: (token: string) => Promise<SessionRecord>;
  readonly authService: Pick<ZerpAuthService, 'onAuthChange'>;
}) => ({
  subscribeToAuthChangesEffect: (): ModelEffect => (dispatch, addOnDispose) =>
    addOnDispose(
      authService.onAuthChange(isAuthorized => {
        if (!isAuthorized) dispatch(updateFakeToken(null));
      }),
    ),
  checkAccessTokenEffect:
    (token: string): ModelEffect =>
    async dispatch => {
      const {isValid, accessToken} = await checkAccessToken(token);
      dispatch(isValid ? updateFakeToken(accessToken) : loadingOver());
    },
});

export const createFakeAuthModelFactory =
  (
    effects: ReturnType<typeof createFakeAuthModelEffects>,
    {
      fakeAuthRepository: {fakeAccessToken},
      authService,
    }: {
      readonly fakeAuthRepository: FakeAuthRepository;
      readonly authService: Pick<ZerpAuthService, 'getToken'>;
    },
  ) =>
  () =>
    defineModel({prefix: 'debugPanel'})
      .init(
        (): ModelUpdate<State> =>
          pair(
            fakeTokenUpdater(fakeAccessToken(), authService.getToken()),
            effects.subscribeToAuthChangesEffect(),
          ),
      )
      .update(on => [
        on(updateFakeToken, null, (_, {data}) =>
          pair(fakeTokenUpdater(data, authService.getToken()), () => fakeAccessToken(data)),
        ),
        on(setFakeToken, [EFakeAuthState.Ready], (state, {data}) =>
          pair(loadingUpdater(state), effects.checkAccessTokenEffect(data)),
        ),
        on(loadingOver, [EFakeAuthState.Loading], state => next(readyUpdater(state))),
      ])
      .build();
