/*
 * Turns the URL of a deep link into a typed link: a type with the parameters that belong to it.
 * parseDeepLink splits the path into fragments and uses the first one to pick a parser from
 * LINK_PARSERS. That parser gets all the fragments and the query, checks what it needs and builds
 * the result through link(), or returns null if something required is absent. LinkParams is the
 * table that ties types to parameters, and both TypedLink and link() are derived from it. The code
 * keeps no state, so each link is parsed on its own.
 */
import {parseUrlForHashSymbolInParams} from '@lmco/core-utils';
import {ELinkOrPush} from '@lmco/smodule-analytics';
import {parseDeepLink as takeApart} from '@lmco/smodule-root';
import type {TYPED_KINDS} from './kinds';
import {EDeepLinkType} from './types';

type Query = Readonly<Record<string, string>>;
/**
 * Only an object without properties fits, so parameters can't be passed by mistake to a link that
 * has none.
 */
type EmptyParams = Readonly<Record<string, never>>;

export type RestaurantsListParams = {
  readonly labelUuids: readonly string[];
  readonly source: ELinkOrPush;
  readonly sourceForAnalytics: string | undefined;
};

/**
 * The optional `slug` of type undefined in the second form lets a check of `slug` tell the two
 * forms apart. Colour, picture and name may be undefined there although the parser demands them,
 * because removeCustomLook in subscriptions.ts clears them for external links.
 */
export type PromoSearchParams =
  | {readonly slug: string; readonly sourceScreen: string | undefined}
  | {
      readonly slug?: undefined;
      readonly categoryIds: readonly number[];
      readonly color: string | undefined;
      readonly mobileImg: string | undefined;
      readonly name: string | undefined;
      readonly source: string;
      readonly sourceScreen: string | undefined;
      readonly variant: string | undefined;
    };

export type RetailerSelectionParams = {
  readonly deliveryFilter?: string;
  readonly storeFilter?: string;
  readonly labelUuids?: string;
  readonly retailerId?: string;
  readonly storeType?: string;
  readonly source?: string;
};

/** The parameters of each kind of typed link. */
export interface LinkParams {
  readonly [EDeepLinkType.RETAILER_SELECTION]: RetailerSelectionParams;
  readonly [EDeepLinkType.RESTAURANTS_LIST]: RestaurantsListParams;
  readonly [EDeepLinkType.RESTAURANT_RETAILER]: {
    readonly restaurantRetailerId: string;
    readonly categoryId: string | undefined;
    readonly mainCategoryId: string | undefined;
    readonly analyticsSource: string | undefined;
  };
  readonly [EDeepLinkType.RESTAURANT_PRODUCTS]: {
    readonly retailerId: string;
    readonly retailerSku: string;
    readonly analyticsSource: string | undefined;
  };
  readonly [EDeepLinkType.PRODUCT]: {
    readonly retailerId: string;
    readonly productId: string;
    readonly isFeedback: boolean;
  };
  readonly [EDeepLinkType.ORDER]: {
    readonly orderNumber: string;
    readonly shipmentNumber: string | undefined;
    readonly installmentPlanState: string | undefined;
    readonly olvaBnplState: string | undefined;
    readonly didAutocompleteOrder: boolean | undefined;
  };
  readonly [EDeepLinkType.ADDITIONAL_ORDER]: {readonly orderNumber: string; readonly shipmentNumber: string};
  /**
   * The numbers may be undefined, since a bare "checkout" is also accepted.
   */
  readonly [EDeepLinkType.CHECKOUT]: {
    readonly orderNumber: string | undefined;
    readonly shipmentNumber: string | undefined;
    readonly isDolyameApproved: boolean;
  };
  readonly [EDeepLinkType.PROMO_MULTI_SEARCH]: PromoSearchParams;
  readonly [EDeepLinkType.MULTI_SEARCH]: {readonly search: string | undefined};
  readonly [EDeepLinkType.REFERRAL]: {readonly fromBenefitsShelf: boolean};
  readonly [EDeepLinkType.YOURS_PROMOCODES]: {
    readonly fromBenefitsShelf: boolean;
    readonly isFromGame: boolean;
  };
  readonly [EDeepLinkType.NOTIFICATION_HISTORY]: {readonly selectedCategoryKey: string | undefined};
  readonly [EDeepLinkType.SUPPORT_CHAT]: Query;
  readonly [EDeepLinkType.FAVORITES]: Query;
  readonly [EDeepLinkType.CART]: EmptyParams;
  readonly [EDeepLinkType.PROFILE]: EmptyParams;
  readonly [EDeepLinkType.SHIPMENTS]: EmptyParams;
  readonly [EDeepLinkType.OLVA_PRIME]: EmptyParams;
  readonly [EDeepLinkType.LOYALTY_REGISTRATION]: EmptyParams;
  readonly [EDeepLinkType.NOTIFICATION_CONSENTS]: EmptyParams;
}

