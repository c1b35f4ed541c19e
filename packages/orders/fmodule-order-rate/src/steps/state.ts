import {isEqual, pick} from '@lmco/core-utils';
import type {ChosenIssue} from '../combined/state';
import {getSaid} from '../said';
import type {Executor, ReviewableShipment} from '../server';

export type StateData = {
  /** The star, from 0. */
  readonly assemblyRate: number | null;
  readonly shippingRate: number | null;
  readonly assemblyIssues: readonly ChosenIssue[];
  readonly shippingIssues: readonly ChosenIssue[];
  readonly reviewableShipment: ReviewableShipment | null;
  readonly comment: string;
  readonly isShowCallMeCheckboxEnabled: boolean;
  readonly callMeCheckBoxValue: boolean;
  readonly shopperExecutor: Executor | null;
  readonly driverExecutor: Executor | null;
  readonly isSaving?: boolean;
  /** The customer has left. An answer that is still to come leads them nowhere. */
  readonly isOver?: boolean;
  readonly reviewId?: string;
};

export type State =
  | {readonly type: 'INIT'; readonly data: StateData}
  | {readonly type: 'READY'; readonly data: StateData & {readonly reviewableShipment: ReviewableShipment}};

export const isLoadedState = (state: State): state is Extract<State, {type: 'READY'}> =>
  state.type === 'READY';

export const selectReviewableShipment = (state: State): ReviewableShipment | null =>
  isLoadedState(state) ? state.data.reviewableShipment : null;

/** The field of a part's rating, and that of what was chosen for it. */
export const FIELDS = {
  assembly: {rate: 'assemblyRate', issues: 'assemblyIssues'},
  shipping: {rate: 'shippingRate', issues: 'shippingIssues'},
} as const;

const BEST = 5;

/** From 1; 0 while no star is chosen. */
export const scoreOf = (rate: number | null): number => (rate === null ? 0 : rate + 1);

const starOf = (score: number | null): number | null => score && score - 1;

const SAID = [
  'assemblyRate',
  'shippingRate',
  'assemblyIssues',
  'shippingIssues',
  'comment',
  'callMeCheckBoxValue',
] as const satisfies readonly (keyof StateData)[];

/** All that the customer says in a rating. */
export type Said = Pick<StateData, (typeof SAID)[number]>;

export const getSaidNow = ({data}: State): Said => pick(data, SAID);

/** What was sent before, which this rating takes the place of. */
export const readSaid = (shipment: ReviewableShipment): Said => {
  const assembly = getSaid(shipment, 'assembly');
  const shipping = getSaid(shipment, 'shipping');
  return {
    assemblyRate: starOf(assembly.score),
    shippingRate: starOf(shipping.score),
    assemblyIssues: assembly.issues,
    shippingIssues: shipping.issues,
    comment: shipment.review?.comment ?? '',
    callMeCheckBoxValue: shipment.review?.callMe ?? false,
  };
};

/** The customer has said something that isn't sent. */
export const hasNews = (state: State): boolean => {
  const shipment = selectReviewableShipment(state);
  return shipment !== null && !isEqual(readSaid(shipment), getSaidNow(state));
};

/** It would be lost, and nobody has said that it may be. */
export const isUnsent = (state: State): boolean => {
  const {isSaving, isOver, reviewId} = state.data;
  return !isSaving && !isOver && !reviewId && hasNews(state);
};

/** All that was rated was as good as can be. */
export const isContent = ({data: {assemblyRate, shippingRate}}: State): boolean => {
  const scores = [assemblyRate, shippingRate].map(scoreOf).filter(Boolean);
  return scores.length > 0 && scores.every(score => score === BEST);
};
