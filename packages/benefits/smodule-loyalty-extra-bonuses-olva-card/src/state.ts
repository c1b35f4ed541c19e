import type {Subscriber} from '@lmco/core-runtime';
import type {ExtraBonuses} from './server';

type SharedData = {
  /** Everything that the offer depends on, as it was at the last request. */
  readonly requestedConditions?: string | undefined;
  readonly subscribers: {readonly stateChanged: readonly Subscriber[]};
};

export type State =
  | {readonly type: 'LOADING'; readonly data: SharedData}
  | {readonly type: 'READY'; readonly data: SharedData & ExtraBonuses & {readonly isTooltipVisible: boolean}}
  /** There is nothing to offer, or the offer couldn't be loaded. */
  | {readonly type: 'ERROR'; readonly data: SharedData & {readonly isHidingCompleted: boolean}};

export const initialState: State = {type: 'LOADING', data: {subscribers: {stateChanged: []}}};

export const selectSharedData = ({data: {requestedConditions, subscribers}}: State): SharedData => ({
  requestedConditions,
  subscribers,
});

/**
 * The block keeps its space from the start. If there is nothing to offer, it collapses and is then removed.
 */
export const checkoutExtraBonusesBlockSelector = (state: State | undefined) => {
  const offer = state?.type === 'READY' ? state.data : undefined;
  const {text, link} = offer?.tooltip ?? {};
  return {
    isVisible: state !== undefined && !(state.type === 'ERROR' && state.data.isHidingCompleted),
    hasToShow: state !== undefined && state.type !== 'ERROR',
    offer,
    tooltip: text || link?.text ? {text, link} : null,
  };
};

export const selectLoyaltyExtraBonusesAmount = (state: State | undefined): number | undefined =>
  state?.type === 'READY' ? state.data.amount : undefined;
