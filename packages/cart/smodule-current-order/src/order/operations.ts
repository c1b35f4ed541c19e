import type {Effects, Env} from '@lmco/core-runtime';
import {asModuleId, makeAnswerEffect, makeDispatchEffect, none} from '@lmco/core-runtime';
import {areShipAddressesEqual, EShippingMethodKind} from '@lmco/core-utils';
import type {Caller, OrderExtra, OrderOperation, ShipmentOperation, TransferParams} from '../messages';
import {MsgType, msgs} from '../messages';
import {findLastSentDeliveryMethod, findShipmentOfRetailer} from '../shipments';
import type {CurrentOrder} from '../state';
import {ECurrentOrderState} from '../state';
import {toDeliveryAddress} from './convert';
import type {Draft} from './entities';
import {addOrderOperation, addShipmentOperation, findOrderOperation} from './entities';
import {
  makeApplyPromotionsEffect,
  makeCreateOrderEffect,
  makeDeleteShipmentEffect,
  makeDeleteUnavailableLineItemsEffect,
  makeGetCurrentOrderEffect,
  makeGetLossesEffect,
  makeGetOrderEffect,
  makeMergeOrderEffect,
  makeRemovePromotionsEffect,
  makeTransferOrderEffect,
  makeUpdateCompanyEffect,
  makeUpdateOrderAttributesEffect,
} from './requests';

export type OrderEnv = Env & {
  readonly isCartServiceEnabled: boolean;
  readonly launchArguments: Readonly<Record<string, unknown>>;
};

export const getResponseEffect = (error: Error | undefined, caller: Caller | undefined): Effects =>
  caller
    ? makeDispatchEffect({type: caller.respondMsg, data: error && {error}}, asModuleId(caller.id))
    : none();

const getCallers = ({data}: OrderOperation): readonly Caller[] => [data.caller ?? []].flat();

/** Tells every caller of an operation once how it ended. */
export const answerCallers = (
  operation: OrderOperation | ShipmentOperation | undefined,
  error?: Error,
): Effects => {
  if (!operation || 'shipmentNumber' in operation.data) return none();
  const order = operation as OrderOperation;
  return [
    getCallers(order).map(caller => getResponseEffect(error, caller)),
    'invoker' in order.data && order.data.invoker ? makeAnswerEffect({error}, order.data.invoker) : none(),
  ];
};

// Without an order, the callers of these operations don't expect a response.
const WITHOUT_RESPONSE: readonly string[] = [MsgType.APPLY_PROMOTIONS, MsgType.REMOVE_PROMOTIONS];

/** If only the building is given and it is the same, keeps the order's apartment and other details. */
const keepDetailsAtSameBuilding = (
  order: CurrentOrder,
  {address, ...params}: TransferParams,
): TransferParams => {
  const known = toDeliveryAddress(order.address);
  return {...params, address: areShipAddressesEqual(known, address) ? {...known, ...address} : address};
};

/**
 * A request for a courier doesn't name the retailer. The server takes the one at the checkout, or the last
 * one that was switched to pickup. If another one is meant, it is switched to pickup again first, otherwise
 * the courier would bring the wrong products.
 */
const makeRetailerSelection = (order: CurrentOrder, params: TransferParams): TransferParams | undefined => {
  const address = toDeliveryAddress(order.address);
  const {pickupStoreId, shippingMethodKind} = params;
  if (!address || !pickupStoreId || shippingMethodKind !== EShippingMethodKind.COURIER) return undefined;
  const part = findShipmentOfRetailer(order, params);
  const kind = findLastSentDeliveryMethod(order, params);
  return kind === EShippingMethodKind.PICKUP && !part?.checkout
    ? {address, shippingMethodKind: kind, pickupStoreId: part?.storeId ?? pickupStoreId}
    : undefined;
};

const isPickup = ({shippingMethodKind}: TransferParams): boolean =>
  shippingMethodKind === EShippingMethodKind.PICKUP;

const MERGEABLE: readonly string[] = [
  ECurrentOrderState.Ready,
  ECurrentOrderState.Initialization,
  ECurrentOrderState.InitializationError,
  ECurrentOrderState.MergeError,
];

/** Returns the request of an operation, or `undefined` if there is nothing left to do. */
const findRequest = (
  msg: OrderOperation,
  draft: Draft,
  env: OrderEnv,
): ((extra: OrderExtra) => Effects) | undefined => {
  const {order, isAuthorized, lastShipAddress} = draft.data;
  switch (msg.type) {
    case MsgType.CREATE_ORDER:
      return makeCreateOrderEffect;
    case MsgType.SYNC_ORDER:
      if (isAuthorized) return makeGetCurrentOrderEffect;
      return order && (extra => makeGetOrderEffect(order.number, lastShipAddress, extra));
    case MsgType.MERGE_ORDER:
      if (env.isCartServiceEnabled || !MERGEABLE.includes(draft.type)) return undefined;
      draft.type = ECurrentOrderState.Merging;
      return extra => makeMergeOrderEffect(msg.data.uuid, extra);
  }
  if (!order) return undefined;
  const {number} = order;
  switch (msg.type) {
    case MsgType.TRANSFER_ORDER: {
      const naming = msg.data.isRetailerKnown
        ? undefined
        : makeRetailerSelection(order, msg.data.transferParams);
      if (naming)
        return extra => makeTransferOrderEffect(number, naming, {...extra, isOnlyNamingRetailer: true});
      const {pickupStoreId, ...params} = keepDetailsAtSameBuilding(order, msg.data.transferParams);
      return extra =>
        makeTransferOrderEffect(number, isPickup(params) ? {...params, pickupStoreId} : params, extra);
    }
    case MsgType.UPDATE_ADDRESS: {
      const {transferParams} = msg.data;
      const known = toDeliveryAddress(order.address);
      if (areShipAddressesEqual(known, transferParams.address)) return undefined;
      return extra => makeTransferOrderEffect(number, transferParams, extra);
    }
    case MsgType.UPDATE_ORDER_ATTRIBUTES:
      return extra => makeUpdateOrderAttributesEffect(number, msg.data.attributes, extra);
    case MsgType.APPLY_PROMOTIONS:
      return extra => makeApplyPromotionsEffect(number, msg.data.params, extra);
    case MsgType.REMOVE_PROMOTIONS:
      return extra => makeRemovePromotionsEffect(number, msg.data.promotionCode, extra);
    case MsgType.UPDATE_COMPANY:
      return extra => makeUpdateCompanyEffect(number, msg.data, extra);
  }
  return undefined;
};

