import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {ShippingKind} from './state';

type Kinds = {
  readonly currentShippingMethodKind: ShippingKind;
  readonly prevShippingMethodKind: ShippingKind;
};

export type SelectedStore = Kinds & {
  readonly isError: boolean;
  /** Whether the customer prefers to keep the products that the change would cost. */
  readonly isDeclined?: boolean;
  readonly selectedStoreId: string;
  readonly selectedStoreVertical: string | undefined;
};

export const msgs = m.messages({
  selectShippingMethod: m.payload<{readonly shippingMethodKind: ShippingKind}>(),
  selectShippingMethodFinished: m.payload<SelectedStore>(),
  cartServiceUpdated: m.payload<unknown>(),
  chosenStoreUpdated: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;

export const cartEffectMsgs = e.effects(
  {
    makeSelectStore: e.payload<
      Kinds & {
        readonly resultMsg: string;
        readonly storeId: string;
        readonly retailerId: string;
        readonly vertical: string | undefined;
      }
    >(),
    subscribeToCartWasUpdatedEvent: e.payload<{readonly resultMsg: string}>(),
  },
  'fmodule-cart-service-shipping-method-switcher/effects',
);
