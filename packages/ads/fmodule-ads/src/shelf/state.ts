import type {AdsFlags, AdsTerms} from '../flags';
import type {Shelf} from './content';
import type {AnimationMoment} from './messages';

type Common = {
  /** With what it started: its views read where they stand. */
  readonly flags: AdsFlags;
  readonly isOnScreen: boolean;
  /** The newest, over those of the flags. */
  readonly terms: AdsTerms;
  readonly isPlacementSeen: boolean;
  /** Of its cards, from the first on. */
  readonly seenCount: number;
  /** Those of its goods run by themselves; empty while they are on their way. */
  readonly badgesId?: string;
};

export type ShownShelf = Common & {
  readonly shelf: Shelf;
  readonly isShelfTold: boolean;
  /** Of so many cards the advertisers have heard. */
  readonly toldCount: number;
  /** What the drawing over it came to; it plays once. */
  readonly animation: AnimationMoment | undefined;
};

export type State =
  | {readonly type: 'LOADING' | 'EMPTY' | 'FAILURE'; readonly data: Common}
  /** While it refreshes, what it has still shows and can be pressed. */
  | {readonly type: 'READY' | 'REFRESHING'; readonly data: ShownShelf};
export type ShownState = Extract<State, {readonly type: 'READY' | 'REFRESHING'}>;

export const hasShelf = (state: State): state is ShownState =>
  state.type === 'READY' || state.type === 'REFRESHING';
