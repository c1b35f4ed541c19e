import type {Env} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type SwitcherFlags = {
  /** The page on which it stands, as the events name it. */
  readonly source?: string | undefined;
};
export type SwitcherEnv = Env<SwitcherFlags>;

export const shippingSwitcher = multiModule<Msg, State, SwitcherFlags>(
  'fmodule-cart-service-shipping-method-switcher',
);
export const moduleId = shippingSwitcher.moduleId;
