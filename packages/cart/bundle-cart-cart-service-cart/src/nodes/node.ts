import type {IconName, MeasureRequest} from '@lmco/dsgn-sstm';
import type {MergeTarget} from '@lmco/smodule-cart-additional-orders';
import type {Product} from '@lmco/smodule-products';

/** The types of rows in a store's cart. */
export enum ENodeTypes {
  SMALL_CART_ITEM = 'smallCartItem',
  SHIPMENT_HEADER = 'shipmentHeader',
  SMALL_SHIPMENT_HEADER = 'smallShipmentHeader',
  SMALL_SHIPMENT_HEADER_REDESIGN = 'smallShipmentHeaderRedesign',
  SHIPPING_SWITCHER = 'shippingSwitcher',
  CART_SHIPPING_SWITCHER = 'cartShippingSwitcher',
  GIFT_ITEM = 'giftItem',
  PICKUP_RETAILER_ADDRESS = 'pickupRetailerAddress',
  PROFITABLE_PROPOSITIONS = 'profitablePropositions',
  ADDITIONAL_ORDER_BUTTON = 'additionalOrderButton',
  BANNER_ALERT = 'bannerAlert',
  RED_BANNER = 'redBanner',
  PICKUP_SECTION_HEADER = 'PickupSectionHeader',
  PICKUP_NOTIFICATION = 'pickupNotification',
  PAYMENT_NOTIFICATION = 'paymentNotification',
  CUTLERY_NOTIFICATION = 'cutleryNotification',
  TOTALS = 'totals',
  DOLYAME = 'dolyame',
  OLVA_LOYALTY_LADDER = 'olvaLoyaltyLadder',
  PL_RETAILER_ACCRUALS_BANNER = 'plRetailerAccrualsBanner',
  SPACER = 'spacer',
  RECS_HEADER = 'recs_header',
  RECS_ROW = 'recs_row',
  RECS_REDESIGN_ROW = 'recs_redesign_row',
  RECS_SKELETON_ROW = 'recs_skeleton_row',
  OLVAPRIME_SALE_BANNER = 'olvaprimeSaleBanner',
  ADS_SHELF = 'adsShelf',
  GO_TO_RETAILER = 'goToRetailerNode',
  TITLE_NODE = 'TitleNode',
  DELIVERY_ADDRESS = 'deliveryAddress',
  DELIVERY_NOT_AVAILABLE_NOTIFICATION = 'deliveryNotAvailableNotification',
  TEST_NODE = 'TestNode',
  PICKUP_POINT_BANNER = 'PickupPointBanner',
  CAN_NOT_CHECKOUT_INFO_BANNER = 'CanNotCheckoutInfoBanner',
}

/** Rows on the background of the screen, between the white cards. */
export const rowsOnBackground: ReadonlySet<ENodeTypes> = new Set([
  ENodeTypes.SPACER,
  ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN,
  ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER,
  ENodeTypes.PAYMENT_NOTIFICATION,
  ENodeTypes.PICKUP_POINT_BANNER,
  ENodeTypes.ADS_SHELF,
]);

/** The type of a store's part of the cart, by what the store sells and by the delivery method. */
export enum EShipmentType {
  DEFAULT = 'default',
  DEFAULT_PICKUP = 'default_pickup',
  RESTAURANT = 'restaurant',
  RESTAURANT_PICKUP = 'restaurant_pickup',
  PHARM = 'pharm',
  PHARM_PICKUP = 'pharm_pickup',
  DIGITAL = 'digital',
}

export enum EPickupNotificationType {
  ALCO = 'alco',
  PHARM = 'pharm',
}

export interface CartItemOptions {
  /** Whether it is a dish (ready to eat). */
  readonly isRTE: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isCourierDelivery: boolean;
}

export interface CartItemData {
  readonly product: Product;
  readonly productInStock: boolean;
  readonly isCertificate: boolean;
  readonly isLiked: boolean;
  /** Whether the item is in the grey card of products that are only for pickup. */
  readonly isPickupItem: boolean;
  readonly isLastPickupItemInStock: boolean;
  /** How many packs the customer has just removed. They can be restored. */
  readonly restorablePacks?: number;
  readonly options: CartItemOptions;
}

export interface TitleOptions {
  readonly topOffset: number;
  readonly bottomOffset: number;
}

export interface TotalsRow {
  readonly title: string;
  /** In roubles. */
  readonly value: number;
  readonly isDiscount?: boolean;
}

export interface SwitcherOptions {
  readonly paddingTop: number;
  readonly paddingBottom: number;
}

export interface BenefitData {
  readonly instanceId: string;
}

