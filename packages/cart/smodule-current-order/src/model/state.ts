import type {DeliveryAddress} from '@lmco/cart-service';
import type {Action} from '@lmco/core-models';
import {EShippingMethodKind, roundToMillionths} from '@lmco/core-utils';
import {createCompositeId} from '../composite-id';
import type {OrderOperation} from '../messages';
import {MsgType} from '../messages';
import {initialLineItemState} from '../records';
import type {CurrentOrder, Data, Entities, OperationBlock, SelectedOptions, State, StateType} from '../state';
import {ECurrentOrderState, TRANSFERING} from '../state';

type ServerPart = {
  readonly serverPacks: number;
  readonly serverTotal: number;
  readonly serverQuantity: number;
  readonly lineItemId?: number | undefined;
  readonly lineItemUuid?: string | undefined;
};
type Line = ServerPart & {
  readonly entityID: number;
  readonly packs: number;
  readonly quantity: number;
  readonly total: number;
  readonly discount: number;
};

/** A product with all its variants. */
export type ModelLineItem = Line;
/** A product with one choice of options. */
export type ModelCompositeLineItem = Line & {readonly options: SelectedOptions};

/** The state of the current order for features that are built from models. */
export type ModelState = {
  readonly type: Exclude<StateType, typeof TRANSFERING>;
  readonly data: {
    readonly lineItems: ReadonlyMap<number, ModelLineItem>;
    readonly compositeLineItems: ReadonlyMap<string, ModelCompositeLineItem>;
    readonly productIdToCompositeId: ReadonlyMap<number, readonly string[]>;
    readonly order: CurrentOrder | null;
    readonly lastShipAddress: DeliveryAddress | null;
    readonly runningActions: readonly Action[];
    readonly pendingActions: readonly Action[];
    readonly delayedActions: readonly Action[];
    readonly failedActions: readonly Action[];
    readonly shipmentsState: ReadonlyMap<string, {readonly isRemoving: true}>;
  } & Pick<Data, 'isAuthorized' | 'total' | 'entities' | 'orderChanged'>;
};

const convertType = (type: StateType): ModelState['type'] => {
  if (type === TRANSFERING) return ECurrentOrderState.Creating;
  if (!Object.values(ECurrentOrderState).includes(type)) throw new Error(`Uknown state - ${type}`);
  return type;
};

/**
 * Returns what other features need to know about an operation on the whole order. Empty for operations that
 * don't concern them.
 */
const toActions = (operation: OrderOperation | undefined): readonly Action[] => {
  switch (operation?.type) {
    case MsgType.APPLY_PROMOTIONS:
      return [{type: 'applyPromotions', data: operation.data.params}];
    case MsgType.REMOVE_PROMOTIONS:
      return [{type: 'removePromotions'}];
    case MsgType.TRANSFER_ORDER: {
      const {shippingMethodKind: method, address: shipAddress, pickupStoreId} = operation.data.transferParams;
      if (method !== EShippingMethodKind.PICKUP)
        return [{type: 'transferOrder', data: {method, shipAddress}}];
      return pickupStoreId ? [{type: 'transferOrder', data: {method, shipAddress, pickupStoreId}}] : [];
    }
    default:
      return [];
  }
};

const listActions = ({operations, orderOperations}: OperationBlock): readonly Action[] =>
  [...operations].flatMap(id => toActions(orderOperations.get(id)));

const convertLines = ({lineItems: entities, options, serverLineItems}: Entities) => {
  const lineItems = new Map<number, ModelLineItem>();
  const compositeLineItems = new Map<string, ModelCompositeLineItem>();
  const productIdToCompositeId = new Map<number, string[]>();
  for (const [entityID, {productId, packs, quantity, total, discount}] of entities) {
    const {options: _, ...initial} = initialLineItemState();
    const before: Omit<ModelLineItem, 'entityID'> = lineItems.get(productId) ?? initial;
    const server = serverLineItems.get(entityID);
    const serverPart: ServerPart = {
      serverPacks: server?.packs ?? 0,
      serverTotal: server?.total ?? 0,
      serverQuantity: server?.quantity ?? 0,
      lineItemUuid: server?.uuid ?? before.lineItemUuid,
    };
    lineItems.set(productId, {
      ...before,
      ...(server && {...serverPart, lineItemId: server.id}),
      entityID,
      discount,
      packs: before.packs + packs,
      quantity: roundToMillionths(before.quantity + quantity),
      total: roundToMillionths(before.total + total),
    });
    const chosen = options.get(entityID) ?? [];
    const compositeId = createCompositeId(productId, chosen);
    const line = {...serverPart, entityID, packs, quantity, total, discount, options: chosen};
    compositeLineItems.set(compositeId, line);
    productIdToCompositeId.set(productId, [...(productIdToCompositeId.get(productId) ?? []), compositeId]);
  }
  return {lineItems, compositeLineItems, productIdToCompositeId};
};

export const convertState = ({type, data}: State): ModelState => {
  const {order = null, lastShipAddress = null, isAuthorized, total, entities, orderChanged} = data;
  return {
    type: convertType(type),
    data: {
      ...convertLines(entities),
      order,
      lastShipAddress,
      isAuthorized,
      total,
      entities,
      orderChanged,
      runningActions: listActions(entities.inProcess),
      pendingActions: listActions(entities.pending),
      delayedActions: [],
      failedActions: [],
      shipmentsState: new Map(
        [...entities.inProcess.shipmentsOperations.values()].map(({data: {shipmentNumber}}) => [
          shipmentNumber,
          {isRemoving: true},
        ]),
      ),
    },
  };
};
