import type {IconName} from '@lmco/dsgn-sstm';
import {IconNames} from '@lmco/dsgn-sstm';
import type {RetailerAppearance} from '@lmco/smodule-stores';
import type {MapMarker} from '@lmco/utils-map';
import {EDGisMarker} from '@lmco/utils-map';
import {processColor} from 'react-native';

export type StoreForMap = {
  readonly id: number;
  readonly lat: number;
  readonly lon: number;
  readonly fullAddress: string;
  readonly retailerId: number;
  readonly workHours: string;
  /** Shown with the logo of its retailer, not as a simple marker. */
  readonly marked: boolean;
};

export type RetailerForMap = {
  readonly id: number;
  readonly name: string;
  readonly appearance?: RetailerAppearance | null;
};

export type StoresForMap = {
  readonly stores?: readonly StoreForMap[];
  readonly retailers: readonly RetailerForMap[];
};

/** Returns the colour in the format of the native maps. */
const toNativeColour = (colour: string): number => {
  const number = processColor(colour);
  return typeof number === 'number' ? number : 0;
};

export const mapStoresToMarkers = (
  selectedStoreId: number | undefined,
  data: StoresForMap | undefined,
): readonly MapMarker[] => {
  if (!data?.stores) return [];
  const retailers = new Map(data.retailers.map(retailer => [retailer.id, retailer]));
  return data.stores.map(({id, lat, lon, retailerId, marked, fullAddress}): MapMarker => {
    const retailer = retailers.get(retailerId);
    const appearance = marked || id === selectedStoreId ? retailer?.appearance : undefined;
    const title = [retailer?.name, fullAddress].filter(Boolean).join(', ');
    const marker = {id: String(id), lat, lon, title};
    if (!appearance) return {...marker, type: EDGisMarker.MARKER};
    return {
      ...marker,
      type: EDGisMarker.RETAILER,
      icon: appearance.logoImage,
      iconBackground: toNativeColour(appearance.backgroundColor),
    };
  });
};

export type MapFilter = {
  readonly uuid: string;
  readonly code: string;
  readonly title: string;
  readonly icon: IconName;
  readonly position: number;
};

/** Categories that a map can be filtered by. */
export const jobFiltersWhiteList: Readonly<Record<string, Omit<MapFilter, 'uuid' | 'code'>>> = {
  grocery: {title: 'Продукты', icon: IconNames.catalogGrocery16, position: 1},
  pharmacy: {title: 'Лекарства', icon: IconNames.catalogPharmacy16, position: 2},
  alcohol: {title: 'Алкоголь', icon: IconNames.catalogAlcohol16, position: 3},
};

export const convertStoreCategoriesToMapFilters = (
  categories: readonly {readonly uuid: string; readonly code: string}[],
): readonly MapFilter[] =>
  categories
    .flatMap(({uuid, code}) => {
      const jobFilter = Object.hasOwn(jobFiltersWhiteList, code) ? jobFiltersWhiteList[code] : undefined;
      return jobFilter ? [{uuid, code, ...jobFilter}] : [];
    })
    .sort((one, other) => one.position - other.position);
