import type {DeliveryMethodOutcome} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import type {Effects, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, next, none, pair} from '@lmco/core-runtime';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {publicCartScreenApi} from '../screen/api';
import {t} from '../texts';
import type {TabEnv} from './env';
import {tabEffects, tabMsgs} from './messages';
import type {TabState} from './state';
import {StateType, updateStateValues} from './state';

const PICKUP = 'PICKUP';
const COURIER = 'BY_COURIER';

export const getKindByIdx = (index: number): string => (index === 0 ? COURIER : PICKUP);
export const getSelectedIdxByShippingMethodKind = (kind: string | undefined): number =>
  (kind ?? COURIER) === COURIER ? 0 : 1;

/** The switch shows the delivery method that the customer wants, even before the cart has changed. */
export const updateOptimisticSelectedTabIdx = (state: TabState, {flags}: TabEnv): TabState =>
  state.data.isCartServiceEnabled
    ? updateStateValues(state, {
        optimisticSelectedTabIdx: getSelectedIdxByShippingMethodKind(
          CartService.getWantedDeliveryMethod(flags.retailerId, flags.storeId),
        ),
      })
    : state;

const redraw = ({id}: TabEnv): Effects => makeDispatchEffect(tabMsgs.updateNodes(), id);

/** Moves the switch at once, and back again if the cart refuses. */
export const selectShippingMethodTabIdxHandler = ({
  state,
  env,
  selectedTabIdx,
  isOptimisticUpdate = false,
}: {
  readonly state: TabState;
  readonly env: TabEnv;
  readonly selectedTabIdx: number;
  readonly isOptimisticUpdate?: boolean;
}): Update<TabState> =>
  state.type === StateType.READY
    ? pair(updateStateValues(state, {optimisticSelectedTabIdx: selectedTabIdx}), [
        redraw(env),
        isOptimisticUpdate
          ? none()
          : tabEffects.makeSelectStore({
              selectedTabIdx,
              storeId: String(env.flags.storeId),
              retailerId: String(env.flags.retailerId),
              resultMsg: tabMsgs.selectShippingMethodTabIdxFinished.type,
            }),
      ])
    : next(state);

export const finishShippingMethod = (
  state: TabState,
  {storeId, reason}: DeliveryMethodOutcome,
  env: TabEnv,
): Update<TabState> =>
  pair(updateOptimisticSelectedTabIdx(state, env), [
    redraw(env),
    storeId ? publicCartScreenApi.followGoods(Number(storeId), env.flags.cartInstanceId) : none(),
    reason ? publicSnackbarApi.showSnackbar({text: t(`errors.${reason}`)}) : none(),
  ]);