/** The data of each type of row. */
export interface NodeData {
  readonly [ENodeTypes.SMALL_CART_ITEM]: CartItemData;
  readonly [ENodeTypes.GIFT_ITEM]: {
    readonly product: Product;
    /** The total of other products from which on the gift is available, in roubles. */
    readonly minCartPrice: number;
  };
  readonly [ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN]: {
    /** The delivery address, or the store's address for pickup. */
    readonly title: string;
    readonly isPickup: boolean;
    readonly isShareCartEnabled: boolean;
  };
  readonly [ENodeTypes.SHIPPING_SWITCHER]: {
    readonly currentClusterStoreId: string;
    readonly options: SwitcherOptions;
  };
  readonly [ENodeTypes.CART_SHIPPING_SWITCHER]: {
    readonly tabsItems: readonly {
      readonly text: string;
      readonly icon?: {readonly name: IconName; readonly color?: string};
    }[];
    readonly selectedIndex: number;
    readonly options: SwitcherOptions;
  };
  readonly [ENodeTypes.PICKUP_SECTION_HEADER]: {
    readonly title: string;
    readonly headerMainIcon: IconName;
    readonly hasInfoButton: boolean;
  };
  readonly [ENodeTypes.PICKUP_NOTIFICATION]: {
    readonly title: string;
    readonly type: EPickupNotificationType;
  };
  readonly [ENodeTypes.PAYMENT_NOTIFICATION]: {readonly title: string; readonly withSeparator: boolean};
  readonly [ENodeTypes.CUTLERY_NOTIFICATION]: {
    /** Number of cutlery sets. 0 if the customer wants none. */
    readonly cutleriesAmount: number;
    readonly isEnabled: boolean;
    readonly isAtMaximum: boolean;
    readonly isAtMinimum: boolean;
    /** Whether the cutlery feature is still loading. */
    readonly isLoading?: boolean | undefined;
  };
  /** Placed orders to which these products can be added. */
  readonly [ENodeTypes.ADDITIONAL_ORDER_BUTTON]: {readonly targets: readonly MergeTarget[]};
  readonly [ENodeTypes.TOTALS]: {readonly rows: readonly TotalsRow[]};
  readonly [ENodeTypes.DOLYAME]: {
    readonly title: string;
    /** Dates and amounts of the instalments in roubles, from the server's latest response. */
    readonly parts: readonly {readonly date: string; readonly amount: number}[];
    /** Whether the instalments belong to a total that has changed since. */
    readonly isUpdating: boolean;
    /** How many roubles are missing until the order can be paid in instalments. */
    readonly analyticParams: {readonly diff: number};
  };
  readonly [ENodeTypes.RECS_HEADER]: {readonly title: string};
  readonly [ENodeTypes.RECS_ROW]: {readonly products: readonly Product[]};
  readonly [ENodeTypes.RECS_SKELETON_ROW]: Readonly<Record<string, never>>;
  readonly [ENodeTypes.SPACER]: {readonly isSecondaryColor: boolean; readonly height: number};
  // These rows show the state of their own modules.
  readonly [ENodeTypes.OLVA_LOYALTY_LADDER]: BenefitData;
  readonly [ENodeTypes.OLVAPRIME_SALE_BANNER]: BenefitData;
  readonly [ENodeTypes.PL_RETAILER_ACCRUALS_BANNER]: BenefitData;
  readonly [ENodeTypes.ADS_SHELF]: BenefitData;
  readonly [ENodeTypes.GO_TO_RETAILER]: {
    readonly title: string;
    readonly isPickup: boolean;
    readonly iconName?: IconName | undefined;
  };
  readonly [ENodeTypes.TITLE_NODE]: {
    readonly title: string;
    readonly showButton: boolean;
    readonly options: TitleOptions;
  };
  readonly [ENodeTypes.DELIVERY_NOT_AVAILABLE_NOTIFICATION]: {
    readonly title: string;
    readonly description: string;
    readonly paddingBottom: number;
  };
  readonly [ENodeTypes.TEST_NODE]: {readonly templateType: string};
  readonly [ENodeTypes.PICKUP_POINT_BANNER]: {
    readonly uri: string;
    readonly aspectRatio: number;
    readonly isDelivery: boolean;
    readonly retailerId: string;
  };
  readonly [ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER]: {readonly title: string; readonly description: string};
}

/** The corners of the white card that this row must round. */
export type Corners = 'none' | 'top' | 'bottom' | 'both';

interface Row<Type, Data> {
  /** Unique within the list. */
  readonly uniqId: string;
  readonly type: Type;
  /** Height without the measured texts. */
  readonly size: number;
  /** The part of `size` that consists of text, which grows with the system's font size. */
  readonly letters?: number | undefined;
  readonly texts?: readonly MeasureRequest[] | undefined;
  readonly data: Data;
  readonly corners: Corners;
  /** The whole height, including the measured texts. */
  readonly length: number;
}

export type DescribedType = keyof NodeData;
export type NodeOf<Type extends ENodeTypes> = Type extends DescribedType
  ? Row<Type, NodeData[Type]>
  : Row<Type, unknown>;

/**
 * A row of a store's cart. As long as its content is the same, it stays the same object and doesn't
 * re-render.
 */
export type CartNode = {[Type in ENodeTypes]: NodeOf<Type>}[ENodeTypes];

export type NodesMap = ReadonlyMap<string, CartNode>;

/** The instances of the features behind some of the rows. Each store's cart has its own. */
export interface DepsFeatureModuleIds {
  /** Null if it couldn't start. */
  readonly cartCutleryModuleId?: string | null | undefined;
  readonly cashbackLadderModuleId?: string | undefined;
  readonly plRetailerAccuralsModuleId?: string | undefined;
  readonly olvaPrimeSaleBannerModuleId?: string | undefined;
}

/** The part of a tab's state from which the rows are generated, besides the cart. */
export interface NodesState {
  readonly data: {
    /** The rows that were generated last. */
    readonly nodesMap?: NodesMap | undefined;
    readonly isCartServiceEnabled: boolean;
    readonly isGiftFromOrderFlowEnabled: boolean;
    /** The delivery method that the customer has just selected: 0 is delivery, 1 is pickup. */
    readonly optimisticSelectedTabIdx: number;
    readonly depsFeatureModuleIds: DepsFeatureModuleIds;
    /** The shelf with ads. Once it has loaded, it gets a height, and waits until it can be placed. */
    readonly adsShelf?:
      | {readonly instanceId: string; readonly height: number; readonly isPlaced: boolean}
      | undefined;
    /** Recommended products that go with those in the cart. */
    readonly recs?: readonly Product[] | 'awaited' | undefined;
  };
}
