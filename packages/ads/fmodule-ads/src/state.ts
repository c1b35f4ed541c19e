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

/** The ads of a placement, all of one kind. */
export type Content =
  | {readonly contentType: 'banners'; readonly items: readonly BannerItem[]; readonly aspectRatio?: number}
  | {readonly contentType: 'big-banners'; readonly items: readonly BigBannerItem[]}
  | {readonly contentType: 'hero-banner'; readonly items: readonly HeroBannerItem[]}
  | {readonly contentType: 'promo-block'; readonly items: readonly PromoBlockItem[]}
  | {readonly contentType: 'onboarding'; readonly items: readonly OnboardingItem[]}
  | {readonly contentType: 'video'; readonly items: readonly [VideoItem]};

export type ContentType = Content['contentType'];
export type ContentOf<Type extends ContentType> = Extract<Content, {readonly contentType: Type}>;

type CommonData = {
  readonly isOnScreen: boolean;
  /** The latest parameters. They override those of the flags. */
  readonly terms: AdsTerms;
  /** Height to reserve while loading. */
  readonly reservedHeight: number;
  readonly isPlacementReported: boolean;
  /** Whether an ad that must wait until its place is off screen has opened. */
  readonly isOpen: boolean;
};

export type LoadedData = CommonData & {
  readonly content: Content;
  /** Position in the carousel. */
  readonly currentItemIndex: number;
  /** Ids of the ads whose impression was reported. */
  readonly viewedCreativesMap: Readonly<Record<string, true>>;
};

/** During a refresh, the old content stays visible and can be pressed. */
export type ShownState = {readonly type: 'READY' | 'REFRESHING'; readonly data: LoadedData};

export type State = {readonly type: 'LOADING' | 'EMPTY' | 'FAILURE'; readonly data: CommonData} | ShownState;

export type PublicState = State & {
  /** Whether the carousel turns by itself. */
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
