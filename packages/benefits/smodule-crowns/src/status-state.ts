import type {CrownType} from './server';

/** The last known crown stays visible while a newer one loads, and if that fails. */
export type CrownsStatusState =
  | {readonly type: 'initial' | 'loading' | 'loaded'; readonly data: {readonly crownType: CrownType}}
  | {readonly type: 'error'; readonly data: {readonly crownType: CrownType; readonly error: unknown}};

export const makeInitialState = (): CrownsStatusState => ({type: 'initial', data: {crownType: 'NONE'}});
export const makeLoadingState = (crownType: CrownType): CrownsStatusState => ({
  type: 'loading',
  data: {crownType},
});
export const makeLoadedState = (crownType: CrownType): CrownsStatusState => ({
  type: 'loaded',
  data: {crownType},
});
export const makeErrorState = (crownType: CrownType, error: unknown): CrownsStatusState => ({
  type: 'error',
  data: {crownType, error},
});
