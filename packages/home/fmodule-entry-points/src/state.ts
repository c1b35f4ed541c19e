import type {RetailerLoyalty} from '@lmco/smodule-retailer-loyalties';

export type EntryPointType = 'discounts' | 'purchased' | 'favorites' | 'pl_retailer';

export type Loyalty = Pick<RetailerLoyalty, 'loyaltyName' | 'loyaltySlug' | 'registrationFlow'> & {
  readonly loyaltyStatus: string;
};

export type Ready = {readonly loyalty: Loyalty | null; readonly types: readonly EntryPointType[]};

/** `INIT` until the customer has signed in and chosen a store. */
export type State = {readonly type: 'INIT'} | {readonly type: 'READY'; readonly data: Ready};

export type EntryPointsPublicState = Ready | null;

export const selectPublicState = (state: State): EntryPointsPublicState =>
  state.type === 'READY' ? state.data : null;
