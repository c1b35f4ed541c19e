import type {OrderOperation, ShipmentOperation} from '../messages';
import type {
  Data,
  Entities,
  LineItemOperation,
  LocalLineItem,
  OperationBlock,
  OrderLine,
  SelectedOptions,
  State,
  StateType,
} from '../state';
import {ECurrentOrderState, SUBSCRIPTIONS} from '../state';

// Each message works on its own copy of the state, which these functions change in place.

type Open<T> =
  T extends ReadonlyMap<infer Key, infer Value>
    ? Map<Key, Open<Value>>
    : T extends ReadonlySet<infer Item>
      ? Set<Item>
      : T;
type OpenRecord<T> = {-readonly [Key in keyof T]: Open<T[Key]>};

export type OpenBlock = OpenRecord<OperationBlock>;
export type OpenEntities = OpenRecord<Omit<Entities, 'pending' | 'inProcess'>> & {
  readonly pending: OpenBlock;
  readonly inProcess: OpenBlock;
};
export type Draft = {
  type: StateType;
  readonly data: {-readonly [Key in keyof Omit<Data, 'entities'>]: Data[Key]} & {entities: OpenEntities};
};

const makeBlock = (from?: OperationBlock): OpenBlock => ({
  operations: new Set(from?.operations),
  lineItemOperations: new Map(from?.lineItemOperations),
  orderOperations: new Map(from?.orderOperations),
  shipmentsOperations: new Map(from?.shipmentsOperations),
});

/** Ids are never reused, so that a late response for a previous order can't match a new line. */
export const makeEntities = (lastID = 0): OpenEntities => ({
  lastID,
  lineItems: new Map(),
  serverLineItems: new Map(),
  options: new Map(),
  productsIndex: new Map(),
  lineItemToEntityId: new Map(),
  pending: makeBlock(),
  inProcess: makeBlock(),
});

export const makeEmptyState = (isAuthorized = false): State => ({
  type: ECurrentOrderState.Empty,
  data: {
    total: 0,
    isAuthorized,
    isStorageRead: false,
    optimisticStateByStoreId: {},
    entities: makeEntities(),
    subscribers: Object.fromEntries(SUBSCRIPTIONS.map(list => [list, []])) as unknown as Data['subscribers'],
    isNewSnippetsEnabled: false,
  },
});

export const copyState = ({type, data}: State): Draft => {
  const {entities} = data;
  return {
    type,
    data: {
      ...data,
      entities: {
        lastID: entities.lastID,
        lineItems: new Map(entities.lineItems),
        serverLineItems: new Map(entities.serverLineItems),
        options: new Map(entities.options),
        productsIndex: new Map([...entities.productsIndex].map(([id, lines]) => [id, new Set(lines)])),
        lineItemToEntityId: new Map(entities.lineItemToEntityId),
        pending: makeBlock(entities.pending),
        inProcess: makeBlock(entities.inProcess),
      },
    },
  };
};

// Operations on the whole order.

export const addOrderOperation = (
  entities: OpenEntities,
  msg: OrderOperation,
  block: 'pending' | 'inProcess',
  isFirst = false,
): number => {
  const id = ++entities.lastID;
  const {operations, orderOperations} = entities[block];
  orderOperations.set(id, msg);
  const waiting = isFirst ? [...operations] : [];
  for (const other of waiting) operations.delete(other);
  for (const next of [id, ...waiting]) operations.add(next);
  return id;
};

export const addShipmentOperation = (entities: OpenEntities, msg: ShipmentOperation): number => {
  const id = ++entities.lastID;
  entities.inProcess.shipmentsOperations.set(id, msg);
  entities.inProcess.operations.add(id);
  return id;
};

/** Ends the operation and returns it, or `undefined` if it isn't running. */
export const endOperation = (
  {inProcess}: OpenEntities,
  id: number,
): OrderOperation | ShipmentOperation | undefined => {
  const ended = inProcess.orderOperations.get(id) ?? inProcess.shipmentsOperations.get(id);
  inProcess.orderOperations.delete(id);
  inProcess.shipmentsOperations.delete(id);
  inProcess.operations.delete(id);
  return ended;
};

