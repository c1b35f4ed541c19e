import type {ShipAddress} from '@lmco/core-utils';
import type {publicRootApi} from '@lmco/smodule-root';
import type {Dispatch} from './navigators/dispatcher';

export type StoreFilters = {readonly deliveryFilter?: string; readonly storeFilter?: string};

export type OrderWidget = {readonly orderNumber: string};

/** The restaurant of this retailer that cooks for the customer's address, and where in its menu to begin. */
export type RestaurantToOpen = {
  readonly retailerId: string;
  readonly source: string;
  readonly place: {
    readonly initialMainCategoryId?: string | undefined;
    readonly initialCategoryId?: string | undefined;
    readonly initialSelectedProductId?: string | undefined;
  };
};

/** What the handlers of typed links ask of other features. */
export type LinkServices = {
  readonly isUserAuthorized: () => boolean;
  readonly isAddressExist: () => boolean;
  readonly getLastShipAddress: () => ShipAddress | undefined;
  readonly getCurrentStoreId: () => number | undefined;
  readonly getUserInfo: () => {readonly attachedServices?: readonly string[]} | undefined;
  /** Ends when the current order is up to date. */
  readonly syncCurrentOrder: () => Promise<void>;
  /** Whether the order with this shipment is the customer's; fails with the error of the lookup. */
  readonly getIsValidOrder: (orderNumber: string, shipmentNumber: string | undefined) => Promise<boolean>;
  readonly handle404: (error: unknown, text: string) => void;
  /** Whether the link opened the app: the start has then chosen what a guest sees. */
  readonly checkInitialDeepLink: () => boolean;
  readonly notificationHandler: (text: string) => void;
  readonly translate: (key: string) => string;
  readonly checkDolyameInstallmentAutoCompletion: (didAutocompleteOrder: boolean | undefined) => void;
  /** Both filters when both fit the stores at the address, the delivery filter alone, or nothing. */
  readonly getStoreFilters: (filters: StoreFilters) => Promise<StoreFilters | string | undefined>;
  readonly findStoreLabel: (deliveryFilter: string) => Promise<string | undefined>;
  readonly fetchOrderWidgets: () => Promise<readonly OrderWidget[]>;
  readonly navigateToAdditionalStack: (request: {
    readonly additionalOrder: OrderWidget;
    readonly mergeModeSource: string;
  }) => void;
  readonly openRestaurant: (request: RestaurantToOpen) => void;
  /** Has the link opened again after a sign-in. */
  readonly postAuthorizationInvoker: ReturnType<typeof publicRootApi.openAfterSignIn>;
  readonly dispatch: Dispatch;
};
