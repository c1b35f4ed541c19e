// For tests: what the customer reads and does on the sheets that change or cancel a placed order.
import type {OfferedRate} from '@lmco/fmodule-shipping-rate-select';
import {findInstance} from '../../../core/core-runtime/src/registry';
import {
  CHANGE_SHIPPING_RATE_STACK,
  type Comparison,
  MODAL_CHANGE_RATE_ERROR,
} from '../../fmodule-change-shipping-rate/src/ids';
import type {ChangeShippingRateModule} from '../../fmodule-change-shipping-rate/src/module';
import {
  FLEXIBLE_ORDER_CANCELLATION_SCREEN,
  flexibleOrderCancellation,
} from '../../fmodule-flexible-order-cancellation/src/ids';
import {msgs as flexibleMsgs} from '../../fmodule-flexible-order-cancellation/src/messages';
import {getShownDetails} from '../../fmodule-flexible-order-cancellation/src/rules';
import {ORDER_CANCELLATION_REASONS_SCREEN, orderCancellation} from '../../fmodule-order-cancellation/src/ids';
import {msgs as classicMsgs} from '../../fmodule-order-cancellation/src/messages';
import {isReadyState} from '../../fmodule-order-cancellation/src/state';
import {goBack, type Page, pages} from './test-order';

/** What the button does ("cancel", or the ID of a time slot), and the roubles that are shown next to it. */
export type Offer = {readonly action: 'cancel' | number; readonly roubles: number};

type Sheet = {
  readonly isBusy: (page: Page) => boolean;
  /** `undefined` while the button is disabled. */
  readonly read: (page: Page) => Offer | undefined;
  readonly choose: (page: Page, place: number) => void;
  readonly press: (page: Page, roubles: number) => unknown;
  readonly leave: (page: Page) => unknown;
  /** Called after the customer was away or offline for some minutes. */
  readonly renew?: (page: Page) => unknown;
};

const flexibleOf = ({instanceId}: Page) => flexibleOrderCancellation.find(instanceId)!;
const classicOf = ({instanceId}: Page) => orderCancellation.find(instanceId)!;
const hoursOf = ({instanceId}: Page) => findInstance(instanceId) as unknown as ChangeShippingRateModule;

const listRates = (page: Page): readonly OfferedRate[] => {
  const {shipmentDayMap, selectedTabName} = hoursOf(page).state.get().data;
  return shipmentDayMap.get().get(selectedTabName)?.data.shippingRates ?? [];
};

export const sheets: Readonly<Record<string, Sheet>> = {
  [FLEXIBLE_ORDER_CANCELLATION_SCREEN]: {
    isBusy: page => ['LOADING', 'ORDER_CANCELLING'].includes(flexibleOf(page).state.get().state.type),
    read: page => {
      const {state} = flexibleOf(page).state.get();
      return state.type === 'READY' && state.data.selectedReasonId !== undefined
        ? {action: 'cancel', roubles: getShownDetails(state.data)?.fee ?? 0}
        : undefined;
    },
    choose: (page, place) => flexibleOf(page).dispatch(flexibleMsgs.chooseReason(place + 1)),
    press: page => flexibleOf(page).dispatch(flexibleMsgs.cancelOrder()),
    leave: page => flexibleOf(page).dispatch(flexibleMsgs.goBack()),
  },
  [ORDER_CANCELLATION_REASONS_SCREEN]: {
    isBusy: page => {
      const state = classicOf(page).state.get();
      return isReadyState(state) ? state.data.isCancelling === true : state.type === 'LOADING_REASONS';
    },
    read: page => {
      const state = classicOf(page).state.get();
      return isReadyState(state) && state.data.choosenUserReason ? {action: 'cancel', roubles: 0} : undefined;
    },
    choose: (page, place) => {
      const state = classicOf(page).state.get();
      if (isReadyState(state)) classicOf(page).dispatch(classicMsgs.setReasonId(state.data.reasons[place]!));
      else classicOf(page).dispatch(classicMsgs.reload());
    },
    press: page => classicOf(page).dispatch(classicMsgs.cancelOrder()),
    leave: page => classicOf(page).dispatch(classicMsgs.goBack()),
  },
  [CHANGE_SHIPPING_RATE_STACK]: {
    isBusy: page => hoursOf(page).state.get().type !== 'Ready',
    read: page => {
      const {data} = hoursOf(page).state.get();
      const {name, params} = page.inner.at(-1)!;
      const {newPrice: roubles = data.selectedShippingRateTotalValue} = (params ?? {}) as Partial<Comparison>;
      return data.showSaveButton && name !== MODAL_CHANGE_RATE_ERROR
        ? {action: data.selectedShippingRateId, roubles}
        : undefined;
    },
    choose: (page, place) => {
      const rate = listRates(page)[place];
      if (rate && page.inner.length === 1) hoursOf(page).handleUpdateSelectedShippingRate(rate);
    },
    press: (page, roubles) => {
      const module = hoursOf(page);
      return page.inner.length > 1
        ? module.handleConfirmComparison(roubles as never)
        : module.handleCheckAndSaveNewDeliveryDate(roubles as never);
    },
    renew: page => hoursOf(page).reloadForNewDay(),
    leave: async page => {
      const module = hoursOf(page);
      const {name} = page.inner.at(-1)!;
      if (name === MODAL_CHANGE_RATE_ERROR) module.handleCloseErrorModal();
      else if (
        page.inner.length > 1 ||
        !module.hasUnsavedChoice() ||
        (await module.showCloseAlert(module.state.get().data.selectedShippingRateTotalValue as never))
      ) {
        if (pages.at(-1)?.key === page.key) goBack();
      }
    },
  },
};
