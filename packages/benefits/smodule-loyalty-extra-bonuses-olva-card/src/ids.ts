import type {MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ExtraBonuses} from './server';
import type {State} from './state';

export const msgs = m.messages({
  SUBSCRIBE_ON_STATE_CHANGE: m.payload<Subscriber>(),
  UNSUBSCRIBE_ON_STATE_CHANGE: m.payload<Pick<Subscriber, 'moduleId'>>(),
  LOYALTIES_STATE_CHANGE: m.payload<unknown>(),
  ORDER_STATE_CHANGED: m.payload<unknown>(),
  BANNER_DATA_RECEIVED: m.payload<HttpAnswer<ExtraBonuses>>(),
  BONUSES_BLOCK_VIEWED: m.payload('void'),
  /** The block has collapsed, because there is nothing to offer. */
  BONUSES_BLOCK_HIDING_COMPLETED: m.payload('void'),
  INFO_BUTTON_PRESSED: m.payload('void'),
  CLOSE_TOOLTIP: m.payload('void'),
  TOOLTIP_LINK_PRESSED: m.payload<{readonly url: string}>(),
});
export type Msg = MessageOf<typeof msgs>;

/** The extra bonuses for customers who pay through the group's bank. Each checkout has its own instance. */
export const extraBonuses = multiModule<Msg, State>('fmodule-loyalty-extra-bonuses-olva-card');
