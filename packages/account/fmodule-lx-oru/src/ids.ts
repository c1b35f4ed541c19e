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

/** What the profile says of the bonuses, the subscription and the bank's ID. */
export const lxOru = multiModule<Msg, State>('fmodule-lx-oru');
