import type {AddressConflict, ShipLoss} from '@lmco/cart-service';
import type {EShippingMethodKind} from '@lmco/core-utils';

export const ADDRESS_LOSSES_MODAL = 'ADDRESS_LOSSES_MODAL';

/**
 * The delivery method for the goods. "together" means that they are picked up at a pickup point, with the
 * goods that the customer is about to order there.
 */
export type DeliveryMethod = EShippingMethodKind | 'together';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADDRESS_LOSSES_MODAL]: {
      readonly losses: readonly ShipLoss[];
      /** If missing, the cart moves to another address. */
      readonly way?: DeliveryMethod | undefined;
      /** Set after a sign-in if the customer's two carts have different addresses. They choose one of them. */
      readonly meeting?: AddressConflict | undefined;
    };
  }
}