export type TypedLinkKind = keyof LinkParams;
/**
 * A union with one member for each kind, so that checking `type` narrows `params`. With a single
 * kind as the argument it is just that member.
 */
export type TypedLink<Kind extends TypedLinkKind = TypedLinkKind> = {
  [K in Kind]: {readonly type: K; readonly params: LinkParams[K]};
}[Kind];

/**
 * The signature checks that the parameters fit the kind. The cast is needed because the compiler
 * can't follow that relation through a generic type.
 */
const link = <const Kind extends TypedLinkKind>(type: Kind, params: LinkParams[Kind]): TypedLink =>
  ({type, params}) as TypedLink;

/**
 * The fragments include the kind at index 0, which is why the parsers below skip the first
 * element. Null means that the link isn't handled as a typed link.
 */
type LinkParser = (fragments: readonly string[], query: Query) => TypedLink | null;

/** The restaurant screens use another name for links from a story inside the app. */
const toRestaurantSource = ({source}: Query): string | undefined =>
  source === 'in_app_story' ? 'in_app_stories' : undefined;

/**
 * Label ids "a,b" become ['a', 'b']. The check comes first because splitting an empty text would
 * give a list with one empty id. Any source other than "push" counts as a link.
 */
const restaurantsList = (query: Query): TypedLink =>
  link(EDeepLinkType.RESTAURANTS_LIST, {
    labelUuids: query.labelUuids ? query.labelUuids.split(',') : [],
    source: query.source === 'push' ? ELinkOrPush.Push : ELinkOrPush.Link,
    sourceForAnalytics: toRestaurantSource(query),
  });

/**
 * The path is spread after the query, so a filter in the path wins over one of the same name in
 * the query. An absent fragment adds no key and leaves the query's value alone. For example,
 * "retailer_selection/all/pharmacy?retailerId=7" gives the delivery filter "all", the store filter
 * "pharmacy" and the retailer "7".
 */
const retailerSelection: LinkParser = ([, deliveryFilter, storeFilter], query) =>
  deliveryFilter === 'restaurants'
    ? restaurantsList(query)
    : link(EDeepLinkType.RETAILER_SELECTION, {
        ...query,
        ...(deliveryFilter && {deliveryFilter}),
        ...(storeFilter && {storeFilter}),
      });

const promoSearch: LinkParser = (_fragments, query) => {
  const {slug, categoryIds, color, mobileImg, name, source, sourceScreen, variant} = query;
  // A slug is enough by itself. The other promo parameters are dropped even if the link has them,
  // apart from sourceScreen.
  if (slug) return link(EDeepLinkType.PROMO_MULTI_SEARCH, {slug, sourceScreen});
  // Without a slug these five are required together, and one that is empty counts as absent.
  // sourceScreen and variant stay optional.
  if (!categoryIds || !color || !mobileImg || !name || !source) return null;
  // Category ids "1,2" become [1, 2]. The arrow function matters: given directly to map, parseInt
  // would take the index of the element as its radix.
  return link(EDeepLinkType.PROMO_MULTI_SEARCH, {
    categoryIds: categoryIds.split(',').map(id => Number.parseInt(id, 10)),
    color,
    mobileImg,
    name,
    source,
    sourceScreen,
    variant,
  });
};

/**
 * "retailer/5/product/9" gives retailer "5" and product "9". Other links under "retailer", such as
 * the "retailer/7/category/12" that short-links.ts produces, return null here.
 */
const product: LinkParser = ([, retailerId, form, productId], {isFeedback}) =>
  retailerId && form === 'product' && productId
    ? link(EDeepLinkType.PRODUCT, {retailerId, productId, isFeedback: isFeedback === 'true'})
    : null;

/** The number of a shipment can be that of its order, followed by that of its store. */
const ORDER_NUMBER = /^[A-Z]\d+(-\d+)?$/;

const order: LinkParser = ([, orderNumber, form, shipmentNumber, action], query) => {
  // "order/R1" is accepted without a shipment, but a third fragment other than "shipment" rejects
  // the link.
  if (!orderNumber || (form !== undefined && form !== 'shipment')) return null;
  // Actions count only if both numbers have the expected form, such as "R100" with "H200", or "R1"
  // with "R1-301". Otherwise the action is ignored and the link goes on to open the order. An
  // unknown action does the same.
  if (shipmentNumber && ORDER_NUMBER.test(orderNumber) && ORDER_NUMBER.test(shipmentNumber)) {
    if (action === 'add_items') return link(EDeepLinkType.ADDITIONAL_ORDER, {orderNumber, shipmentNumber});
    // Changing the delivery time has its own handler.
    if (action === 'change_delivery_time') return null;
  }
  // Empty plan states become undefined. didAutocompleteOrder keeps three outcomes: undefined if
  // the query lacks it, true for "true" and false for any other text, so "not stated" stays
  // distinct from "no".
  return link(EDeepLinkType.ORDER, {
    orderNumber,
    shipmentNumber,
    installmentPlanState: query.installmentPlanState || undefined,
    olvaBnplState: query.olvaBnplState || undefined,
    didAutocompleteOrder:
      query.didAutocompleteOrder === undefined ? undefined : query.didAutocompleteOrder === 'true',
  });
};

