import type {Subscriber} from '@lmco/core-runtime';
import type {ExtraBonuses} from './server';

type SharedData = {
  /** All that the offer depends on, as it was when it was asked for. */
  readonly askedFor?: string | undefined;
  readonly subscribers: {readonly stateChanged: readonly Subscriber[]};
};

export type State =
  | {readonly type: 'LOADING'; readonly data: SharedData}
  | {readonly type: 'READY'; readonly data: SharedData & ExtraBonuses & {readonly isTooltipVisible: boolean}}
  /** There is nothing to offer, or it isn't known. */
  | {readonly type: 'ERROR'; readonly data: SharedData};

export const initialState: State = {type: 'LOADING', data: {subscribers: {stateChanged: []}}};

export const selectSharedData = ({data: {askedFor, subscribers}}: State): SharedData => ({
  askedFor,
  subscribers,
});

export const selectLoyaltyExtraBonusesAmount = (state: State | undefined): number | undefined =>
  state?.type === 'READY' ? state.data.amount : undefined;
