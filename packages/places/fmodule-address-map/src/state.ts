import {Config} from '@lmco/core-config';
import type {StateSource} from '@lmco/core-runtime';
import type {Point, ShipAddress} from '@lmco/core-utils';
import type {ListedAddress} from '@lmco/smodule-account-addresses';
import {
  accountAddresses,
  composeAddressDetailsString,
  selectAddressList,
} from '@lmco/smodule-account-addresses';
import type {MapCamera} from '@lmco/utils-map';
import type {MapScreenParams} from './ids';
import type {OrderFields} from './order/order';
import {NO_CHECK} from './order/order';
import type {AddressSuggestion, GeocoderResult, HighlightedTitle} from './places/convert';
import {EKind} from './places/vocabulary';
import {pointEqual} from './points';

/** What the pin knows of the house under it. */
export type PinState =
  /** Nobody has pointed at anything yet. */
  | 'unset'
  | 'moving'
  | 'loading'
  | 'found'
  /** A park, the river, or beyond the town. */
  | 'nothing'
  | 'failed';

export type Search = {
  readonly status: 'idle' | 'loading' | 'ready' | 'failed';
  readonly suggestions: readonly AddressSuggestion<HighlightedTitle>[];
  /** Numbers the requests: only the newest is answered, and the one before is aborted by its number. */
  readonly request: number;
};

/** What came of the wish to be found on the map. "looking" is the app's own try at the start, which blocks nothing. */
export type Finding = 'idle' | 'looking' | 'asking' | 'refused' | 'unavailable';

export type State = OrderFields & {
  readonly input: {readonly value: {readonly current: string}};
  readonly isSuggestionsOpened: boolean;
  readonly search: Search;
  readonly map: Point & Partial<Pick<MapCamera, 'geoRect'>>;
  readonly cityPoint?: Point;
  readonly pin: PinState;
  /** Numbers the questions what stands under the pin. */
  readonly geocoding: number;
  readonly finding: Finding;
  readonly choseAddress: AddressSuggestion | null;
  readonly isSpbOrLenObl: boolean;
  readonly isInternetReachable: boolean;
  readonly isSubmitting: boolean;
  /** The address is submitted for shops to collect from. */
  readonly isForPickup: boolean;
  /** Why the order didn't move to the chosen house. */
  readonly failure?: string | undefined;
  /** Whether anybody delivers there; unset until that is known. */
  readonly isServed?: boolean | undefined;
  readonly navigationParams: MapScreenParams;
  readonly analyticsParams: {readonly isNewAddress: boolean};
  /** The other end of the way, as the customer left it. */
  readonly other?: State | undefined;
};

export const addressLine = ({street, building}: Pick<ShipAddress, 'street' | 'building'>): string =>
  [street, building].filter(Boolean).join(', ');

/** What was chosen when the page opened. */
export const PRESENT = 'present';

const toSuggestion = (address: ShipAddress): AddressSuggestion => ({
  id: PRESENT,
  tags: [],
  tag: EKind.HOUSE,
  title: addressLine(address),
  displayText: [address.city, addressLine(address)].filter(Boolean).join(', '),
  searchText: '',
  subtitle: address.city,
  point: {lat: address.lat, lon: address.lon},
  address,
});

type Start = {
  readonly isInternetReachable: boolean;
  readonly params: MapScreenParams;
  readonly isSpbOrLenObl: boolean;
};

export const createInitialState = (start: Start): State => {
  const {isInternetReachable, params, isSpbOrLenObl} = start;
  const {shipAddress, picker} = params;
  const other = picker?.other;
  const choseAddress = shipAddress ? toSuggestion(shipAddress) : null;
  return {
    input: {value: {current: shipAddress ? addressLine(shipAddress) : ''}},
    // Whoever looks for another's house knows its name, not its place on the map.
    isSuggestionsOpened: picker !== undefined && !choseAddress,
    search: {status: 'idle', suggestions: [], request: 0},
    map: choseAddress?.point ?? Config.CITY_POINT,
    cityPoint: Config.CITY_POINT,
    pin: choseAddress ? 'found' : 'unset',
    geocoding: 0,
    finding: 'idle',
    choseAddress,
    isSpbOrLenObl,
    isInternetReachable,
    isSubmitting: false,
    isForPickup: false,
    navigationParams: params,
    analyticsParams: {isNewAddress: !shipAddress},
    restaurants: null,
    extendedDeliveryAvailabilityCheckData: NO_CHECK,
    other: other && createInitialState({...start, params: other}),
  };
};

