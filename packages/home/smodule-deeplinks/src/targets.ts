/*
 * Pairs each navigator type with the parameters it needs, so that a target with wrong or missing
 * ones doesn't compile. TargetParams is the one table: Target derives its union from it, and
 * target() builds the members of that union. Some entries reuse shapes from LinkParams, so what
 * the parser of typed links returns fits them without conversion. Apart from target() everything
 * here is types, so nothing is checked at run time.
 */
import type {ShipAddress} from '@lmco/core-utils';
import type {Requirement} from '@lmco/smodule-adult';
import type {LinkServices} from './services';
import type {LinkParams} from './typed-links';
import type {EDeepLinkType} from './types';
import {EDeepLinkNavigatorType} from './types';

type Authorization = {readonly isUserAuthorized: boolean};

/** What happens after a sign-in that the link requires. */
type SignIn = Partial<Pick<LinkServices, 'postAuthorizationInvoker'>>;

/** Where a search or a list of stores starts. */
export type Place = {
  /**
   * Both keys are required although their values may be undefined, so a caller has to state that
   * there is no address or store and can't simply forget it.
   */
  readonly shipAddress: ShipAddress | undefined;
  readonly storeId: number | undefined;
};

export type StoreRecord = {readonly id: string | number};
export type Requirements = readonly Requirement[];

/**
 * The base of the three targets inside a store. They intersect it with their own parameters, so a
 * field added here reaches all three.
 */
type StoreTarget = {
  readonly store: StoreRecord;
  readonly retailerId: string | number;
  /** Whether to rebuild the screens below the target. */
  readonly shouldResetRoot?: boolean;
};

/** The parameters that each target needs. */
export interface TargetParams {
  readonly [EDeepLinkNavigatorType.STORE]: StoreTarget & {
    readonly isNavigationFromCategoryStore?: boolean;
    readonly source?: string;
  };
  readonly [EDeepLinkNavigatorType.TAXON]: StoreTarget & {
    readonly isNavigationFromCategoryStore?: boolean;
    readonly categoryId: string;
    readonly taxon?: {readonly requirements?: Requirements};
    readonly isLeaf?: boolean;
    readonly analyticParams?: Readonly<Record<string, unknown>>;
    readonly filterType?: string;
    readonly filterIds?: readonly string[];
  };
  readonly [EDeepLinkNavigatorType.PRODUCT]: StoreTarget & {
    readonly product?: {
      readonly id: string | number;
      readonly sku?: string;
      readonly requirements?: Requirements;
    };
    readonly isFeedback?: boolean;
    readonly promoId?: string;
  };
  readonly [EDeepLinkNavigatorType.ORDER]: {
    readonly orderId: string;
    readonly shipmentId?: string;
    readonly shipmentNumber: string | undefined;
    readonly installmentPlanState?: string;
    readonly didAutocompleteOrder?: boolean;
  };
  readonly [EDeepLinkNavigatorType.CHECKOUT]: {readonly isNavigateFromBnplWebView: boolean};
  /**
   * Here labelUuids is the raw text of the query, while RESTAURANTS_LIST below takes it already
   * split into an array.
   */
  readonly [EDeepLinkNavigatorType.RETAILER_SELECTION]: {
    readonly isAddressExist: boolean;
    readonly deliveryFilter?: string;
    readonly storeFilter?: string;
    readonly labelUuids?: string;
    readonly retailerId?: string;
    readonly storeType?: string;
    readonly source?: string;
  };
  readonly [EDeepLinkNavigatorType.RESTAURANTS_LIST]: LinkParams[typeof EDeepLinkType.RESTAURANTS_LIST];
  readonly [EDeepLinkNavigatorType.MULTI_SEARCH]: Place & {readonly search: string | undefined};
  /**
   * The link's parameters are a union, so after the intersection a target has the place plus
   * either a slug or the list of categories.
   */
  readonly [EDeepLinkNavigatorType.PROMO_MULTI_SEARCH]: Place &
    LinkParams[typeof EDeepLinkType.PROMO_MULTI_SEARCH];
  readonly [EDeepLinkNavigatorType.YOURS_PROMOCODES]: SignIn & {
    readonly isAuth: boolean;
    readonly fromBenefitsShelf: boolean;
    readonly isFromGame: boolean;
  };
  readonly [EDeepLinkNavigatorType.NOTIFICATION_HISTORY]: {readonly selectedCategoryKey: string | undefined};
  readonly [EDeepLinkNavigatorType.SUPPORT_CHAT]: Readonly<Record<string, string>>;
  readonly [EDeepLinkNavigatorType.FAVORITES]: Readonly<Record<string, string>>;
  readonly [EDeepLinkNavigatorType.AUTH]: Authorization & SignIn & {readonly fromBenefitsShelf?: boolean};
  readonly [EDeepLinkNavigatorType.REFERRAL]: Authorization;
  readonly [EDeepLinkNavigatorType.PROFILE]: Authorization;
  readonly [EDeepLinkNavigatorType.CART]: Authorization;
  /**
   * Null isn't undefined, so this target needs an explicit argument: target(SHIPMENTS, null). The
   * entries below that are undefined take none.
   */
  readonly [EDeepLinkNavigatorType.SHIPMENTS]: null;
  readonly [EDeepLinkNavigatorType.MAP]: undefined;
  readonly [EDeepLinkNavigatorType.OLVA_PRIME]: undefined;
  readonly [EDeepLinkNavigatorType.DOLYAME_PUSH_MODAL]: undefined;
  readonly [EDeepLinkNavigatorType.LOYALTY_REGISTRATION]: undefined;
  readonly [EDeepLinkNavigatorType.NOTIFICATION_CONSENTS]: undefined;
  readonly [EDeepLinkNavigatorType.B2B_REGISTRATION]: undefined;
  readonly [EDeepLinkNavigatorType.B2B_NEW_COMPANY]: undefined;
}

/**
 * Builds one object type for each navigator type and then joins them into a union. Checking `type`
 * therefore narrows `params` to the matching entry, which a plain object with two independent
 * unions wouldn't allow.
 */
export type Target<Type extends EDeepLinkNavigatorType = EDeepLinkNavigatorType> = {
  [T in Type]: {readonly type: T; readonly params: TargetParams[T]};
}[Type];

/**
 * The rest parameter makes the second argument depend on the first: it is forbidden where the
 * table says undefined and required elsewhere. For MAP the call is target(MAP), and params is then
 * undefined. The cast is needed because the compiler can't relate a generic type to its params.
 */
export const target = <const Type extends EDeepLinkNavigatorType>(
  type: Type,
  ...[params]: undefined extends TargetParams[Type] ? [] : [params: TargetParams[Type]]
): Target => ({type, params}) as Target;
