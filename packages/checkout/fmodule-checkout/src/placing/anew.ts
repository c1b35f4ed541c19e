import {none, pair, type Update} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv, getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {effectMsgs} from '../checkout/effects';
import type {CheckoutEnv} from '../checkout/env';
import {msgs} from '../checkout/messages';
import type {CheckoutState} from '../checkout/state';
import {forgetPayment} from '../unfinished/stored';
import {fail, withPlacing} from './completion-end';
import {t} from './texts';

/** The service would order another shop's goods, or has done so: those of this page come to the checkout once more. */
export const makeOrderAnew = (state: CheckoutState, env: CheckoutEnv): Update<CheckoutState> => {
  const {storeId, retailer} = getFirstCurrentShipment(getCurrentOrderFromEnv(env)) ?? {};
  return state.isMadeAnew || storeId === undefined
    ? pair(state, none())
    : pair(
        {...state, isMadeAnew: true},
        effectMsgs.findCart({storeId, retailerId: retailer?.id, resultMsg: msgs.cartFound.type}),
      );
};

/** Nothing is placed by this press. Whoever has been at the bank reads what becomes of the money. */
export const refuseOtherGoods = (
  state: CheckoutState,
  env: CheckoutEnv,
  isNumberGone = false,
): Update<CheckoutState> => {
  const {remembered} = state.placing;
  const isPaid = remembered !== undefined && !remembered.needsNoBank;
  const text = t(isPaid ? 'errors.changedElsewhereAtBank' : 'errors.changedElsewhere');
  const [failed, effects] = fail(state, env, {place: 'none', text});
  // What was paid for an order that is another's by now can't go on.
  const known = isNumberGone ? withPlacing(failed, {remembered: undefined}) : failed;
  const [anew, making] = makeOrderAnew(known, env);
  return pair(anew, [effects, isNumberGone && remembered ? forgetPayment() : none(), making]);
};
