import {snakeCase} from '@lmco/core-utils';
import type {Id, PathEntry, QueryRecord} from './entry';
import {at, encode, given, prepareArgs, query, repeated, stringifyParams, withQuery} from './entry';

export const promoCodes = {
  checkout: (args: {readonly retailerId: Id; readonly storeUuid: string; readonly cityId?: Id | null}) =>
    query(at`personal_promotions/promotions/checkout`, args),
  infoNew: {
    byPromoCode: (code: string) => at`personal_promotions/promotion/segment/promocode/${{code}}`,
    byPromotionId: (id: Id) => at`personal_promotions/promotion/${{id}}`,
  },
  /** Checks a promo code that the customer saves for the next order before signing in. */
  validate: (code: string) => at`personal_promotions/promocodes/${{code}}/validation`,
  listNew: (args: {readonly cityId?: Id | null; readonly lat?: number; readonly lon?: number} = {}) =>
    query(at`personal_promotions/promotions/segment`, args),
  list: (args: {readonly page?: number; readonly cityId?: Id | null; readonly categoryId?: Id | null}) =>
    withQuery(
      at`personal_promotions/promotions`,
      stringifyParams({page: args.page, category_id: args.categoryId, city_id: args.cityId}),
    ),
};

type PromoHubArgs = Readonly<Record<string, unknown>>;

export const Promotions = {
  NewBanners: (args: PromoHubArgs, segments?: readonly string[] | null): PathEntry => ({
    path: `api/promo-hub/v1/banners?${prepareArgs(args)}${repeated('segment_slugs', segments)}`,
    template: 'api/promo-hub/v1/banners?page={page|number}&per_page={per_page|number}&tag={tag|string}',
  }),
  MacroPromotion: (slug: string, args: PromoHubArgs, segments?: readonly string[] | null): PathEntry => ({
    path: `${at`promo-hub/v1/marketing-pages/${{slug}}`.path}?${prepareArgs(args)}${repeated('segment_slugs', segments)}`,
    template:
      'promo-hub/v1/marketing-pages/{slug|string}?city_id={cityId|number}&lat={lat|number}&lon={lon|number}&radius={radius|number}&shipping_method={shippingMethod|string}',
  }),
};

export const Banners = (args: {
  readonly page: number;
  readonly perPage: number;
  readonly tag?: string;
  readonly retailerIds?: readonly Id[];
}): PathEntry => ({
  path: `badge-api/v1/promos?page=${args.page}&per_page=${args.perPage}${given('tag', args.tag)}${repeated('retailer_ids', args.retailerIds)}`,
  template:
    'badge-api/v1/promos?page={page|number}&per_page={per_page|number}&tag={tag|string}&retailer_ids={retailer_ids|list}',
});

export const goals = {
  list: (source: string, vertical?: string | null, storeId?: Id | null) =>
    query(at`goals`, {source, vertical, storeId}),
  one: (id: string) => at`goals/${{id}}`,
  select: (id: string) => at`goals/${{id}}/select`,
};
export const games = {game: (id: Id) => at`games/${{id}}`};
export const RaffleInfo = () => at`raffle`;

// The bonus programme and the subscription.

export const loyalties = {
  LoyaltyInfo: () => at`loyalties/olva_loyalty/info`,
  LoyaltyStatistics: () => at`loyalties/olva_loyalty/statistics`,
  LoyaltyOperations: () => at`loyalties/olva_loyalty/operations`,
  LoyaltyAccruals: (orderNumber: string) => at`orders/${{orderNumber}}/loyalties/olva_loyalty/accruals`,
  LoyaltyAccrualsByPaymentTool: (orderNumber: string, paymentToolId: Id) =>
    query(at`orders/${{orderNumber}}/loyalties/olva_loyalty/accruals`, {paymentToolId}),
  PrecalculatedExtraOlvaBonuses: () => at`loyalties/v2/precalculate-bonuses`,
  OlvaLoyaltiesPromoBanners: ({
    type,
    ...place
  }: {
    readonly type: string;
    readonly shipmentNumber?: string | null;
    readonly storeId?: Id | null;
    readonly orderNumber?: string | null;
  }) => query(at`loyalties/olva_loyalty/promo_banners`, {type: snakeCase(type), ...place}),
  OlvaPrimeSaleDetailedBanner: (args: {
    readonly shipmentTotal: number;
    readonly vertical: string;
    readonly hasAlcohol: boolean;
    readonly isDuziRirGo: boolean;
  }) =>
    withQuery(
      at`external_partners/services/olva_prime/components/cart_sale_prime_banner`,
      stringifyParams({
        shipmentTotal: args.shipmentTotal,
        vertical: args.vertical,
        hasAlcohol: args.hasAlcohol ? 1 : 0,
        isDuziRirGo: args.isDuziRirGo ? 1 : 0,
      }),
    ),
};

/** Services of partners with benefits for our customers. */
export const ExternalPartners = () => at`external_partners/services`;

export const OlvaPrimeService = {
  Subscription: () => at`external_partners/services/olva_prime/subscription`,
  DeprecatedSubscription: () => at`external_partners/services/olva_prime`,
  PrimeSaleOfferV2: () => at`external_partners/services/olva_prime/offer/v2`,
  PrimeSaleOfferPayment: () => at`external_partners/services/olva_prime/offer/payment`,
  PrimeAppliedAttach: () => at`external_partners/services/olva_prime/attach`,
  Modal: () => at`external_partners/services/olva_prime/modal`,
};

export const ServiceComponent = (args: {
  readonly serviceType: string;
  readonly componentName: string;
  readonly hasAlcohol: boolean;
  readonly shipmentTotal: number;
  readonly vertical: string;
  readonly retailerSlug: string;
}): PathEntry => ({
  path:
    at`external_partners/services/${{type: args.serviceType}}/components/${{component: args.componentName}}`
      .path +
    `?has_alcohol=${args.hasAlcohol ? 1 : 0}&vertical=${encode(args.vertical)}` +
    `&shipment_total=${args.shipmentTotal}&retailer_slug=${encode(args.retailerSlug)}`,
  template:
    'external_partners/services/{type}/components/{component}?has_alcohol={0|1}&vertical={string}&shipment_total={number}&retailer_slug={string}',
});

// Advertising.

export const AdsBrandPage = ({brandPageId}: {readonly brandPageId: Id}) =>
  at`ads/brand_pages/${{brandPageId}}`;
export const AdsStoresWithBrandZone = (placementId: Id, params: QueryRecord = {}) =>
  query(at`ads/placements/${{placementId}}/stores`, params);
export const AdsVendo = (args: {
  readonly placementId: Id;
  readonly siteId: Id;
  readonly shippingMethodKind: string;
  readonly userId?: Id | null;
  readonly storeId?: Id | null;
  readonly categoryId?: Id | null;
  readonly searchQuery?: string | null;
  readonly brandPageId?: Id | null;
  readonly ifa?: string | null;
}) =>
  withQuery(
    at`vendo/get`,
    `placement_id=${encode(args.placementId)}&site_id=${encode(args.siteId)}` +
      `&shipping_method_kind=${encode(args.shippingMethodKind)}` +
      given('user_id', args.userId) +
      given('store_id', args.storeId) +
      given('category_id', args.categoryId) +
      given('search_query', args.searchQuery) +
      (args.brandPageId ? `&tags=bp:${encode(args.brandPageId)}` : '') +
      given('ifa', args.ifa),
  );