/**
 * Never returns null, and the fragment between the two numbers isn't checked. Either of the two
 * states being "approved" is enough; "not_approved" and no state at all both give false.
 */
const checkout: LinkParser = ([, orderNumber, , shipmentNumber], {installmentPlanState, olvaBnplState}) =>
  link(EDeepLinkType.CHECKOUT, {
    orderNumber,
    shipmentNumber,
    isDolyameApproved: installmentPlanState === 'approved' || olvaBnplState === 'approved',
  });

/**
 * A link from a story reports "in_app_stories" even if it also has its own analyticsSource, which
 * is used for other sources.
 */
const restaurant: LinkParser = ([, restaurantRetailerId], query) =>
  restaurantRetailerId
    ? link(EDeepLinkType.RESTAURANT_RETAILER, {
        restaurantRetailerId,
        categoryId: query.categoryId,
        mainCategoryId: query.mainCategoryId,
        analyticsSource: toRestaurantSource(query) ?? query.analyticsSource,
      })
    : null;

/**
 * The product comes from the path but the retailer from the query, and both are required:
 * "restaurant_products/123" alone returns null, while adding "?retailerId=4" makes it a link.
 */
const restaurantProduct: LinkParser = ([, retailerSku], query) =>
  retailerSku && query.retailerId
    ? link(EDeepLinkType.RESTAURANT_PRODUCTS, {
        retailerId: query.retailerId,
        retailerSku,
        analyticsSource: toRestaurantSource(query) ?? query.analyticsSource,
      })
    : null;

/**
 * The mark can be at any position of the path or in the query, where only the exact text "true"
 * counts.
 */
const isFromBenefitsShelf = (fragments: readonly string[], {fromBenefitsShelf}: Query): boolean =>
  fragments.includes('from_benefits_shelf') || fromBenefitsShelf === 'true';

/**
 * Keys are the first fragment of the path, which can differ from the type of the link: "retailer"
 * gives a product and "order" can give an additional order. The Record over TYPED_KINDS makes the
 * compiler demand a parser for each kind in that list.
 */
const LINK_PARSERS: Readonly<Record<(typeof TYPED_KINDS)[number], LinkParser>> = {
  retailer_selection: retailerSelection,
  restaurants: (_fragments, query) => restaurantsList(query),
  multisearch_promo: promoSearch,
  retailer: product,
  order,
  checkout,
  restaurant_retailers: restaurant,
  restaurant_products: restaurantProduct,
  multi_search: (_fragments, {search}) => link(EDeepLinkType.MULTI_SEARCH, {search}),
  referral: (fragments, query) =>
    link(EDeepLinkType.REFERRAL, {fromBenefitsShelf: isFromBenefitsShelf(fragments, query)}),
  yours_promocodes: (fragments, query) =>
    link(EDeepLinkType.YOURS_PROMOCODES, {
      fromBenefitsShelf: isFromBenefitsShelf(fragments, query),
      isFromGame: Boolean(query.isFromGame),
    }),
  history_notifications: (_fragments, {selectedCategoryKey}) =>
    link(EDeepLinkType.NOTIFICATION_HISTORY, {selectedCategoryKey}),
  // The whole query is passed on as the parameters, with no key checked or removed. Favorites do
  // the same.
  chat: (_fragments, query) => link(EDeepLinkType.SUPPORT_CHAT, query),
  favorites: (_fragments, query) => link(EDeepLinkType.FAVORITES, query),
  cart: () => link(EDeepLinkType.CART, {}),
  // Longer paths that start with "profile" belong to other features.
  profile: fragments => (fragments.length === 1 ? link(EDeepLinkType.PROFILE, {}) : null),
  shipments: () => link(EDeepLinkType.SHIPMENTS, {}),
  olva_prime: () => link(EDeepLinkType.OLVA_PRIME, {}),
  loyalty_registration: () => link(EDeepLinkType.LOYALTY_REGISTRATION, {}),
  notification_consents: () => link(EDeepLinkType.NOTIFICATION_CONSENTS, {}),
};

/** Parses a link into its kind and its typed parameters. Returns `null` for links of other kinds. */
export const parseDeepLink = (url: string): TypedLink | null => {
  // A URL that can't be taken apart gives no fragments. The kind is then an empty text, which has
  // no parser, so the result is null.
  const fragments = takeApart(url)?.pathFragments ?? [];
  const [kind = ''] = fragments;
  // Looks at own keys only. A plain lookup of "constructor" would find the function that objects
  // inherit and call it as a parser.
  const route = Object.hasOwn(LINK_PARSERS, kind)
    ? LINK_PARSERS[kind as keyof typeof LINK_PARSERS]
    : undefined;
  // The optional call also skips its argument, so the query is parsed only once a parser has been
  // found.
  return route?.(fragments, parseUrlForHashSymbolInParams(url)) ?? null;
};
