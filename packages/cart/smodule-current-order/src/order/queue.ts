import type {DeliveryAddress} from '@lmco/cart-service';
import type {Effects, Update} from '@lmco/core-runtime';
import {next, none} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {OrderOperation} from '../messages';
import {MsgType, msgs} from '../messages';
import {ECurrentOrderState} from '../state';
import type {Draft} from './entities';
import {addOrderOperation, findOrderOperation, getLineItemEntity, setLineItemEntity} from './entities';
import {handleLineItemError, startLineItemOperation} from './lines';
import type {OrderEnv} from './operations';
import {answerCallers, enqueueGuard, handleOrderOperations} from './operations';
import {t} from './texts';

/** Fails all waiting operations, tells their callers, and restores the lines that the server has. */
const failPendingOperations = (draft: Draft, error: Error): Effects => {
  const {entities} = draft.data;
  const {pending} = entities;
  const orders = [...pending.orderOperations.values()];
  const lines = [...pending.lineItemOperations.keys()];
  pending.orderOperations.clear();
  pending.operations.clear();
  const undoneChanges = lines.map(id => {
    const entity = getLineItemEntity(entities, id);
    if (entity) setLineItemEntity(entities, id, {...entity, operation: undefined});
    return handleLineItemError(draft, id, undefined);
  });
  return [
    orders.map(operation => answerCallers(operation, error)),
    undoneChanges,
    lines.length > 0
      ? publicSnackbarApi.showSnackbar({text: t('notChanged'), runAfterInteractions: true})
      : none(),
  ];
};

export const enterErrorState = (draft: Draft, type: Draft['type'], error: Error): Effects => {
  draft.type = type;
  draft.data.error = error;
  return failPendingOperations(draft, error);
};

export const enqueueOrderOperation = (draft: Draft, msg: OrderOperation): Update<Draft> => {
  addOrderOperation(draft.data.entities, msg, 'pending');
  return next(draft);
};

export const startCreating = (draft: Draft, msg: Extract<OrderOperation, {type: 'CREATE_ORDER'}>): void => {
  draft.type = ECurrentOrderState.Creating;
  addOrderOperation(draft.data.entities, msg, 'pending', true);
};

export const goTo = (draft: Draft, address: DeliveryAddress | undefined): void => {
  if (!address) return;
  const transferParams = {address, shippingMethodKind: EShippingMethodKind.COURIER};
  addOrderOperation(draft.data.entities, msgs.TRANSFER_ORDER({transferParams}), 'pending', true);
};

export const sync = (draft: Draft, msg: Extract<OrderOperation, {type: 'SYNC_ORDER'}>): Update<Draft> => {
  const {order, isAuthorized, entities} = draft.data;
  const {caller, invoker} = msg.data;
  if (draft.type === ECurrentOrderState.InitializationError) draft.type = ECurrentOrderState.Initialization;
  // Otherwise the account's order would replace the guest's.
  if (isAuthorized && order?.isAnonymous && !order.isFromCartService)
    return enqueueOrderOperation(draft, msgs.MERGE_ORDER({uuid: order.uuid, caller}));
  const isSyncPending = findOrderOperation(entities.pending, MsgType.SYNC_ORDER) !== undefined;
  return isSyncPending && !caller && !invoker ? next(draft) : enqueueOrderOperation(draft, msg);
};

/**
 * Starts waiting operations in their sequence. Changes of lines run at the same time, but an operation on the
 * whole order runs alone.
 */
export const startPending = (draft: Draft, env: OrderEnv): Effects => {
  enqueueGuard(draft, env);
  const {data} = draft;
  if (!data.isStorageRead) return none();
  const {pending, inProcess} = data.entities;
  const started: Effects[] = [];
  for (const id of [...pending.operations]) {
    const msg = pending.orderOperations.get(id);
    const isWholeOrderChanging = inProcess.orderOperations.size + inProcess.shipmentsOperations.size > 0;
    if (msg?.type === MsgType.UPDATE_ORDER_ATTRIBUTES && data.isBatchingChoices) break;
    if (
      msg?.type !== MsgType.CHECK_LOSSES &&
      (isWholeOrderChanging || (msg && inProcess.operations.size > 0))
    )
      break;
    if (msg) started.push(handleOrderOperations(id, msg, draft, env));
    else if (!inProcess.lineItemOperations.has(id)) started.push(startLineItemOperation(draft, id));
  }
  return started;
};
