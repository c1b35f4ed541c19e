import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {Msg, OrderExtra} from '../messages';
import type {Data} from '../state';
import type {Draft} from './entities';
import {notify} from './lines';

const isBusy = ({entities}: Data): boolean =>
  entities.pending.operations.size + entities.inProcess.operations.size > 0;

const haveLinesChanged = (before: Data, {entities}: Data): boolean =>
  before.entities.lineItems.size !== entities.lineItems.size ||
  [...entities.lineItems].some(([id, line]) => before.entities.lineItems.get(id) !== line);

/** Compares the state before and after a message, and tells the subscribers what has changed. */
export const notifySubscribers = (before: Data, draft: Draft, msg: Msg): Effects => {
  const {data} = draft;
  const answer = (msg.data ?? {}) as {
    readonly success?: {extra?: OrderExtra};
    readonly error?: {extra?: OrderExtra};
  };
  const msgType = (answer.success ?? answer.error)?.extra?.caused ?? msg.type;
  const isOrderNew = before.order !== data.order || before.isCheckoutElsewhere !== data.isCheckoutElsewhere;
  return [
    isOrderNew || before.lastShipAddress !== data.lastShipAddress
      ? notify(draft, 'order', {msgType})
      : none(),
    before.order?.shipments !== data.order?.shipments ? notify(draft, 'shipment', {msgType}) : none(),
    haveLinesChanged(before, data) ? notify(draft, 'lineItems', {}) : none(),
    isBusy(before) && !isBusy(data) ? notify(draft, 'orderIsFree', undefined) : none(),
  ];
};
