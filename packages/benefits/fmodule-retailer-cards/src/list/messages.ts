import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CardResult} from '@lmco/smodule-retailer-loyalties';
import type {RetailerCard, RetailerCardsAnswer} from './server';

export const msgs = m.messages({
  finishLoading: m.payload<HttpAnswer<RetailerCardsAnswer>>(),
  refetchCards: m.payload<{readonly isSilent: boolean}>(),
  /** The retailers' programmes have loaded, or a card was added or removed anywhere in the app. */
  loyaltiesChanged: m.payload('void'),
  openAddCardModal: m.payload<RetailerCard>(),
  confirmDeletion: m.payload<RetailerCard>(),
  deleteRetailerCard: m.payload<RetailerCard>(),
  deleteRetailerCardResult: m.payload<CardResult>(),
  signIn: m.payload('void'),
  goBack: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
