import type {Env, Invoker, MessageOf, Result, Spawned, Update} from '@lmco/core-runtime';
import {
  getSupervisor,
  m,
  makeAnswerEffect,
  makeUpdate,
  next,
  none,
  pair,
  singleModule,
} from '@lmco/core-runtime';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeFinishCustomTransactionEffect, makeStartTransactionEffect} from '@lmco/smodule-monitoring';
import type {CoordinateRequest} from '@lmco/smodule-root';
import {raiseEvent, STARTUP_EVENT_TYPE} from '@lmco/smodule-root';
import type {SyncResult} from '@lmco/smodule-startup';
import {isChoosingAddress, makeSyncDataEffect} from '@lmco/smodule-startup';

const TRANSACTION = 'app-coordination';

export const msgs = m.messages({
  Coordinate: m.payload<CoordinateRequest>(),
  TransactionStarted: m.payload<{readonly name: string}>(),
  DataSyncEnd: m.payload<Result<SyncResult>>(),
  NavigationReady: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeCoordinateMsg = (data: CoordinateRequest) => msgs.Coordinate(data);

export const EStateType = {Initial: 'Initial', Syncing: 'Syncing', Idle: 'Idle'} as const;

type Shared = {readonly hasAddressInOrderBeforeSync: boolean; readonly invoker?: Invoker<SyncResult>};
export type State =
  | {readonly type: 'Initial'; readonly data: Shared}
  | {readonly type: 'Syncing'; readonly data: Shared}
  | {readonly type: 'Idle'; readonly data: Shared & SyncResult & {readonly needToHandleDeeplink: boolean}};
type IdleState = Extract<State, {readonly type: 'Idle'}>;

export const initialStateUpdater = (): State => ({
  type: EStateType.Initial,
  data: {hasAddressInOrderBeforeSync: false},
});

export const syncingStateUpdater = (
  hasAddressInOrderBeforeSync: boolean,
  invoker?: Invoker<SyncResult>,
): State => ({type: EStateType.Syncing, data: {hasAddressInOrderBeforeSync, invoker}});

export const idleStateUpdater = (previous: State, fields: SyncResult): IdleState => ({
  type: EStateType.Idle,
  data: {...previous.data, needToHandleDeeplink: false, ...fields},
});

export const emptyIdleStateUpdater = (previous: State): IdleState =>
  previous.type === EStateType.Idle
    ? previous
    : {
        type: EStateType.Idle,
        data: {
          needToHandleDeeplink: false,
          haveStories: null,
          orderAddress: null,
          hasAddressInOrderBeforeSync: false,
          invoker: previous.data.invoker,
        },
      };

const update = makeUpdate<State, Msg, Env>({
  Coordinate: (_state, request, env) =>
    pair(syncingStateUpdater(getLastShippingAddress(env) !== null, request.invoker), [
      makeStartTransactionEffect({name: TRANSACTION, resultMsg: msgs.TransactionStarted.type}),
      makeSyncDataEffect({resultMsg: msgs.DataSyncEnd.type}),
    ]),

  TransactionStarted: state => next(state),

  /**
   * Answers the module that started the sync with the data known so far, so that it doesn't wait forever
   * after a failure.
   */
  DataSyncEnd: (state, result, env) => {
    if (state.type !== EStateType.Syncing) return next(state);
    const idle = result.ok ? idleStateUpdater(state, result.success) : emptyIdleStateUpdater(state);
    const {invoker, orderAddress, haveStories, haveSavedAddresses} = idle.data;
    // A new customer is asked for an address on the map. If they sign in there instead, the first screen
    // opens again and offers their saved addresses. After a sign-in elsewhere, no screen opens.
    const canChoose = isChoosingAddress(env) && orderAddress === null && haveSavedAddresses;
    return pair(idle, [
      canChoose ? raiseEvent(env, STARTUP_EVENT_TYPE, undefined) : none(),
      makeFinishCustomTransactionEffect({transactionName: TRANSACTION}),
      invoker ? makeAnswerEffect({orderAddress, haveStories}, invoker) : none(),
    ]);
  },

  NavigationReady: state => next(state),
});

export const appCoordinator = singleModule<Msg, State, unknown>('smodule-app-coordinator', 'smodule');
export const instanceModuleId = appCoordinator.id;

export const moduleDefinition = appCoordinator.define({
  init: (): Update<State> => next(initialStateUpdater()),
  update,
});

export const spawnAppCoordinator = (flags?: unknown): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleDefinition, flags);
