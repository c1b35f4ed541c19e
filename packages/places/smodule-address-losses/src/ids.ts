import type {Meeting, ShipLoss} from '@lmco/cart-service';
import type {EShippingMethodKind} from '@lmco/core-utils';

export const ADDRESS_LOSSES_MODAL = 'ADDRESS_LOSSES_MODAL';

/** How a shop's goods would reach the customer; "together": at a pickup point, with what they are about to take there. */
export type Way = EShippingMethodKind | 'together';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDRESS_LOSSES_MODAL]: {
      readonly losses: readonly ShipLoss[];
      /** Without it the cart goes to another address. */
      readonly way?: Way | undefined;
      readonly meeting?: Meeting | undefined;
    };
  }
}
