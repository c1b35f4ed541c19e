import type {PresentedStore, StoreListItem} from '@lmco/fmodule-store-filtered-screen';
import {STORES_IN_ROW} from '@lmco/fmodule-store-filtered-screen';

export const MAX_PHARMACIES_COUNT_TO_SHOW_NORMAL_LAYOUT = 3;
export const ADS_BANNERS_POSITION = 1;

/**
 * Shows a few pharmacies one per line, and more of them in shared rows. Ads banners follow the first line or
 * row.
 */
export const layOutPharmacies = (pharmacies: readonly PresentedStore[]): readonly StoreListItem[] => {
  const items: StoreListItem[] = [];
  if (pharmacies.length <= MAX_PHARMACIES_COUNT_TO_SHOW_NORMAL_LAYOUT)
    for (const data of pharmacies) items.push({type: 'Store card', data});
  else
    for (let first = 0; first < pharmacies.length; first += STORES_IN_ROW)
      items.push({type: 'Store Row Item', data: pharmacies.slice(first, first + STORES_IN_ROW)});
  items.splice(ADS_BANNERS_POSITION, 0, {type: 'Banners'});
  return items;
};
