import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Update} from '@lmco/core-runtime';
import {
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeDispatchEffect,
  makeDisposeEffect,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {EShipmentState} from '@lmco/smodule-current-order';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {IN_APP_REVIEW_ID} from '@lmco/smodule-in-app-review';
import {makeShowOrderLiveActivityEffect} from '@lmco/smodule-live-activities';
import {publicOrderPollingApi} from '@lmco/smodule-order-polling';
import {publicOrderWidgetsApi} from '@lmco/smodule-order-widgets';
import {instanceModuleId as hereIComeId, makeRefreshDatesMsg} from '@lmco/smodule-pickup-arrival';
import {isPrereplacementOffered, publicPrereplacementsApi} from '@lmco/smodule-prereplacements';
import {publicPushNotificationsApi} from '@lmco/smodule-push-notifications';
import {publicUserDebtApi} from '@lmco/smodule-user-debt';
import {actions} from './actions';
import {handleAdsMsgs, startAdsSheet} from './ads-sheet';
import {events, makeTrackOrderInfoViewedEffect, nameOrder} from './analytics';
import {
  enterLoaded,
  isAllInitialStaffLoaded,
  isFinished,
  makeInitialState,
  moveTo,
  orderDataLoaded,
  updateSlotStartingSoonShipmentsLoaded,
  withAddress,
  withData,
} from './data';
import {switches} from './feature-switches';
import {ORDER_SCREEN} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {handleOrderRateMsgs} from './order-rate';
import type {OrderEnv} from './partial-update';
import {getRiskNotice, updatePreReplacementData} from './pre-replacements';
import {askedOf, makeRequestHandler, requestDetails, requestIdOf} from './requests';
import {makeReadStartingSoonEffect, noteStart, readStartingSoon} from './starting-soon';
import type {OrderInfoState} from './state';

/** The service tells of each step by itself. This is for what changes between them, and for news that were lost. */
const REFRESH_MS = 60_000;
/** Without a connection the page tries by itself too. */
const RETRY_MS = 15_000;

const NOT_FOUND = 404;

/** Another page may be asking about other goods. Once the customer is back, this one asks anew. */
const isUnderAnother = ({currentRoute, flags}: OrderEnv): boolean =>
  currentRoute !== undefined &&
  !(currentRoute.name === ORDER_SCREEN && currentRoute.params?.flags.orderId === flags.orderId);

const timerOf = ({id}: OrderEnv): string => `order-info-refresh ${id}`;

/** What is heard while the order is being asked for would be older than the answer. */
const begin = (
  state: OrderInfoState,
  type: OrderInfoState['type'],
  env: OrderEnv,
  isUnasked = false,
): Update<OrderInfoState> => {
  const isShipmentDetailsLoading = state.data.shipmentNumber !== '';
  return pair({type, data: {...state.data, isUnasked, isOrderLoading: true, isShipmentDetailsLoading}}, [
    makeRequestHandler(askedOf(state, env)),
    publicOrderPollingApi.unsubscribe({moduleId: env.id}),
  ]);
};

export const init = (env: OrderEnv): Update<OrderInfoState> => {
  const [features, tracked] = switches();
  const {first, second: requests} = begin(makeInitialState(env, features), 'INITIAL_LOADING', env);
  return pair({...first, data: {...first.data, isSlotStartingSoonShipmentsLoading: true}}, [
    requests,
    makeReadStartingSoonEffect(msgs.slotStartingSoonShipmentsRead.type),
    publicOrderPollingApi.spawnModule(),
    publicPrereplacementsApi.makeSubscribePrereplacements({
      moduleId: env.id,
      resultMsg: msgs.preReplacementsUpdated.type,
    }),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}),
    publicPushNotificationsApi.addRemoteMsgListener({resultMsg: msgs.pushReceived.type}),
    tracked,
  ]);
};

export const onDispose = ({data}: OrderInfoState, env: OrderEnv): Effects => [
  ...[data.adsBottomSheet.instanceID, data.plRetailerAccrualsInstanceID].flatMap(id =>
    id === null ? [] : makeDisposeEffect({instanceModuleId: id}),
  ),
  makeDisposeEffect({instanceModuleId: IN_APP_REVIEW_ID}),
  makeCancelDispatch(timerOf(env)),
  publicHttpApi.abort(requestIdOf(env.id)),
  publicOrderPollingApi.unsubscribe({moduleId: env.id}),
  publicPrereplacementsApi.makeRemoveSubscribePrereplacements({moduleId: env.id}),
];

export const handleReload = (state: OrderInfoState, env: OrderEnv): Update<OrderInfoState> => {
  if (state.type !== 'INITIAL_LOADING') return begin(state, 'LOADING', env);
  // Nothing has come, and nothing is on its way any more: the customer tries again.
  const {isOrderFailed, isOrderLoading} = state.data;
  return isOrderFailed && !isOrderLoading ? begin(state, 'INITIAL_LOADING', env) : next(state);
};

