import type {ShipAddress} from '@lmco/core-utils';
import type {publicRootApi} from '@lmco/smodule-root';
import type {Dispatch} from './navigators/dispatcher';

export type StoreFilters = {readonly deliveryFilter?: string; readonly storeFilter?: string};

export type OrderWidget = {readonly orderNumber: string};

/** The retailer whose restaurant for the customer's address is opened, and where its menu starts. */
export type RestaurantToOpen = {
  readonly retailerId: string;
  readonly source: string;
  readonly place: {
    readonly initialMainCategoryId?: string | undefined;
    readonly initialCategoryId?: string | undefined;
    readonly initialSelectedProductId?: string | undefined;
  };
};

/** What the handlers of typed links need from other features. */
export type LinkServices = {
  readonly isUserAuthorized: () => boolean;
  readonly isAddressExist: () => boolean;
  readonly getLastShipAddress: () => ShipAddress | undefined;
  readonly getCurrentStoreId: () => number | undefined;
  readonly getUserInfo: () => {readonly attachedServices?: readonly string[]} | undefined;
  /** Resolves when the current order is up to date. */
  readonly syncCurrentOrder: () => Promise<void>;
  /** Whether the order with this shipment belongs to the customer. Rejects with the error of the request. */
  readonly getIsValidOrder: (orderNumber: string, shipmentNumber: string | undefined) => Promise<boolean>;
  readonly handle404: (error: unknown, text: string) => void;
  /** Whether the link started the app. In that case the start has already chosen what a guest sees. */
  readonly checkInitialDeepLink: () => boolean;
  readonly notificationHandler: (text: string) => void;
  readonly translate: (key: string) => string;
  readonly checkDolyameInstallmentAutoCompletion: (didAutocompleteOrder: boolean | undefined) => void;
  /**
   * Returns both filters if both match stores at the address, otherwise only the delivery filter, or
   * `undefined`.
   */
  readonly getStoreFilters: (filters: StoreFilters) => Promise<StoreFilters | string | undefined>;
  readonly findStoreLabel: (deliveryFilter: string) => Promise<string | undefined>;
  readonly fetchOrderWidgets: () => Promise<readonly OrderWidget[]>;
  readonly navigateToAdditionalStack: (request: {
    readonly additionalOrder: OrderWidget;
    readonly mergeModeSource: string;
  }) => void;
  readonly openRestaurant: (request: RestaurantToOpen) => void;
  /** Opens the link again after a sign-in. */
  readonly postAuthorizationInvoker: ReturnType<typeof publicRootApi.openAfterSignIn>;
  readonly dispatch: Dispatch;
};
