import {lateModule} from '@lmco/core-runtime';
import type {EAddressSource} from '@lmco/smodule-analytics';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const ADDRESS_LIST_SCREEN = 'ACCOUNT_ADDRESS_LIST_SCREEN';
/** The form with apartment, entrance, comment and label of an address. */
export const ADDRESS_DETAILS_SCREEN = 'ACCOUNT_ADDRESS_DETAILS_SCREEN';
export const LOSE_STORE_MODAL = 'ACCOUNT_ADDRESS_LOSE_STORE_MODAL';
export const LOSSES_ON_CHECKOUT_MODAL = 'ACCOUNT_ADDRESS_LOSSES_ON_CHECKOUT_MODAL';

export type AddressListParams = {
  readonly analyticsParams?: {readonly source?: EAddressSource};
  /** "CART" if the list should mark the addresses to which the cart's retailer doesn't deliver. */
  readonly sourceScreen?: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDRESS_LIST_SCREEN]: AddressListParams;
    readonly [ADDRESS_DETAILS_SCREEN]: NoParams;
    readonly [LOSE_STORE_MODAL]: NoParams;
    readonly [LOSSES_ON_CHECKOUT_MODAL]: NoParams;
  }
}

export const accountAddresses = lateModule<Msg, State>('account-addresses', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = accountAddresses;