/** One that waits for its rating may have got it meanwhile. */
const isSettled = ({data: {shipment}}: OrderInfoState): boolean =>
  isFinished(shipment) && !shipment?.review?.possible;

/** Asks anew without a sign of it on the page. */
const refresh = (state: OrderInfoState, env: OrderEnv, isUnasked = false): Update<OrderInfoState> => {
  if (state.type === 'INITIAL_LOADING') return handleReload(state, env);
  if (isSettled(state)) return next(state);
  return state.data.isOrderLoading
    ? next(isUnasked ? state : withData(state, {isUnasked}))
    : begin(state, state.type, env, isUnasked);
};

/** The customer has changed the order. */
const askAnew = (state: OrderInfoState, env: OrderEnv): Update<OrderInfoState> => {
  const isFirst = state.type === 'INITIAL_LOADING';
  const {first, second} = begin(state, isFirst ? 'INITIAL_LOADING' : 'LOADING', env);
  return pair(first, [
    // An answer that is on its way doesn't know of the change yet.
    publicHttpApi.abort(requestIdOf(env.id)),
    second,
    // Its card on the main page tells the same.
    publicOrderWidgetsApi.fetchOrderWidgets(),
  ]);
};

/** Waits for the order's next step, once all is known about the present one. */
const follow = (state: OrderInfoState, env: OrderEnv): Effects => {
  const {order, shipment, shipmentDetails, loadedAt, isOrderFailed, isOrderLoading} = state.data;
  if (isOrderLoading || state.data.isShipmentDetailsLoading || state.data.isOrderUnknown) return none();
  // Of a finished order the opener knows little: the rest is still to come.
  if (isFinished(shipment) && loadedAt !== undefined) return none();
  const again = makeDelayedDispatchEffect(msgs.timePassed(), env.id, {
    timeMs: isOrderFailed ? RETRY_MS : REFRESH_MS,
    id: timerOf(env),
  });
  if (!order?.number) return again;
  return [
    again,
    publicOrderPollingApi.subscribe({moduleId: env.id, resultMsg: msgs.orderStateChanged.type}),
    publicOrderPollingApi.startPolling({
      orderNumber: order.number,
      state: shipmentDetails?.order?.state,
    }),
  ];
};

/** Tells of the page once all of it is there. */
const arrived = (
  before: OrderInfoState,
  now: OrderInfoState,
  env: OrderEnv,
  more: Effects = none(),
): Update<OrderInfoState> => {
  const loaded = enterLoaded(before, now, env);
  const isFirst = before.type === 'INITIAL_LOADING' && loaded.type === 'LOADED';
  const {first: after, second: noted} =
    isFirst && env.flags.analyticsSource === 'checkout' ? noteStart(loaded, env, false) : next(loaded);
  return pair(after, [
    more,
    noted,
    follow(after, env),
    isFirst ? [makeTrackOrderInfoViewedEffect(after, env), startAdsSheet(after, env.id)] : none(),
  ]);
};

type NeighboursMsg = Extract<
  Msg,
  {
    type:
      | 'adsBottomSheetSpawned'
      | 'adsBottomSheetLoaded'
      | 'adsTriggerViewed'
      | 'rateOrder'
      | 'pressTips'
      | 'tipsSent';
  }
>;

