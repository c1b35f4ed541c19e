import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {bnpl} from '../ids';
import {msgs} from './messages';

/** "checkout/<order>/shipment/<shipment>": the bank has sent the customer back to the app. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const [kind, orderNumber, , shipmentNumber] = deeplink.pathFragments;
    return kind === 'checkout' && env.isAuthorized && orderNumber && shipmentNumber
      ? bnpl.send(msgs.modalClosed())
      : none();
  },
};
