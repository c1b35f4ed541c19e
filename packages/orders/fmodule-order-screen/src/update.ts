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
import {events, getOrderAnalytics, makeTrackOrderInfoViewedEffect} from './analytics';
import {
  enterLoaded,
  isAllInitialStaffLoaded,
  isFinished,
  makeInitialState,
  orderDataLoaded,
  updateSlotStartingSoonShipmentsLoaded,
  withAddress,
  withData,
  withTimeSlot,
} from './data';
import {readFeatureSwitches} from './feature-switches';
import {ORDER_SCREEN} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {handleOrderRateMsgs} from './order-rate';
import type {OrderEnv} from './partial-update';
import {getRiskNotice, updatePreReplacementData} from './pre-replacements';
import {getOrderRequest, makeRequestHandler, requestDetails, requestIdOf} from './requests';
import type {OrderRecord} from './server';
import {announceSlotStart, makeReadStartingSoonEffect, readStartingSoon} from './starting-soon';
import type {OrderInfoState} from './state';

/**
 * In milliseconds. The server reports each new state by itself. This reload is for changes in between, and
 * for lost messages.
 */
const REFRESH_INTERVAL_MS = 60_000;
/** In milliseconds. The screen retries by itself, for example without a connection. */
const RETRY_INTERVAL_MS = 15_000;

const NOT_FOUND = 404;

/**
 * Whether another screen is in front, which may be loading data about other products. This screen reloads
 * once the customer is back.
 */
const isCovered = ({currentRoute, flags}: OrderEnv): boolean =>
  currentRoute !== undefined &&
  !(currentRoute.name === ORDER_SCREEN && currentRoute.params?.flags.orderId === flags.orderId);

const getTimerId = ({id}: OrderEnv): string => `order-info-refresh ${id}`;

/** Loads the order. Updates are ignored until the response, because they would be older. */
const startLoading = (
  state: OrderInfoState,
  type: OrderInfoState['type'],
  env: OrderEnv,
  isBackgroundRefresh = false,
): Update<OrderInfoState> => {
  const isShipmentDetailsLoading = state.data.shipmentNumber !== '';
  return pair(
    {type, data: {...state.data, isBackgroundRefresh, isOrderLoading: true, isShipmentDetailsLoading}},
    [makeRequestHandler(getOrderRequest(state, env)), publicOrderPollingApi.unsubscribe({moduleId: env.id})],
  );
};

export const init = (env: OrderEnv): Update<OrderInfoState> => {
  const [features, tracked] = readFeatureSwitches();
  const {first, second: requests} = startLoading(makeInitialState(env, features), 'INITIAL_LOADING', env);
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
  makeCancelDispatch(getTimerId(env)),
  publicHttpApi.abort(requestIdOf(env.id)),
  publicOrderPollingApi.unsubscribe({moduleId: env.id}),
  publicPrereplacementsApi.makeRemoveSubscribePrereplacements({moduleId: env.id}),
];

export const handleReload = (state: OrderInfoState, env: OrderEnv): Update<OrderInfoState> => {
  if (state.type !== 'INITIAL_LOADING') return startLoading(state, 'LOADING', env);
  // Nothing was loaded and no request is running, so the customer is trying again.
  const {isOrderFailed, isOrderLoading} = state.data;
  return isOrderFailed && !isOrderLoading ? startLoading(state, 'INITIAL_LOADING', env) : next(state);
};

/**
 * Whether the order can't change any more. An order that waits for its rating may have been rated in the
 * meantime.
 */
const isUnchangeable = ({data: {shipment}}: OrderInfoState): boolean =>
  isFinished(shipment) && !shipment?.review?.possible;

/** Reloads the order without a visible loader. */
const refresh = (
  state: OrderInfoState,
  env: OrderEnv,
  isBackgroundRefresh = false,
): Update<OrderInfoState> => {
  if (state.type === 'INITIAL_LOADING') return handleReload(state, env);
  if (isUnchangeable(state)) return next(state);
  return state.data.isOrderLoading
    ? next(isBackgroundRefresh ? state : withData(state, {isBackgroundRefresh}))
    : startLoading(state, state.type, env, isBackgroundRefresh);
};

