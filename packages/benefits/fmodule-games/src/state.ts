import type {Game} from './server';

export type State =
  | {readonly type: 'LOADING'}
  /** The page loads under its picture, then it is played. */
  | {readonly type: 'STARTING' | 'PLAYING'; readonly game: Game; readonly isTokenAsked: boolean};
