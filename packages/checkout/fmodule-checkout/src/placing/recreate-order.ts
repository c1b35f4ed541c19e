import {none, pair, type Update} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv, getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {effectMsgs} from '../checkout/effects';
import type {CheckoutEnv} from '../checkout/env';
import {msgs} from '../checkout/messages';
import type {CheckoutState} from '../checkout/state';
import {forgetPayment} from '../unfinished/stored';
import {fail, withPlacing} from './completion-end';
import {t} from './texts';

/**
 * Recreates the order of this screen if the server would order from another store, or has already done so.
 */
export const recreateOrder = (state: CheckoutState, env: CheckoutEnv): Update<CheckoutState> => {
  const {storeId, retailer} = getFirstCurrentShipment(getCurrentOrderFromEnv(env)) ?? {};
  return state.isRecreatingOrder || storeId === undefined
    ? pair(state, none())
    : pair(
        {...state, isRecreatingOrder: true},
        effectMsgs.findCart({storeId, retailerId: retailer?.id, resultMsg: msgs.cartFound.type}),
      );
};

/**
 * Says that this press has placed no order. A customer who has been at the bank also reads what happens to
 * the money.
 */
export const refuseOtherGoods = (
  state: CheckoutState,
  env: CheckoutEnv,
  isNumberGone = false,
): Update<CheckoutState> => {
  const {storedPayment} = state.placing;
  const isPaid = storedPayment !== undefined && !storedPayment.needsNoBank;
  const text = t(isPaid ? 'errors.changedElsewhereAtBank' : 'errors.changedElsewhere');
  const [failed, effects] = fail(state, env, {place: 'none', text});
  // The payment can't continue, because its number now belongs to another order.
  const nextState = isNumberGone ? withPlacing(failed, {storedPayment: undefined}) : failed;
  const [recreating, recreation] = recreateOrder(nextState, env);
  return pair(recreating, [effects, isNumberGone && storedPayment ? forgetPayment() : none(), recreation]);
};