/** Reloads the order after the customer has changed it. */
const reloadAfterChange = (state: OrderInfoState, env: OrderEnv): Update<OrderInfoState> => {
  const isFirst = state.type === 'INITIAL_LOADING';
  const {first, second} = startLoading(state, isFirst ? 'INITIAL_LOADING' : 'LOADING', env);
  return pair(first, [
    // A response that is still on its way doesn't contain the change yet.
    publicHttpApi.abort(requestIdOf(env.id)),
    second,
    // The order card on the main screen shows the same data.
    publicOrderWidgetsApi.fetchOrderWidgets(),
  ]);
};

/** Waits for the next state of the order, once everything about the current one is loaded. */
const watchOrder = (state: OrderInfoState, env: OrderEnv): Effects => {
  const {order, shipment, shipmentDetails, loadedAt, isOrderFailed, isOrderLoading} = state.data;
  if (isOrderLoading || state.data.isShipmentDetailsLoading || state.data.isOrderNotFound) return none();
  // The caller knows little about a finished order, so the rest still has to be loaded.
  if (isFinished(shipment) && loadedAt !== undefined) return none();
  // If the order has ended between the two responses, the polling has nothing new to report.
  const isOrderOutdated = isFinished(shipmentDetails?.order ?? undefined);
  const again = makeDelayedDispatchEffect(msgs.timePassed(), env.id, {
    timeMs: isOrderFailed || isOrderOutdated ? RETRY_INTERVAL_MS : REFRESH_INTERVAL_MS,
    id: getTimerId(env),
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

/** Applies a loaded part. Once the whole screen is loaded, it is tracked and the ads sheet starts. */
const arrived = (
  before: OrderInfoState,
  now: OrderInfoState,
  env: OrderEnv,
  more: Effects = none(),
): Update<OrderInfoState> => {
  const loaded = enterLoaded(before, now, env);
  const isFirst = before.type === 'INITIAL_LOADING' && loaded.type === 'LOADED';
  const {first: after, second: noted} =
    isFirst && env.flags.analyticsSource === 'checkout'
      ? announceSlotStart(loaded, env, false)
      : next(loaded);
  return pair(after, [
    more,
    noted,
    watchOrder(after, env),
    isFirst ? [makeTrackOrderInfoViewedEffect(after, env), startAdsSheet(after, env.id)] : none(),
  ]);
};

type PartialMsg = Extract<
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

/** A delivered shipment stays on the lock screen until it is rated. */
const showOnLockScreen = ({shipments, ...order}: OrderRecord): Effects =>
  makeShowOrderLiveActivityEffect({
    ...order,
    shipments: shipments.map(({review, ...shipment}) => ({
      ...shipment,
      userActions: {review: review?.possible ? review : undefined},
    })),
  });

export const orderMainHandler = makeUpdate<OrderInfoState, Exclude<Msg, PartialMsg>, OrderEnv>({
  ...actions,

  finishLoadingOrder: (state, answer, env) => {
    const read = readAnswer(answer);
    // The previous data stays visible, with its time.
    if (!read.ok) {
      const isOrderNotFound = !answer.ok && answer.error.status === NOT_FOUND;
      const failed = {isOrderLoading: false, isOrderFailed: true, isOrderNotFound};
      return arrived(state, withData(state, failed), env);
    }
    // If the caller knew only the order, the details of its shipment can be requested only now.
    const isShipmentNewlyKnown = state.data.shipmentNumber === '' && read.success.order.shipments.length > 0;
    const before = isShipmentNewlyKnown
      ? {...state, data: {...state.data, isShipmentDetailsLoading: true}}
      : state;
    const after = orderDataLoaded({state: before, order: read.success.order, env});
    const {shipmentNumber, shipment} = after.data;
    const hasStateChanged = state.data.shipment && state.data.shipment.state !== shipment?.state;
    return arrived(state, after, env, [
      // Other screens show the state too, and offer to add products during the assembly.
      hasStateChanged ? publicOrderWidgetsApi.fetchOrderWidgets() : none(),
      showOnLockScreen(read.success.order),
      isShipmentNewlyKnown ? requestDetails(getOrderRequest(after, env)) : none(),
      // Products that have been assembled in the meantime can't run out any more.
      isPrereplacementOffered(shipment?.state) && !isCovered(env)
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
    // The pickup deadline may have changed too.
    return env.state.has(hereIComeId)
      ? pair(reloaded.first, [reloaded.second, makeDispatchEffect(makeRefreshDatesMsg(), hereIComeId)])
      : reloaded;
  },
  refresh: (state, _, env) => refresh(state, env),
  timePassed: (state, _, env) => refresh(state, env, true),
  pushReceived: (state, _, env) => refresh(state, env, true),
  orderStateChanged: (state, {orderNumber}, env) =>
    orderNumber === state.data.order?.number ? refresh(state, env, true) : next(state),
  phoneChanged: (state, phone, env) => reloadAfterChange(withAddress(state, {phone}), env),
  commentChanged: (state, comments, env) => reloadAfterChange(withAddress(state, {comments}), env),
  cancelled: (state, _, env) => {
    const {shipment} = state.data;
    const cancelled = shipment && {
      ...shipment,
      state: EShipmentState.CANCELED,
      canCancel: false,
      canChange: false,
      canChangeTime: false,
      merge: undefined,
      // The texts from the server are about the previous state.
      stateName: undefined,
      stateDescription: undefined,
      deliveryInfo: undefined,
    };
    // A cancelled order needs no replacements.
    const preReplacementData = {...state.data.preReplacementData, isFlowAvailable: false};
    const {first, second} = reloadAfterChange(
      {...state, data: {...state.data, shipment: cancelled, preReplacementData}},
      env,
    );
    const source = env.flags.cancelButtonClickedSource;
    return pair(first, [
      events.orderCancelled({...getOrderAnalytics(state), source}),
      second,
      // A debt that was to be paid with this order is due again.
      state.data.order?.debtAmount ? publicUserDebtApi.refresh() : none(),
    ]);
  },
  hourChanged: (state, saved, env) => {
    const data = {...state.data, areTotalsUpdating: true};
    if (!saved || !data.shipment?.deliveryWindow) return reloadAfterChange({...state, data}, env);
    const shipment = withTimeSlot(data.shipment, saved);
    const {first, second: noted} = announceSlotStart({...state, data: {...data, shipment}}, env, false);
    const {first: asking, second} = reloadAfterChange(first, env);
    return pair(asking, [noted, second]);
  },
  preReplacementsUpdated: (state, _, env) => {
    const after = updatePreReplacementData(state, env);
    const isKnown = after.type === 'LOADED' && !after.data.preReplacementData.isLoadingPrereplacementsData;
    // Products that may run out are more urgent, and only one message is shown at a time.
    return isKnown && !isCovered(env) ? announceSlotStart(after, env, !getRiskNotice(after)) : next(after);
  },
  appStateChanged: (state, change, env) =>
    change.next === 'active' ? refresh(state, env) : pair(state, makeCancelDispatch(getTimerId(env))),
  updateNeedToSkipRefresh: (state, isNeedSkipRefresh, env) => {
    const {hasAskedForHelp} = state.data;
    const noted = {...state, data: {...state.data, isNeedSkipRefresh, hasAskedForHelp: false}};
    if (isNeedSkipRefresh || state.data.isNeedSkipRefresh) return next(noted);
    // The customer is back from another screen, which may have changed the order. In a finished order, only
    // the refunds can change.
    return hasAskedForHelp && isUnchangeable(state)
      ? pair(noted, requestDetails(getOrderRequest(noted, env)))
      : refresh(noted, env);
  },
});

/** The handlers for parts of the screen receive each message first. */
export const update = (msg: Msg, state: OrderInfoState, env: OrderEnv): Update<OrderInfoState> =>
  handleOrderRateMsgs(msg, state, env) ??
  handleAdsMsgs(msg, state, env) ??
  orderMainHandler(msg as Exclude<Msg, PartialMsg>, state, env);
