import type {AdsTerms} from './flags';
import type {
  AdsItem,
  BannerItem,
  BigBannerItem,
  HeroBannerItem,
  OnboardingItem,
  PromoBlockItem,
  VideoItem,
} from './items';

/** What a placement shows: advertisements of one kind. */
export type Content =
  | {readonly contentType: 'banners'; readonly items: readonly BannerItem[]; readonly aspectRatio?: number}
  | {readonly contentType: 'big-banners'; readonly items: readonly BigBannerItem[]}
  | {readonly contentType: 'hero-banner'; readonly items: readonly HeroBannerItem[]}
  | {readonly contentType: 'promo-block'; readonly items: readonly PromoBlockItem[]}
  | {readonly contentType: 'onboarding'; readonly items: readonly OnboardingItem[]}
  | {readonly contentType: 'video'; readonly items: readonly [VideoItem]};

export type ContentType = Content['contentType'];
export type ContentOf<Type extends ContentType> = Extract<Content, {readonly contentType: Type}>;

type Common = {
  readonly isOnScreen: boolean;
  /** The newest, over those of the flags. */
  readonly terms: AdsTerms;
  /** Room that is left while nothing has come. */
  readonly reservedHeight: number;
  readonly isPlacementSeen: boolean;
  /** Where it must wait for that: it has its room. */
  readonly isOpen: boolean;
};

export type Shown = Common & {
  readonly content: Content;
  /** In the carousel. */
  readonly currentItemIndex: number;
  /** Their advertisers have been told. */
  readonly viewedCreativesMap: Readonly<Record<string, true>>;
};

/** While it refreshes, what it has still shows and can be pressed. */
export type ShownState = {readonly type: 'READY' | 'REFRESHING'; readonly data: Shown};

export type State = {readonly type: 'LOADING' | 'EMPTY' | 'FAILURE'; readonly data: Common} | ShownState;

export type PublicState = State & {
  /** The carousel turns its pages by itself. */
  readonly isAutoScrollEnabled: boolean;
};

export const hasContent = (state: State): state is ShownState =>
  state.type === 'READY' || state.type === 'REFRESHING';

export const findItem = ({data}: ShownState, id: string): readonly [AdsItem | undefined, number] => {
  const items: readonly AdsItem[] = data.content.items;
  const index = items.findIndex(item => item.id === id);
  return [items[index], index];
};

export const selector = (state: State): PublicState => ({
  ...state,
  isAutoScrollEnabled: hasContent(state) && state.data.isOnScreen,
});
