import * as z from '@lmco/core-schema';
import type {PathEntry} from '@lmco/smodule-http';

export const configurationPath: PathEntry = {path: 'configuration', template: 'configuration'};

/** If a setting is missing or invalid, only that setting is lost, and the app still starts. */
const optionalSetting = <Out>(schema: z.Schema<Out, boolean>) =>
  z.optional(z.catch(z.optional(schema), undefined));

const text = optionalSetting(z.string());
const number = optionalSetting(z.number());

const banner = optionalSetting(z.object({uri: z.string(), aspectRatio: z.number()}));
const priceBounds = optionalSetting(z.object({minPrice: z.number(), maxPrice: z.number()}));

const MobileExtend = z.object({
  b2BFirstCompanyPromoId: optionalSetting(z.union([z.string(), z.number()])),
  b2BProfileBanners: optionalSetting(z.array(z.string())),
  b2bRepeatCertificateSms: optionalSetting(z.object({smsLimit: text})),
  deliveryAndPaymentsLanding: text,
  externalLinks: optionalSetting(
    z.object({reviewPolicies: optionalSetting(z.object({ios: text, android: text}))}),
  ),
  /** The page where people apply for work as a courier. */
  linkToBecomeCourier: text,
  linkToRteReferralFromList: text,
  linkToRteReferralFromProfile: text,
  pickupPointBanners: optionalSetting(
    z.object({cartDelivery: banner, cartPickup: banner, landing: banner, productJob: banner}),
  ),
  /** A promo code that is valid for `timerSeconds` after the customer first saw it. */
  promocodeTimeredBanner: optionalSetting(
    z.object({
      promocode: z.string(),
      text: z.string(),
      timerSeconds: z.number(),
      /** Customers with more orders than this don't see it. */
      maxCompletedOrders: number,
      /** Minimum value of the products, in roubles. */
      minOrder: number,
    }),
  ),
  rteExtension: optionalSetting(z.object({ttlInSeconds: number, uxFeedbackCategoryName: text})),
  /** The stadium where restaurants deliver food to the seats. */
  stadium: optionalSetting(
    z.object({
      name: text,
      /** The story that explains how to order there. */
      storyId: text,
      address: z.object({
        city: z.string(),
        street: z.string(),
        building: z.string(),
        lat: z.number(),
        lon: z.number(),
      }),
    }),
  ),
  savingPartners: optionalSetting(z.array(z.object({type: z.string(), webLink: text, clientId: text}))),
});

const RemoteConfig = z.object({
  authentication: optionalSetting(
    z.object({
      cipherKeyPhone: text,
      /** The sign-in page of the bank that belongs to the owner's group. */
      savingsIdUrl: text,
    }),
  ),
  authorizeCreditCardDomain: text,
  authorizeCreditCardPath: text,
  /** Identifies the shop to the reserve payment gateway. Card data is encrypted with this key. */
  merchantPublicId: text,
  b2bRegistrationBenefits: optionalSetting(z.array(z.object({type: z.string(), text: z.string()}))),
  clickStreamUrl: text,
  contacts: optionalSetting(z.object({telegram: text, whatsapp: text, email: text, phone: text})),
  dcs: optionalSetting(z.object({refreshTtlMs: number})),
  gamesDeeplink: text,
  raffleDeeplink: text,
  olvaBnpl: priceBounds,
  tinkoffDolyame: priceBounds,
  /** The public offer: the terms for placing, paying and cancelling orders. */
  offerLink: text,
  privacyTermsLink: text,
  reservePolicyLink: text,
  /** Explains what it means to share an address with the group's other services. */
  sharedAddressesLink: text,
  rte: optionalSetting(
    z.object({treeCatalogue: optionalSetting(z.array(z.object({type: z.string(), uuid: z.string()})))}),
  ),
  services: optionalSetting(z.object({searchRadius: number, filter: text})),
  versionInfo: optionalSetting(z.object({min: text, recommended: text})),
  webviewWhiteList: optionalSetting(z.array(z.string())),
  mobileExtend: z._default(MobileExtend, {}),
});
export type RemoteConfig = z.infer<typeof RemoteConfig>;

const AnalyticsInfo = z.object({analyticsKey: z.string(), analyticsUrl: z.string()});
export type AnalyticsInfo = z.infer<typeof AnalyticsInfo>;
export const NO_ANALYTICS_INFO: AnalyticsInfo = {analyticsKey: '', analyticsUrl: ''};

const Configuration = z.object({
  config: RemoteConfig,
  analyticsInfo: z.catch(AnalyticsInfo, NO_ANALYTICS_INFO),
});
export type Configuration = z.infer<typeof Configuration>;

export const ConfigurationHttpSchema = {key: 'Configuration', shape: Configuration};
