import type {Effects, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extraOf, HttpErrorImpl, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {OrderExtra, OrderOperation, ShipmentExtra} from '../messages';
import type {CurrentOrder} from '../state';
import {applyChangedOrder, replaceOrder} from './apply-order';
import {convertToCurrentOrder} from './convert';
import type {Draft} from './entities';
import {deleteLineItemEntity, endOperation} from './entities';
import {notify} from './lines';
import {answerCallers} from './operations';
import type {OrderAnswer, OrderMeta} from './server';
import {t} from './texts';

type Received =
  | {readonly ok: true; readonly order: CurrentOrder; readonly meta: OrderMeta | null | undefined}
  | {readonly ok: false; readonly error: Error; readonly status: number | undefined};

const extractOrderFromResponse = (answer: HttpAnswer<OrderAnswer, unknown>): Received => {
  const read = readAnswer(answer);
  if (read.ok) return {ok: true, order: convertToCurrentOrder(read.success.order), meta: read.success.meta};
  const {error} = read;
  return {ok: false, error, status: error instanceof HttpErrorImpl ? error.status : undefined};
};

type EndedOperation = {
  readonly draft: Draft;
  readonly operation: OrderOperation;
  readonly received: Received;
  readonly extra: OrderExtra;
};

/**
 * Handles the response of an operation that is still running. Responses for a previous order or a previous
 * customer are ignored.
 */
export const withEndedOperation =
  (handle: (ended: EndedOperation) => Effects) =>
  (draft: Draft, answer: HttpAnswer<OrderAnswer, OrderExtra>): Update<Draft> => {
    const extra = extraOf(answer);
    const operation = endOperation(draft.data.entities, extra.operationId) as OrderOperation | undefined;
    if (!operation) return next(draft);
    return pair(draft, handle({draft, operation, extra, received: extractOrderFromResponse(answer)}));
  };

/** Takes the changed order, or keeps the old one if the request failed. The callers learn which. */
export const handleChanged = withEndedOperation(({draft, operation, received, extra}) => {
  if (!received.ok) {
    draft.data.error = received.error;
    return answerCallers(operation, received.error);
  }
  applyChangedOrder(draft, received.order, extra.isAuthorized);
  return answerCallers(operation);
});

export const handleShipmentDeleted = (
  draft: Draft,
  answer: HttpAnswer<OrderAnswer, ShipmentExtra>,
  isWhole: boolean,
): Update<Draft> => {
  const {entities, order} = draft.data;
  const {operationId, shipmentNumber} = extraOf(answer);
  if (!endOperation(entities, operationId)) return next(draft);
  const storeId = order?.shipments.find(({number}) => number === shipmentNumber)?.storeId;
  const received = extractOrderFromResponse(answer);
  if (received.ok) {
    const isDeletedLine = ([, line]: readonly [number, {readonly storeId: number}]) =>
      isWhole && line.storeId === storeId;
    for (const [id] of [...entities.lineItems].filter(isDeletedLine)) deleteLineItemEntity(entities, id);
    replaceOrder(draft, received.order, !order?.isAnonymous);
  } else draft.data.error = received.error;
  return pair(draft, [
    notify(draft, 'receiveDeleteShipment', {storeId}),
    received.ok
      ? none()
      : publicSnackbarApi.showSnackbar({text: t('notChanged'), runAfterInteractions: true}),
  ]);
};