/** Nothing was typed yet: the field is empty, or names what is chosen. */
const isUntouched = ({input, choseAddress}: State): boolean => {
  const text = input.value.current.trim();
  return text === '' || (choseAddress !== null && text === addressLine(choseAddress.address));
};

const toSaved = (address: ListedAddress): AddressSuggestion<HighlightedTitle> => {
  const fullTitle = addressLine(address);
  const notes = [address.tagName, composeAddressDetailsString(address)].filter(Boolean).join(' · ');
  return {
    ...toSuggestion(address),
    id: address.key,
    title: {text: fullTitle, bold: '', fullTitle},
    subtitle: notes || address.city,
  };
};

/** Whoever wants a house for something else is offered what they know, but not the other end of the way. */
const findKnownPlaces = (state: State, source: StateSource): Search['suggestions'] => {
  const {other, navigationParams} = state;
  const {picker} = navigationParams;
  if (!picker || !isUntouched(state)) return [];
  const taken = other ? other.choseAddress?.point : picker.taken;
  const saved = selectAddressList(accountAddresses.read(source)).map(toSaved);
  const places = picker.places.filter(({point}) => !saved.some(address => pointEqual(address.point, point)));
  return [...saved, ...places].filter(({point}) => !pointEqual(point, taken));
};

/** What the list shows. Addresses of the customer's may come while it is open. */
export const withKnownPlaces = (state: State, source: StateSource): State => {
  const suggestions = findKnownPlaces(state, source);
  return suggestions.length > 0 ? {...state, search: {...state.search, status: 'idle', suggestions}} : state;
};

/** The other end's field names no house yet. */
export const isOtherOpen = ({other}: State): boolean =>
  other !== undefined && (other.choseAddress === null || !isUntouched(other));

/** The other end comes to the front as it was left; answers to what was asked before are too old for it. */
export const turnToOther = ({other, ...left}: State): State =>
  other
    ? {
        ...other,
        isInternetReachable: left.isInternetReachable,
        geocoding: left.geocoding + 1,
        search: {...other.search, request: left.search.request},
        other: {...left, isSubmitting: false},
      }
    : left;

export const withText = (state: State, current: string): State => ({...state, input: {value: {current}}});

/** The field and the pin name the same house again, whatever was typed since. */
export const withChoice = (state: State, choseAddress: AddressSuggestion): State => ({
  ...withText(state, addressLine(choseAddress.address) || choseAddress.displayText),
  choseAddress,
  map: {...state.map, ...choseAddress.point},
  pin: 'found',
  finding: 'idle',
  failure: undefined,
  isServed: undefined,
});

export const withoutChoice = (state: State, pin: PinState): State => ({
  ...withText(state, ''),
  choseAddress: null,
  pin,
  failure: undefined,
  isServed: undefined,
});

export const updateSuggestions = (state: State, suggestions: Search['suggestions']): State => ({
  ...state,
  search: {...state.search, status: 'ready', suggestions},
});

export const updateOnGeocoderResponse = (state: State, {item, isSpb}: GeocoderResult): State =>
  item ? {...withChoice(state, item), isSpbOrLenObl: isSpb} : withoutChoice(state, 'nothing');

/** Closed without a choice, the list leaves what was chosen before. */
export const closeSuggestions = (state: State): State => ({
  ...withText(state, state.choseAddress ? addressLine(state.choseAddress.address) : ''),
  isSuggestionsOpened: false,
  search: {...state.search, status: 'idle', suggestions: []},
});
