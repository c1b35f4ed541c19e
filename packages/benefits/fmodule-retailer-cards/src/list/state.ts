import type {RetailerCardsAnswer} from './server';

export type State = {
  readonly type: 'GUEST' | 'LOADING' | 'LOAD_ERROR' | 'LOADED';
  /** As the server sent them. */
  readonly all: RetailerCardsAnswer | null;
  /** The cards that can be shown now. */
  readonly data: RetailerCardsAnswer;
};

export const NO_CARDS: RetailerCardsAnswer = {registered: [], notRegistered: []};

export const isEmpty = ({type, data}: State): boolean =>
  type === 'LOADED' && data.registered.length + data.notRegistered.length === 0;
