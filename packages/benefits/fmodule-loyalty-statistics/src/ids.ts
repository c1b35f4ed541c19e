import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {LoyaltyStatistics} from './server';
import type {State} from './state';

export const msgs = m.messages({FETCH_STATISTICS_RESPONSE: m.payload<HttpAnswer<LoyaltyStatistics>>()});
export type Msg = MessageOf<typeof msgs>;

export const loyaltyStatistics = multiModule<Msg, State>('fmodule-loyalty-statistics');
