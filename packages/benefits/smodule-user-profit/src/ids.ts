import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {UserProfit} from './server';
import type {State} from './state';

export const msgs = m.messages({
  FETCH_USER_PROFIT: m.payload('void'),
  LOADED_USER_PROFIT: m.payload<HttpAnswer<UserProfit>>(),
  authChanged: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;

/** The texts about what the customer has saved with the app. */
export const userProfit = lateModule<Msg, State>('user-profit', 'smodule');
