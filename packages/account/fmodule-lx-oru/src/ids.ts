import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {State} from './state';

export const msgs = m.messages(
  {
    came_to_front: m.payload('void'),
    go_to_olva_loyalty_entry_point: m.payload('void'),
    olva_prime_button_pressed: m.payload('void'),
    oru_entry_point_button_pressed: m.payload('void'),
  },
  'fmodule-lx-oru/msgs',
);
export type Msg = MessageOf<typeof msgs>;

/** The part of the profile screen about bonuses, the subscription and the bank's id. */
export const lxOru = multiModule<Msg, State>('fmodule-lx-oru');
