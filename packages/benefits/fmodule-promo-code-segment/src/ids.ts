import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromoCodeInfo} from './server';

export type State =
  | {readonly type: 'LOADING' | 'EMPTY'; readonly data?: undefined}
  | {readonly type: 'READY'; readonly data: PromoCodeInfo};

export const msgs = m.messages({
  offerReceived: m.payload<HttpAnswer<PromoCodeInfo | null>>(),
  authChanged: m.payload<boolean>(),
  copiedCodeChanged: m.payload<{readonly promoCode: string | null}>(),
  bannerPressed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
