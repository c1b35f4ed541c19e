import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import type {ListProduct} from '@lmco/smodule-products';

/** An ad as views get it, with the fields that all kinds have. */
export type AdsItem = {
  readonly id: string;
  readonly impId: string;
  readonly image: {readonly uri: string};
  readonly trackClickPaths: readonly string[];
  readonly trackImpPaths: readonly string[];
  readonly clickURL: string;
  readonly clickURLType: string;
  /** Title of the web page that a press opens. */
  readonly titleText: string;
  readonly vastURL?: string | null | undefined;
  readonly ordInfo: OrdInfo;
};

type Gradient = readonly [start: string, end: string];

export type BannerItem = AdsItem & {
  readonly creativeFormat: 'Native' | 'TGO';
  readonly title?: string;
  readonly backgroundGradient?: Gradient;
  readonly imageAspectRatio?: number | undefined;
};
/** Data of an advertised product, for tracking it in the cart. */
export type OfferAdsData = Pick<AdsItem, 'trackImpPaths' | 'trackClickPaths'> & {
  readonly assetId: string;
  readonly impressionId: string;
  readonly index: number;
};
export type AdsProduct = ListProduct & OfferAdsData;
export type BigBannerItem = AdsItem & {readonly product?: AdsProduct | undefined};
export type HeroBannerItem = AdsItem & {
  readonly title: string;
  readonly subtitle: string;
  readonly backgroundGradient: Gradient;
  readonly isDarkBackground: boolean;
  readonly buttonText: string;
};
export type PromoBlockItem = AdsItem & {readonly title: string; readonly description: string};
export type OnboardingItem = AdsItem & {
  readonly title: string;
  readonly description: string;
  readonly isDarkBackground: boolean;
  readonly buttonText: string;
};
export type VideoItem = AdsItem & {
  /** Width divided by height. Unknown for most videos. */
  readonly aspectRatio?: number | undefined;
  readonly perfVideoData?: {readonly videoText?: string | null | undefined} | null | undefined;
};
