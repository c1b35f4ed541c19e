import type {Invoker} from '@lmco/core-runtime';
import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {InstallmentModel} from './state';

export const MODAL_BNPL_INSTALLMENT_INFO = 'MODAL_BNPL_INSTALLMENT_INFO';
export const DOLYAME_SCREENS = {MODAL_BNPL_INSTALLMENT_INFO} as const;

/** What the customer wants to do with the order. */
export const MAKE_CHECKOUT = 'makeCheckout';

/** Where the explanation was opened, and what it is about. */
export type InfoParams = {
  readonly source?: 'lk' | 'deeplink' | 'checkout_banner' | 'cart_banner' | undefined;
  readonly type?: 'other' | 'enough_sum' | 'not_enough_sum' | undefined;
  readonly fromButton?: 'other' | 'i' | 'banner' | undefined;
  /** 0 where no shop is meant, -1 where it isn't known. */
  readonly retailerId?: number | undefined;
  readonly isOrdering?: boolean | undefined;
  /** What the main button does; without it, it only closes. */
  readonly actionType?: typeof MAKE_CHECKOUT | undefined;
  /** Hears that the customer wants to pay the order in parts. */
  readonly checkoutInvoker?: Invoker<unknown> | undefined;
  readonly shipmentNumber?: string | undefined;
  /** So many roubles are missing until the cart can be paid so. */
  readonly missing?: number | undefined;
  /** Roubles. */
  readonly totalPrice?: number | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_BNPL_INSTALLMENT_INFO]: InfoParams | undefined;
  }
}

/** What can be paid in parts, and when which part is due. */
export const installments = lateModule<Msg, InstallmentModel>('dolyame-installment', 'smodule');
export const {id: dolyameInstId, moduleId} = installments;
