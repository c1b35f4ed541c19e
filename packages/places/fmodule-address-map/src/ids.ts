import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Point, ShipAddress} from '@lmco/core-utils';
import type {AddressDetails} from '@lmco/smodule-account-addresses';
import type {EAddressSource} from '@lmco/smodule-analytics';
import type {ScreenName} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {AddressSuggestion, HighlightedTitle} from './places/convert';
import type {State} from './state';

export const MapScreenName = 'MapScreen';

/** A house that was chosen for something else than the customer's order: the end of a way. */
export type PickedHouse = {
  /** With what is known of the door, where it is one that the customer has saved. */
  readonly address: ShipAddress & Partial<AddressDetails>;
  readonly displayText: string;
};

export type Direction = 'from' | 'to';

export type HousePicker = {
  readonly title: string;
  readonly submit: string;
  /** Offered before anything is typed, after the customer's own addresses. */
  readonly places: readonly AddressSuggestion<HighlightedTitle>[];
  readonly invoker: Invoker<PickedHouse>;
  readonly direction: Direction;
  /** Where the other end is: it isn't offered for this one. */
  readonly taken?: Point | undefined;
  /** The other end, when it can be changed on the same page. */
  readonly other?: MapScreenParams | undefined;
};

export type MapScreenParams = {
  readonly showBackButton?: boolean;
  readonly analyticsParams?: {readonly source?: EAddressSource};
  /** The delivery filter of a link: "pickup", "all" or another one. */
  readonly labelCode?: string;
  /** The present address: the map opens there. */
  readonly shipAddress?: ShipAddress;
  readonly storeType?: string;
  /** Takes the customer on in place of the main page. */
  readonly submitTargetScreen?: ScreenName;
  /** Where the customer wanted to go when they were asked for an address. */
  readonly finalRedirectDeeplink?: string;
  /**
   * The saved address whose form asks for a house, empty while it isn't saved yet: the submit gives the house back and
   * moves no order.
   */
  readonly accountAddressId?: string;
  /** Somebody else wants a house: the submit gives it back, closes the map and moves no order. */
  readonly picker?: HousePicker;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MapScreenName]: MapScreenParams;
  }
}

export type Flags = {readonly params: MapScreenParams};

export const addressEntry = multiModule<Msg, State, Flags>('fmodule-address-map');
