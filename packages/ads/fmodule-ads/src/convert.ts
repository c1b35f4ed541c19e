import type {AdsBannerData, AdsOffer, Creative, OrdInfo} from '@lmco/fmodule-ads-banners';
import {ECreativeAttribute} from '@lmco/fmodule-ads-banners';
import type {OfferData} from '@lmco/smodule-products';
import {convertOfferDataToProduct as convertOffer} from '@lmco/smodule-products';
import type {
  AdsItem,
  AdsProduct,
  BannerItem,
  BigBannerItem,
  HeroBannerItem,
  OfferAdsData,
  OnboardingItem,
  PromoBlockItem,
  VideoItem,
} from './items';

type MarkedCreative = Creative & {readonly ageRestriction?: string | null | undefined};
type Banner = AdsBannerData;

export const getIsSensitiveCreative = (attribute?: string | null): boolean =>
  attribute?.toLowerCase() === ECreativeAttribute.SENSITIVE;

export const getIsTGOItem = ({creativeFormat}: Pick<Creative, 'creativeFormat'>): boolean =>
  creativeFormat === 'TGO';

export const getOrdInfo = (creative: MarkedCreative): OrdInfo => {
  const isSensitive = getIsSensitiveCreative(creative.creativeAttribute);
  return {
    link: creative.clickURLWEB,
    ordCreativeMarker: creative.ordCreativeMarker,
    ordClientName: creative.ordClientName,
    isSensitive,
    markerVariant: creative.ordSocial ? 'social' : isSensitive ? 'sensitive' : 'normal',
    ordDescription: creative.ordDescription,
    ordDescriptionLink: creative.ordDescriptionLink,
    ageRestriction: creative.ageRestriction ?? undefined,
  };
};

/** "640x320" → 2. Returns `undefined` for a size without a width or a height. */
export const getAspectRatio = (size: string): number | undefined => {
  const [width = 0, height = 0] = size.split('x').map(part => Number.parseInt(part, 10));
  return width && height ? Math.round((width / height) * 100) / 100 : undefined;
};

/** Converts the fields that all kinds of ads have. */
export const convertCommon = (creative: MarkedCreative): AdsItem => ({
  id: creative.id,
  impId: creative.impId,
  image: {uri: creative.sourceImageURL},
  trackClickPaths: creative.trackClickPaths,
  trackImpPaths: creative.trackImpPaths,
  clickURL: creative.clickURL,
  clickURLType: creative.clickURLType,
  titleText: creative.titleText,
  vastURL: creative.vastURL,
  ordInfo: getOrdInfo(creative),
});

export const convertBannerItem = (creative: Banner): BannerItem => ({
  ...convertCommon(creative),
  ...(getIsTGOItem(creative)
    ? {
        creativeFormat: 'TGO',
        title: creative.textGraphicObjectTitle ?? '',
        backgroundGradient: [
          creative.backgroundGradientStart ?? creative.backgroundColor,
          creative.backgroundGradientEnd ?? creative.backgroundColor,
        ],
        imageAspectRatio: getAspectRatio(creative.size),
      }
    : {creativeFormat: 'Native'}),
});

/** Returns `undefined` for an offer without a price, because it can't be sold. */
export const convertOfferDataToProduct = (offer: AdsOffer, adsData: OfferAdsData): AdsProduct | undefined => {
  const product = convertOffer(offer as OfferData);
  return product && {...product, ...adsData};
};

export const getOfferAdsData = (creative: Creative, index: number): OfferAdsData => ({
  assetId: creative.id,
  impressionId: creative.impId,
  trackImpPaths: creative.trackImpPaths,
  trackClickPaths: creative.trackClickPaths,
  index,
});

export const convertBigBannerItem = (creative: Banner, index: number): BigBannerItem => ({
  ...convertCommon(creative),
  product: creative.offerData
    ? convertOfferDataToProduct(creative.offerData, getOfferAdsData(creative, index))
    : undefined,
});

export const convertHeroBannerItem = (creative: Banner): HeroBannerItem => ({
  ...convertCommon(creative),
  title: creative.titleText,
  subtitle: creative.heroBannerSubtitle ?? '',
  backgroundGradient: [
    creative.heroBannerGradientStart ?? '#70FFEE',
    creative.heroBannerGradientEnd ?? '#F2F2F2',
  ],
  isDarkBackground: creative.heroBannerIsDarkBackground ?? false,
  buttonText: creative.heroBannerButtonText ?? '',
});

type OnboardingCreative = Creative &
  Pick<Partial<AdsBannerData>, 'onboardingButtonText' | 'onboardingIsDarkBackground' | 'ageRestriction'>;

/** An ad with a label must show the image as the advertiser registered it. */
export const getStoryImageUrl = (story: Creative): string =>
  story.ordCreativeMarker ? story.sourceImageURLOrigin : story.sourceImageURL;

export const convertOnboardingItem = (creative: OnboardingCreative): OnboardingItem => ({
  ...convertCommon(creative),
  image: {uri: getStoryImageUrl(creative)},
  title: creative.titleText,
  description: creative.bodyText,
  isDarkBackground: creative.onboardingIsDarkBackground ?? false,
  buttonText: creative.onboardingButtonText ?? '',
});

export const convertPromoBlockItem = (creative: Banner): PromoBlockItem => ({
  ...convertCommon(creative),
  title: creative.promoBlockTitle ?? '',
  description: creative.promoBlockDescription ?? '',
});

export const convertVideoItem = (creative: Banner): VideoItem => ({
  ...convertCommon(creative),
  aspectRatio: getAspectRatio(creative.size),
  perfVideoData: creative.perfVideoData,
});
