import type {Invoker} from '@lmco/core-runtime';
import type {Point, ShipAddress} from '@lmco/core-utils';
import type {AddressDetails} from '@lmco/smodule-account-addresses';
import type {EAddressSource} from '@lmco/smodule-analytics';
import type {ScreenName} from '@lmco/smodule-navigation';
import type {AddressSuggestion, HighlightedTitle} from './places/convert';

export const MapScreenName = 'MapScreen';

/** A house that was picked for another feature, such as one end of a parcel's route. */
export type PickedHouse = {
  /** Includes the details of the door if the customer has saved this address. */
  readonly address: ShipAddress & Partial<AddressDetails>;
  readonly displayText: string;
};

export type Direction = 'from' | 'to';

export type HousePicker = {
  readonly title: string;
  readonly submit: string;
  /** Suggestions shown before the customer types, after the saved addresses. */
  readonly places: readonly AddressSuggestion<HighlightedTitle>[];
  readonly invoker: Invoker<PickedHouse>;
  readonly direction: Direction;
  /** Location of the other end, which isn't suggested for this one. */
  readonly taken?: Point | undefined;
  /** The other end, if it can be changed on the same screen. */
  readonly other?: MapScreenParams | undefined;
};

export type MapScreenParams = {
  readonly showBackButton?: boolean;
  readonly analyticsParams?: {readonly source?: EAddressSource};
  /** The delivery filter from a link: "pickup", "all" or another one. */
  readonly labelCode?: string;
  /** The current address, where the map opens. */
  readonly shipAddress?: ShipAddress;
  readonly storeType?: string;
  /** Opens after the address is submitted, instead of the main screen. */
  readonly submitTargetScreen?: ScreenName;
  /** The link that the customer wanted to open when the app asked for an address. */
  readonly finalRedirectDeeplink?: string;
  /**
   * Id of the saved address whose form needs a house, or empty if the address is new. Submitting returns the
   * house and doesn't change the order's address.
   */
  readonly accountAddressId?: string;
  /**
   * Another feature needs a house. Submitting returns the house, closes the map, and doesn't change the
   * order's address.
   */
  readonly picker?: HousePicker;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MapScreenName]: MapScreenParams;
  }
}

export type Flags = {readonly params: MapScreenParams};