export const orderMainHandler = makeUpdate<OrderInfoState, Exclude<Msg, NeighboursMsg>, OrderEnv>({
  ...actions,

  finishLoadingOrder: (state, answer, env) => {
    const read = readAnswer(answer);
    // What was known stays, with its age.
    if (!read.ok) {
      const isOrderUnknown = !answer.ok && answer.error.status === NOT_FOUND;
      const failed = {isOrderLoading: false, isOrderFailed: true, isOrderUnknown};
      return arrived(state, withData(state, failed), env);
    }
    // Whoever came by the order alone learns only now whose details to ask for.
    const isFirstHeard = state.data.shipmentNumber === '' && read.success.order.shipments.length > 0;
    const before = isFirstHeard ? {...state, data: {...state.data, isShipmentDetailsLoading: true}} : state;
    const after = orderDataLoaded({state: before, order: read.success.order, env});
    const {shipmentNumber, shipment} = after.data;
    const hasMovedOn = state.data.shipment && state.data.shipment.state !== shipment?.state;
    return arrived(state, after, env, [
      // Other pages tell of it too, and offer to add goods while it is being collected.
      hasMovedOn ? publicOrderWidgetsApi.fetchOrderWidgets() : none(),
      makeShowOrderLiveActivityEffect(read.success.order),
      isFirstHeard ? requestDetails(askedOf(after, env)) : none(),
      // What is collected in the meantime can't run out any more.
      isPrereplacementOffered(shipment?.state) && !isUnderAnother(env)
        ? publicPrereplacementsApi.makeFetchPrereplacements({shipmentNumber})
        : none(),
    ]);
  },
  finishLoadingShipmentDetails: (state, answer, env) => {
    const read = readAnswer(answer);
    const after = withData(state, {
      isShipmentDetailsLoading: false,
      ...(read.ok && {shipmentDetails: read.success}),
    });
    return arrived(state, after, env);
  },
  slotStartingSoonShipmentsRead: (state, {item}, env) => {
    const after = updateSlotStartingSoonShipmentsLoaded(state, readStartingSoon(item));
    return isAllInitialStaffLoaded(after.data) ? arrived(state, after, env) : next(after);
  },
  finishLoadingReceipts: (state, answer) => {
    const read = readAnswer(answer);
    const change = read.ok ? {orderReceiptsData: read.success.data} : {isReceiptsFailed: true};
    return next({...state, data: {...state.data, ...change}});
  },

  reload: (state, _, env) => {
    const reloaded = handleReload(state, env);
    // Until when the order waits in the shop may have changed too.
    return env.state.has(hereIComeId)
      ? pair(reloaded.first, [reloaded.second, makeDispatchEffect(makeRefreshDatesMsg(), hereIComeId)])
      : reloaded;
  },
  refresh: (state, _, env) => refresh(state, env),
  timePassed: (state, _, env) => refresh(state, env, true),
  pushReceived: (state, _, env) => refresh(state, env, true),
  orderStateChanged: (state, {orderNumber}, env) =>
    orderNumber === state.data.order?.number ? refresh(state, env, true) : next(state),
  phoneChanged: (state, phone, env) => askAnew(withAddress(state, {phone}), env),
  commentChanged: (state, comments, env) => askAnew(withAddress(state, {comments}), env),
  cancelled: (state, _, env) => {
    const {shipment} = state.data;
    const cancelled = shipment && {
      ...shipment,
      state: EShipmentState.CANCELED,
      canCancel: false,
      canChange: false,
      canChangeTime: false,
      merge: undefined,
      // What the service has said in words is about the former state.
      stateName: undefined,
      stateDescription: undefined,
      deliveryInfo: undefined,
    };
    // Nobody chooses substitutes for it any more.
    const preReplacementData = {...state.data.preReplacementData, isFlowAvailable: false};
    const {first, second} = askAnew(
      {...state, data: {...state.data, shipment: cancelled, preReplacementData}},
      env,
    );
    const source = env.flags.cancelButtonClickedSource;
    return pair(first, [
      events.orderCancelled({...nameOrder(state), source}),
      second,
      // What was to be paid with it is owed again.
      state.data.order?.debtAmount ? publicUserDebtApi.refresh() : none(),
    ]);
  },
  hourChanged: (state, saved, env) => {
    const data = {...state.data, isCountedAnew: true};
    if (!saved || !data.shipment?.deliveryWindow) return askAnew({...state, data}, env);
    const shipment = moveTo(data.shipment, saved);
    const {first, second: noted} = noteStart({...state, data: {...data, shipment}}, env, false);
    const {first: asking, second} = askAnew(first, env);
    return pair(asking, [noted, second]);
  },
  preReplacementsUpdated: (state, _, env) => {
    const after = updatePreReplacementData(state, env);
    const isKnown = after.type === 'LOADED' && !after.data.preReplacementData.isLoadingPrereplacementsData;
    // What may run out is the more urgent news, and only one is told at a time.
    return isKnown && !isUnderAnother(env) ? noteStart(after, env, !getRiskNotice(after)) : next(after);
  },
  appStateChanged: (state, change, env) =>
    change.next === 'active' ? refresh(state, env) : pair(state, makeCancelDispatch(timerOf(env))),
  updateNeedToSkipRefresh: (state, isNeedSkipRefresh, env) => {
    const {hasAskedForHelp} = state.data;
    const noted = {...state, data: {...state.data, isNeedSkipRefresh, hasAskedForHelp: false}};
    if (isNeedSkipRefresh || state.data.isNeedSkipRefresh) return next(noted);
    // Back from a neighbour's page, which may have changed the order; of a settled one, only its refunds.
    return hasAskedForHelp && isSettled(state)
      ? pair(noted, requestDetails(askedOf(noted, env)))
      : refresh(noted, env);
  },
});

/** Neighbours who have a part of the page hear first what is theirs. */
export const update = (msg: Msg, state: OrderInfoState, env: OrderEnv): Update<OrderInfoState> =>
  handleOrderRateMsgs(msg, state, env) ??
  handleAdsMsgs(msg, state, env) ??
  orderMainHandler(msg as Exclude<Msg, NeighboursMsg>, state, env);
