import type {Point, ShipAddress} from '@lmco/core-utils';
import type {AddressDetails} from '@lmco/smodule-account-addresses';
import {check2GisSuggestionIsSpb} from '@lmco/smodule-spb';
import {getHighlight} from './highlight';
import type {AddressComponent, PlacesAnswer, PlacesItem} from './server';
import {EAddressComponentType, EAdmDivType, EKind, SuggestionType} from './vocabulary';

export type HighlightedTitle = {readonly text: string; readonly bold: string; readonly fullTitle: string};

export type AddressSuggestion<Title = HighlightedTitle | string> = {
  readonly id: string;
  readonly tags: readonly string[];
  readonly tag: EKind;
  readonly title: Title;
  readonly displayText: string;
  /** The typed text. Empty for a point on the map. */
  readonly searchText: string;
  readonly subtitle: string;
  readonly point: Point;
  readonly address: ShipAddress & Partial<AddressDetails>;
};

export type GeocoderResult = {readonly item: AddressSuggestion<string> | null; readonly isSpb: boolean};

const FOUND_CODE = 200;

const kinds: Readonly<Record<string, EKind>> = {
  [SuggestionType.BUILDING]: EKind.HOUSE,
  [SuggestionType.BRANCH]: EKind.HOUSE,
  [SuggestionType.STREET]: EKind.STREET,
  [SuggestionType.CITY]: EKind.LOCALITY,
  [SuggestionType.SETTLEMENT]: EKind.LOCALITY,
  [SuggestionType.LIVING_AREA]: EKind.DISTRICT,
  [SuggestionType.ADM_DIV_CITY]: EKind.LOCALITY,
  [SuggestionType.ADM_DIV_SETTLEMENT]: EKind.LOCALITY,
};

export const convertTypeToTag = (type: string): EKind => kinds[type] ?? EKind.OTHER;

const nameOf = ({admDiv}: PlacesItem, type: EAdmDivType): string | undefined =>
  admDiv?.find(division => division.type === type)?.name;

/**
 * Falls back to larger areas, because an address without any place can't be used for orders. A house outside
 * of towns gets its district.
 */
const findCityOrSettlement = (item: PlacesItem): string =>
  [
    EAdmDivType.CITY,
    EAdmDivType.SETTLEMENT,
    EAdmDivType.DISTRICT_AREA,
    EAdmDivType.DISTRICT,
    EAdmDivType.REGION,
  ]
    .map(type => nameOf(item, type))
    .find(Boolean) ?? '';

const IGNORED_WORDS = /улица|ул\.?|\b\d+-[яй]|\bпроспект|\bпр\.?|\bпереулок|\bпер\.?/g;

const normalise = (text: string): string =>
  text
    .toLowerCase()
    .replace(IGNORED_WORDS, '')
    .replace(/[-\s]+/g, ' ')
    .trim();

const isStreetNumber = ({type}: AddressComponent): boolean => type === EAddressComponentType.STREET_NUMBER;

/** A house on a corner has an address in each street. Returns the one in the street that was typed. */
export const findComponentBySearchText = (
  components: readonly AddressComponent[] | undefined,
  searchText: string,
): AddressComponent | undefined => {
  const searched = normalise(searchText);
  return components?.find(component => {
    if (!isStreetNumber(component)) return false;
    const street = normalise(component.street ?? '');
    return street.includes(searched) || (street !== '' && searched.includes(street));
  });
};

/** Returns the address in the typed street, or the first one. */
const findComponent = (item: PlacesItem, searchText: string): AddressComponent | undefined =>
  findComponentBySearchText(item.address?.components, searchText) ??
  item.address?.components?.find(isStreetNumber);

export const getTitle = (item: PlacesItem, searchText: string): string => {
  const component = findComponent(item, searchText);
  return component
    ? [component.street, component.number].filter(Boolean).join(' ')
    : (item.addressName ?? item.name ?? '');
};

const join = (parts: readonly (string | undefined)[]): string =>
  parts.filter(part => part?.trim()).join(', ');

export const getDisplayText = (item: PlacesItem, searchText: string): string => {
  const title = getTitle(item, searchText);
  const whole = item.fullAddressName ?? item.fullName ?? '';
  if (!item.admDiv?.length || !title) return whole;
  const city = nameOf(item, EAdmDivType.CITY);
  if (city) return join([city, nameOf(item, EAdmDivType.LIVING_AREA), title]);
  const settlement = nameOf(item, EAdmDivType.SETTLEMENT);
  if (settlement === undefined) return whole;
  return join([nameOf(item, EAdmDivType.REGION), nameOf(item, EAdmDivType.DISTRICT_AREA), settlement, title]);
};

/** The town below the name of a street, or the region below the name of a town. */
const subtitle = (item: PlacesItem): string => {
  const title = item.addressName ?? item.name;
  const place = findCityOrSettlement(item);
  return (place === title ? nameOf(item, EAdmDivType.REGION) : place) ?? '';
};

const convertItem = (item: PlacesItem, point: Point, searchText: string): AddressSuggestion<string> => {
  const component = findComponent(item, searchText);
  return {
    id: item.id,
    tags: [],
    tag: convertTypeToTag(item.type),
    title: getTitle(item, searchText),
    displayText: getDisplayText(item, searchText),
    searchText,
    subtitle: subtitle(item),
    point,
    address: {
      city: findCityOrSettlement(item),
      street: component?.street ?? '',
      building: component?.number ?? '',
      lat: point.lat,
      lon: point.lon,
    },
  };
};

export const convertSuggestions = (
  items: readonly PlacesItem[],
  searchText: string,
): readonly AddressSuggestion<string>[] =>
  items.flatMap(item => (item.point ? [convertItem(item, item.point, searchText)] : []));

export const mapServerSuggestsToLocal = ({
  query,
  response,
}: {
  readonly query: string;
  readonly response: PlacesAnswer;
}): readonly AddressSuggestion<HighlightedTitle>[] =>
  response.meta.code === FOUND_CODE
    ? convertSuggestions(response.result?.items ?? [], query).map(suggestion => {
        const {plainText, highlight} = getHighlight(suggestion.displayText, query);
        return {...suggestion, title: {text: plainText, bold: highlight, fullTitle: suggestion.title}};
      })
    : [];

export const findStreetAddress = (items: readonly PlacesItem[]): PlacesItem | undefined =>
  items.find(({type, address}) => type === SuggestionType.BUILDING && !!address?.components?.length);

export const mapServerGeocoderToLocal = (response: PlacesAnswer): GeocoderResult => {
  const found =
    response.meta.code === FOUND_CODE ? findStreetAddress(response.result?.items ?? []) : undefined;
  if (!found) return {item: null, isSpb: false};
  return {item: convertSuggestions([found], '')[0] ?? null, isSpb: check2GisSuggestionIsSpb(found)};
};

export const ENTRANCE_TAG = 'entrance';

const cutLastPart = (text: string): string => text.split(',').slice(0, -1).join(',');

export const getAddressFromSuggestion = ({
  title,
  tags,
  displayText,
}: Pick<AddressSuggestion<HighlightedTitle>, 'title' | 'tags' | 'displayText'>) => {
  const clean = tags.includes(ENTRANCE_TAG) ? cutLastPart : (text: string) => text;
  return {title: clean(title.fullTitle), displayText: clean(displayText)};
};
