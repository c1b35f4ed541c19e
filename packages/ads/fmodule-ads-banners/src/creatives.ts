import * as z from '@lmco/core-schema';
import {ProductDTOSchema} from '@lmco/smodule-products';

// Field names as the ads API has them, with their inconsistent capitals.

const text = z.string();
const texts = z.array(text);
const maybeText = z.nullish(text);

const common = {
  id: text,
  /** A creative with the format "TGO" has its title over a gradient. */
  creativeFormat: text,
  sourceImageURL: text,
  /** A web page, a deeplink or a promo code, depending on `clickURLType`. */
  clickURL: text,
  clickURLWEB: text,
  clickURLType: text,
  trackClickURLs: texts,
  trackImpURLs: texts,
  trackClickPaths: texts,
  trackImpPaths: texts,
  /** "640x200" */
  size: text,
  backgroundColor: text,
  fontColor: text,
  titleText: text,
  bodyText: text,
  promotionDescription: text,
  promotionTermsURL: text,
  promotionCode: text,
  productCatalogPosition: z.number(),
  impId: text,
  ordClientName: text,
  /** The `erid` of the ad. Empty if the ad needs no label. */
  ordCreativeMarker: text,
  ordDescription: maybeText,
  ordDescriptionLink: maybeText,
  sourceImageURLOrigin: text,
  sourceImageURLs: texts,
  creativeAttribute: text,
  vastURL: maybeText,
  triggerIconURL: maybeText,
  triggerAnimationURL: maybeText,
  animationURL: maybeText,
  animationParams: z.nullish(z.object({interactionType: maybeText})),
  ordSocial: z.nullish(z.boolean()),
};

const {
  id: _id,
  active: _active,
  price: _price,
  originalPrice: _originalPrice,
  unitPrice: _unitPrice,
  originalUnitPrice: _originalUnitPrice,
  discount: _discount,
  volume: _volume,
  pricesBank: _pricesBank,
  requirements,
  promoBadgeIds: _promoBadgeIds,
  brand: _brand,
  licenseInfo: _licenseInfo,
  mainTaxon: _mainTaxon,
  ...productFields
} = ProductDTOSchema.shape;

/** Some systems of advertisers send numbers as text. */
const amount = z.union([z.number(), text]);

/** An advertised product of a store. Most of its numbers are decimal text. */
export const OfferSchema = z.object({
  ...productFields,
  retailerSku: z._default(text, ''),
  legacyOfferID: amount,
  price: text,
  originalPrice: maybeText,
  unitPrice: maybeText,
  originalUnitPrice: maybeText,
  discount: maybeText,
  volume: maybeText,
  pricesBank: z.nullish(z.object({price: amount, unitPrice: amount, discount: amount})),
  requirements: z.nullish(requirements),
});
export type AdsOffer = z.infer<typeof OfferSchema>;

// If the offer is invalid, the ad is shown without its product.
const offerData = z.catch(z.nullish(OfferSchema), undefined);

const shelf = {
  ...common,
  offerData,
  shelfTitle: text,
  shelfText: text,
  shelfTag: text,
  shelfBanner: z.nullish(z.object({id: text, sourceImageURL: text, vastURL: maybeText})),
};
const animatedShelf = {...shelf, lottieAnimationURL: text};

export const ModelsMobileShelfResponseSchema = z.object(animatedShelf);

export const ModelsMobileBottomSheetShelfResponseSchema = z.object({
  ...animatedShelf,
  bottomSheetIntervalHours: z.number(),
});

/** `clickOutData` is parsed by the module that shows such a shelf. */
export const ModelsMobileClickOutNativeShelfResponseSchema = z.object({
  ...animatedShelf,
  clickOutData: z.looseObject({}),
});

export const ModelsComplimentaryShelfDataSchema = z.object({topBgColor: text, bottomBgColor: text});

export const ModelsMobileComplimentaryShelfResponseSchema = z.object({
  ...shelf,
  lottieAnimationURL: maybeText,
  complimentaryShelfData: ModelsComplimentaryShelfDataSchema,
});

export const ModelsMobilePromoBlockResponseSchema = z.object({
  ...common,
  ordDescription: text,
  ordDescriptionLink: text,
  promoBlockTitle: text,
  promoBlockDescription: text,
});

export const AdsBannerDataSchema = z.object({
  ...common,
  offerData,
  textGraphicObjectTitle: maybeText,
  backgroundGradientStart: maybeText,
  backgroundGradientEnd: maybeText,
  heroBannerSubtitle: maybeText,
  heroBannerGradientStart: maybeText,
  heroBannerGradientEnd: maybeText,
  heroBannerIsDarkBackground: z.nullish(z.boolean()),
  heroBannerButtonText: maybeText,
  promoBlockTitle: maybeText,
  promoBlockDescription: maybeText,
  /** The button of a full-screen slide. Empty if the slide has none. */
  onboardingButtonText: maybeText,
  onboardingIsDarkBackground: z.nullish(z.boolean()),
  ageRestriction: maybeText,
  /** The text is shown below the video. */
  perfVideoData: z.nullish(z.object({videoText: maybeText})),
});
export type AdsBannerData = z.infer<typeof AdsBannerDataSchema>;

/** The fields that all kinds of creatives have. */
export type Creative = Pick<AdsBannerData, keyof typeof common>;
