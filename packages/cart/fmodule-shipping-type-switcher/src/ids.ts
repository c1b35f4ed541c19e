import type {ShipLoss} from '@lmco/cart-service';
import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const TRANSFER_ORDER_MODAL = 'TRANSFER_ORDER_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [TRANSFER_ORDER_MODAL]: {readonly losses: readonly ShipLoss[]};
  }
}

export const shippingSwitcher = lateModule<Msg, State>('fmodule-shipping-type-switcher', 'shared');
export const shippingSwitcherModuleId = shippingSwitcher.moduleId;
export const shippingSwitcherInstanceModuleId = shippingSwitcher.id;