const makeOrderExtra = ({data}: Draft, msg: OrderOperation, operationId: number): OrderExtra => ({
  operationId,
  caused: msg.type,
  orderNumber: data.order?.number,
  isAuthorized: data.isAuthorized,
  ...(msg.type === MsgType.CREATE_ORDER && {lastShipAddress: msg.data.address ?? data.lastShipAddress}),
});

/** Only reads, so it doesn't wait for other operations and doesn't block them. */
const checkLosses = (
  draft: Draft,
  msg: Extract<OrderOperation, {type: typeof MsgType.CHECK_LOSSES}>,
  id: number,
): Effects => {
  const {order} = draft.data;
  const {caller, transferParams} = msg.data;
  if (!order) {
    draft.data.losses = [];
    return getResponseEffect(undefined, caller);
  }
  const {address, pickupStoreId} = transferParams;
  const params =
    isPickup(transferParams) && pickupStoreId
      ? transferParams
      : {address, shippingMethodKind: EShippingMethodKind.COURIER};
  draft.data.lossesCheck = id;
  return makeGetLossesEffect(order.number, params, {...makeOrderExtra(draft, msg, id), caller});
};

/** Starts an operation on the whole order. */
export const handleOrderOperations = (
  id: number,
  msg: OrderOperation,
  draft: Draft,
  env: OrderEnv,
): Effects => {
  const {entities} = draft.data;
  entities.pending.orderOperations.delete(id);
  entities.pending.operations.delete(id);
  if (msg.type === MsgType.CHECK_LOSSES) return checkLosses(draft, msg, id);
  const request = findRequest(msg, draft, env);
  // If there is nothing to do, the operation has succeeded.
  if (!request) return WITHOUT_RESPONSE.includes(msg.type) ? none() : answerCallers(msg);
  return request(makeOrderExtra(draft, msg, addOrderOperation(entities, msg, 'inProcess')));
};

export const handleShipmentsOperations = (msg: ShipmentOperation, {data}: Draft): Effects => {
  if (!data.order?.number) return none();
  const extra = {
    operationId: addShipmentOperation(data.entities, msg),
    shipmentNumber: msg.data.shipmentNumber,
  };
  return msg.type === MsgType.DELETE_SHIPMENT
    ? makeDeleteShipmentEffect(extra)
    : makeDeleteUnavailableLineItemsEffect(extra);
};

const isPendingOrRunning = ({data}: Draft, ...types: OrderOperation['type'][]): boolean =>
  types.some(type => findOrderOperation(data.entities.pending, type) ?? findRunning(data, type));

const findRunning = ({entities}: Draft['data'], type: OrderOperation['type']): number | undefined =>
  findOrderOperation(entities.inProcess, type);

const {Empty, CreateError, InitializationError, MergeError, Ready, Creating} = ECurrentOrderState;

/**
 * Every operation needs an order that exists and belongs to the signed-in customer. If necessary, the order
 * is created, merged or loaded first.
 */
export const enqueueGuard = (draft: Draft, env: OrderEnv): void => {
  const {data} = draft;
  const {entities, order} = data;
  if (env.isCartServiceEnabled || !data.isStorageRead) return;
  const {orderOperations, lineItemOperations} = entities.pending;
  const isWanted =
    lineItemOperations.size > 0 ||
    [...orderOperations.values()].some(({type}) => type !== MsgType.SYNC_ORDER);
  if (draft.type === Empty || draft.type === CreateError) {
    if (!isWanted || isPendingOrRunning(draft, MsgType.CREATE_ORDER) || findRunning(data, MsgType.SYNC_ORDER))
      return;
    draft.type = Creating;
    addOrderOperation(entities, msgs.CREATE_ORDER({}), 'pending', true);
    return;
  }
  const isGuestOrderOfAccount = data.isAuthorized && order?.isAnonymous === true && !order.isFromCartService;
  const isOrderKnown = draft.type === Ready || draft.type === ECurrentOrderState.Initialization;
  const hasLoadingFailed = draft.type === InitializationError || draft.type === MergeError;
  if (isGuestOrderOfAccount && (isOrderKnown || (hasLoadingFailed && isWanted))) {
    if (!isPendingOrRunning(draft, MsgType.MERGE_ORDER))
      addOrderOperation(entities, msgs.MERGE_ORDER({uuid: order.uuid}), 'pending', true);
    return;
  }
  if (hasLoadingFailed && isWanted && !isPendingOrRunning(draft, MsgType.SYNC_ORDER, MsgType.MERGE_ORDER))
    addOrderOperation(entities, msgs.SYNC_ORDER({}), 'pending', true);
};
