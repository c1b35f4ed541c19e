import type {IconName, MeasureRequest} from '@lmco/dsgn-sstm';
import type {MergeTarget} from '@lmco/smodule-cart-additional-orders';
import type {Product} from '@lmco/smodule-products';

/** The kinds of rows in a store's cart. */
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

/** Rows that stand on the page's ground, between the white islands. */
export const rowsOnGround: ReadonlySet<ENodeTypes> = new Set([
  ENodeTypes.SPACER,
  ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN,
  ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER,
  ENodeTypes.PAYMENT_NOTIFICATION,
  ENodeTypes.PICKUP_POINT_BANNER,
  ENodeTypes.ADS_SHELF,
]);

/** What a store's part of the cart is, by what it sells and how it reaches the customer. */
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
  /** Ready to eat: a dish. */
  readonly isRTE: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isCourierDelivery: boolean;
}

export interface CartItemData {
  readonly product: Product;
  readonly productInStock: boolean;
  readonly isCertificate: boolean;
  readonly isLiked: boolean;
  /** What was chosen with a dish. */
  readonly composition?: string | undefined;
  /** Stands in the grey card of what can only be collected. */
  readonly isPickupItem: boolean;
  readonly isLastPickupItemInStock: boolean;
  /** The customer has just taken them out, and can put them back. */
  readonly returnPacks?: number;
  readonly options: CartItemOptions;
}

export interface TitleOptions {
  readonly topOffset: number;
  readonly bottomOffset: number;
}

export interface TotalsRow {
  readonly title: string;
  /** Roubles. */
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

/** What the rows of each kind show. */
export interface NodeData {
  readonly [ENodeTypes.SMALL_CART_ITEM]: CartItemData;
  readonly [ENodeTypes.GIFT_ITEM]: {
    readonly product: Product;
    /** Roubles of other goods from which on it can be taken. */
    readonly minCartPrice: number;
  };
  readonly [ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN]: {
    /** Where the goods go, or where they are collected. */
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
    /** Sets of cutlery; 0 when none are wanted. */
    readonly cutleriesAmount: number;
    readonly isEnabled: boolean;
    readonly isAtMaximum: boolean;
    readonly isAtMinimum: boolean;
    /** Its feature hasn't started yet. */
    readonly isComing?: boolean | undefined;
  };
  /** Orders that are placed, into which these goods can go. */
  readonly [ENodeTypes.ADDITIONAL_ORDER_BUTTON]: {readonly targets: readonly MergeTarget[]};
  readonly [ENodeTypes.TOTALS]: {readonly rows: readonly TotalsRow[]};
  readonly [ENodeTypes.DOLYAME]: {
    readonly title: string;
    /** When how many roubles are due, as the service has told last. */
    readonly parts: readonly {readonly date: string; readonly amount: number}[];
    /** For another sum than the one that shows. */
    readonly isCounting: boolean;
    /** Roubles that are missing until the order can be paid in parts. */
    readonly analyticParams: {readonly diff: number};
  };
  readonly [ENodeTypes.RECS_HEADER]: {readonly title: string};
  readonly [ENodeTypes.RECS_ROW]: {readonly products: readonly Product[]};
  readonly [ENodeTypes.RECS_SKELETON_ROW]: Readonly<Record<string, never>>;
  readonly [ENodeTypes.SPACER]: {readonly isSecondaryColor: boolean; readonly height: number};
  // These draw what their own modules know.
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

/** Of the white island in which a row stands: the row rounds those that are its own. */
export type Corners = 'none' | 'top' | 'bottom' | 'both';

interface Row<Type, Data> {
  /** Within its list. */
  readonly uniqId: string;
  readonly type: Type;
  /** What it is high without its measured texts. */
  readonly size: number;
  /** So much of it is the height of letters, and grows where they are larger. */
  readonly letters?: number | undefined;
  readonly texts?: readonly MeasureRequest[] | undefined;
  readonly data: Data;
  readonly corners: Corners;
  /** Its whole height, texts included. */
  readonly length: number;
}

export type DescribedType = keyof NodeData;
export type NodeOf<Type extends ENodeTypes> = Type extends DescribedType
  ? Row<Type, NodeData[Type]>
  : Row<Type, unknown>;

/** A row of a store's cart. While nothing that it shows has changed it stays the same record, and isn't drawn again. */
export type CartNode = {[Type in ENodeTypes]: NodeOf<Type>}[ENodeTypes];

export type NodesMap = ReadonlyMap<string, CartNode>;

/** The features behind some of the rows, one instance each for every store's cart. */
export interface DepsFeatureModuleIds {
  /** Null when it couldn't start. */
  readonly cartCutleryModuleId?: string | null | undefined;
  readonly cashbackLadderModuleId?: string | undefined;
  readonly plRetailerAccuralsModuleId?: string | undefined;
  readonly olvaPrimeSaleBannerModuleId?: string | undefined;
}

/** What the rows are made from, beside the cart: the part of a tab's state that they read. */
export interface NodesState {
  readonly data: {
    /** The rows as they were made last. */
    readonly nodesMap?: NodesMap | undefined;
    readonly isCartServiceEnabled: boolean;
    readonly isGiftFromOrderFlowEnabled: boolean;
    /** How the goods go, as the customer has just chosen: 0 by courier, 1 collected. */
    readonly optimisticSelectedTabIdx: number;
    readonly depsFeatureModuleIds: DepsFeatureModuleIds;
    /** Advertised goods: they run, and once there are some, and with them a height, they wait for their place. */
    readonly adsShelf?:
      | {readonly instanceId: string; readonly height: number; readonly isPlaced: boolean}
      | undefined;
    /** What goes with the goods. */
    readonly recs?: readonly Product[] | 'awaited' | undefined;
  };
}
