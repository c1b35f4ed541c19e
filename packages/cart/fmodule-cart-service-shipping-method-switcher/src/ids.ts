import type {Env} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

type StoreOfScreen = {
  readonly id: string;
  readonly retailerId: string;
  readonly vertical: string;
  readonly availableForPickup?: boolean | null | undefined;
};

export type SwitcherFlags = {
  /** The screen with the switcher, as analytics events call it. */
  readonly source?: string | undefined;
  /** The store of the screen, if it opens before that store is the chosen one. */
  readonly store?: StoreOfScreen | undefined;
};
export type SwitcherEnv = Env<SwitcherFlags>;

export const shippingSwitcher = multiModule<Msg, State, SwitcherFlags>(
  'fmodule-cart-service-shipping-method-switcher',
);
export const moduleId = shippingSwitcher.moduleId;
