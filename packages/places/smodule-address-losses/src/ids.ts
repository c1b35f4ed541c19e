import type {ShipLoss} from '@lmco/cart-service';

export const ADDRESS_LOSSES_MODAL = 'ADDRESS_LOSSES_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDRESS_LOSSES_MODAL]: {readonly losses: readonly ShipLoss[]};
  }
}
