import type {MessageOf} from '@lmco/core-runtime';
import {e, m, multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';

export type State = {readonly type: 'DISABLED'} | {readonly type: 'ENABLED'; readonly address: ShipAddress};

export const msgs = m.messages({CART_UPDATE: m.payload('void'), ORDER_UPDATE: m.payload('void')});
export type Msg = MessageOf<typeof msgs>;

export const effectMsgs = e.effects(
  {subscribeToCart: e.payload('void')},
  'fmodule-store-screen/entry-point/effects',
);

export type Flags = {readonly shipAddress?: ShipAddress | undefined};

/** Finds the address that the main screen is shown for, and holds the screen back until there is one. */
export const entryPoint = multiModule<Msg, State, Flags>('fmodule-store-screen-entry-point');
export const id = entryPoint.moduleId;
