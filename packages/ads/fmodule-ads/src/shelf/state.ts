import type {AdsFlags, AdsTerms} from '../flags';
import type {Shelf} from './content';
import type {AnimationMoment} from './messages';

type CommonData = {
  /** The flags that the instance was started with. The views read their placement from them. */
  readonly flags: AdsFlags;
  readonly isOnScreen: boolean;
  /** The latest parameters. They override those of the flags. */
  readonly terms: AdsTerms;
  readonly isPlacementReported: boolean;
  /** Number of cards, from the first one on, that were visible. */
  readonly seenCount: number;
  /** Instance of the module for the products' badges. Empty while it starts. */
  readonly badgesId?: string;
};

export type LoadedShelf = CommonData & {
  readonly shelf: Shelf;
  readonly isShelfReported: boolean;
  /** Number of cards that were reported to their advertisers. */
  readonly reportedCount: number;
  /** Last event of the animation over the shelf, which plays once. */
  readonly animation: AnimationMoment | undefined;
};

export type State =
  | {readonly type: 'LOADING' | 'EMPTY' | 'FAILURE'; readonly data: CommonData}
  /** During a refresh, the old content stays visible and can be pressed. */
  | {readonly type: 'READY' | 'REFRESHING'; readonly data: LoadedShelf};
export type ShownState = Extract<State, {readonly type: 'READY' | 'REFRESHING'}>;

export const hasShelf = (state: State): state is ShownState =>
  state.type === 'READY' || state.type === 'REFRESHING';
