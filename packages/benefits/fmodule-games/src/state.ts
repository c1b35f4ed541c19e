import type {Game} from './server';

export type State =
  | {readonly type: 'LOADING'}
  /** `STARTING`: the page loads behind its picture. `PLAYING`: the page is visible. */
  | {readonly type: 'STARTING' | 'PLAYING'; readonly game: Game; readonly isTokenRequested: boolean};
