import type {SheetPlacement} from '@lmco/fmodule-ads';

const placements: Readonly<Record<string, SheetPlacement>> = {
  shopsFilter: 'BOTTOM_SHEET_SHOPS_FILTER',
  electronics: 'BOTTOM_SHEET_ELECTRONICS',
  alcohol: 'BOTTOM_SHEET_ALCOHOL',
  cosmetics: 'BOTTOM_SHEET_COSMETICS',
  zoo: 'BOTTOM_SHEET_ZOO',
  wide_choice: 'BOTTOM_SHEET_WIDE_CHOICE',
  pharmacy: 'BOTTOM_SHEET_PHARMACY',
  for_home: 'BOTTOM_SHEET_FOR_HOME',
  flowers: 'BOTTOM_SHEET_FLOWERS',
  readyFood: 'BOTTOM_SHEET_RESTAURANTS_LIST',
  express: 'BOTTOM_SHEET_EXPRESS_DELIVERY',
};

/** Returns the placement of the ads sheet for a list of this type. */
export const getBottomSheetPlacementByStoreType = (storeType: string): SheetPlacement | null =>
  Object.hasOwn(placements, storeType) ? placements[storeType]! : null;