/** Returns the last operation of this type, because later changes are merged into it. */
export const findOrderOperation = (
  {operations, orderOperations}: OperationBlock,
  msgType: OrderOperation['type'],
): number | undefined => [...operations].reverse().find(id => orderOperations.get(id)?.type === msgType);

// Lines.

export type LineItemEntity = {
  readonly lineItem: LocalLineItem;
  readonly serverState?: OrderLine | undefined;
  readonly options?: SelectedOptions | undefined;
  readonly operation?: LineItemOperation | undefined;
  readonly operationInProgress?: LineItemOperation | undefined;
};

const setOrDelete = <Key, Value>(map: Map<Key, Value>, key: Key, value: Value | undefined): void => {
  if (value === undefined) map.delete(key);
  else map.set(key, value);
};

const setLineOperation = (
  {lineItemOperations, operations}: OpenBlock,
  id: number,
  operation: LineItemOperation | undefined,
): void => {
  setOrDelete(lineItemOperations, id, operation);
  if (operation) operations.add(id);
  else operations.delete(id);
};

const setServerState = (entities: OpenEntities, id: number, line: OrderLine | undefined): void => {
  const known = entities.serverLineItems.get(id);
  if (known) entities.lineItemToEntityId.delete(known.id);
  setOrDelete(entities.serverLineItems, id, line);
  if (line) entities.lineItemToEntityId.set(line.id, id);
};

export const setLineItemEntity = (entities: OpenEntities, id: number, entity: LineItemEntity): number => {
  const {lineItem, serverState, options, operation, operationInProgress} = entity;
  setOrDelete(entities.options, id, options?.length ? options : undefined);
  setLineOperation(entities.inProcess, id, operationInProgress);
  setServerState(entities, id, serverState);
  setLineOperation(entities.pending, id, operation);
  entities.lineItems.set(id, lineItem);
  const lines = entities.productsIndex.get(lineItem.productId) ?? new Set();
  entities.productsIndex.set(lineItem.productId, lines.add(id));
  return id;
};

export const makeLineItemEntity = (entities: OpenEntities, entity: LineItemEntity): number =>
  setLineItemEntity(entities, ++entities.lastID, entity);

export const getLineItemEntity = (entities: Entities, id: number): LineItemEntity | undefined => {
  const lineItem = entities.lineItems.get(id);
  return (
    lineItem && {
      lineItem,
      serverState: entities.serverLineItems.get(id),
      options: entities.options.get(id),
      operation: entities.pending.lineItemOperations.get(id),
      operationInProgress: entities.inProcess.lineItemOperations.get(id),
    }
  );
};

const getOptionsKey = (options: SelectedOptions = []): string =>
  options
    .flatMap(({id, items}) => items.map(({sku}) => `${id}:${sku}`))
    .sort()
    .join();

/** Returns the line of the same product with the same options. */
export const findLineItemID = (
  entities: Entities,
  {lineItem, options}: Pick<LineItemEntity, 'options'> & {readonly lineItem: {readonly productId: number}},
): number | undefined =>
  [...(entities.productsIndex.get(lineItem.productId) ?? [])].find(
    id => getOptionsKey(entities.options.get(id)) === getOptionsKey(options),
  );

export const deleteLineItemEntity = (entities: OpenEntities, id: number): void => {
  const productId = entities.lineItems.get(id)?.productId;
  entities.lineItems.delete(id);
  entities.options.delete(id);
  setServerState(entities, id, undefined);
  setLineOperation(entities.pending, id, undefined);
  setLineOperation(entities.inProcess, id, undefined);
  if (productId === undefined) return;
  const lines = entities.productsIndex.get(productId);
  lines?.delete(id);
  if (lines?.size === 0) entities.productsIndex.delete(productId);
};
