import {Config} from '@lmco/core-config';
import type {Point, ShipAddress} from '@lmco/core-utils';
import type {MapCamera} from '@lmco/utils-map';
import type {MapScreenParams} from './ids';
import type {OrderFields} from './order/order';
import {NO_CHECK} from './order/order';
import type {AddressSuggestion, GeocoderResult, HighlightedTitle} from './places/convert';
import {EKind} from './places/vocabulary';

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
  /** Why the order didn't move to the chosen house. */
  readonly failure?: string | undefined;
  /** Whether anybody delivers there; unset until that is known. */
  readonly isServed?: boolean | undefined;
  readonly navigationParams: MapScreenParams;
  readonly analyticsParams: {readonly isNewAddress: boolean};
};

export const addressLine = ({street, building}: Pick<ShipAddress, 'street' | 'building'>): string =>
  [street, building].filter(Boolean).join(', ');

const toSuggestion = (address: ShipAddress): AddressSuggestion => ({
  id: 'present',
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

export const createInitialState = ({isInternetReachable, params, isSpbOrLenObl}: Start): State => {
  const {shipAddress} = params;
  const choseAddress = shipAddress ? toSuggestion(shipAddress) : null;
  return {
    input: {value: {current: shipAddress ? addressLine(shipAddress) : ''}},
    // Whoever looks for another's house knows its name, not its place on the map.
    isSuggestionsOpened: params.picker !== undefined && !choseAddress,
    search: {status: 'idle', suggestions: params.picker?.places ?? [], request: 0},
    map: choseAddress?.point ?? Config.CITY_POINT,
    cityPoint: Config.CITY_POINT,
    pin: choseAddress ? 'found' : 'unset',
    geocoding: 0,
    finding: 'idle',
    choseAddress,
    isSpbOrLenObl,
    isInternetReachable,
    isSubmitting: false,
    navigationParams: params,
    analyticsParams: {isNewAddress: !shipAddress},
    restaurants: null,
    extendedDeliveryAvailabilityCheckData: NO_CHECK,
  };
};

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

export const updateSetDisplayState = (
  state: State,
  params: MapScreenParams,
  isSpbOrLenObl: boolean,
): State => ({
  ...createInitialState({params, isSpbOrLenObl, isInternetReachable: state.isInternetReachable}),
  // Answers to what was asked before must stay too old.
  geocoding: state.geocoding + 1,
  search: {status: 'idle', suggestions: [], request: state.search.request},
});

/** Closed without a choice, the list leaves what was chosen before. */
export const closeSuggestions = (state: State): State => ({
  ...withText(state, state.choseAddress ? addressLine(state.choseAddress.address) : ''),
  isSuggestionsOpened: false,
  search: {...state.search, status: 'idle', suggestions: []},
});
