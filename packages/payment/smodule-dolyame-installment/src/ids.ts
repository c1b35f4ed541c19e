import type {Invoker} from '@lmco/core-runtime';
import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {InstallmentModel} from './state';

export const MODAL_BNPL_INSTALLMENT_INFO = 'MODAL_BNPL_INSTALLMENT_INFO';
export const DOLYAME_SCREENS = {MODAL_BNPL_INSTALLMENT_INFO} as const;

/** The customer wants to place the order. */
export const MAKE_CHECKOUT = 'makeCheckout';

/** Where the explanation was opened, and what it is about. */
export type InfoParams = {
  readonly source?: 'lk' | 'deeplink' | 'checkout_banner' | 'cart_banner' | undefined;
  readonly type?: 'other' | 'enough_sum' | 'not_enough_sum' | undefined;
  readonly fromButton?: 'other' | 'i' | 'banner' | undefined;
  /** 0 if no retailer is meant, -1 if it isn't known. */
  readonly retailerId?: number | undefined;
  readonly isOrdering?: boolean | undefined;
  /** The action of the main button. Without it, the button only closes the explanation. */
  readonly actionType?: typeof MAKE_CHECKOUT | undefined;
  /** Receives a message if the customer wants to pay the order in instalments. */
  readonly checkoutInvoker?: Invoker<unknown> | undefined;
  readonly shipmentNumber?: string | undefined;
  /** How many roubles are missing until the cart can be paid in instalments. */
  readonly missing?: number | undefined;
  /** Roubles. */
  readonly totalPrice?: number | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_BNPL_INSTALLMENT_INFO]: InfoParams | undefined;
  }
}

/** Knows what can be paid in instalments, and when each of them is due. */
export const installments = lateModule<Msg, InstallmentModel>('dolyame-installment', 'smodule');
export const {id: dolyameInstId, moduleId} = installments;
