import {getFormattedDistance, withDistance} from '@lmco/utils-formatters';
import type {RetailerGroup} from '../state';
import {t} from '../texts';

export const getStoresNumber = ({storesCount}: Pick<RetailerGroup, 'storesCount'>): string =>
  storesCount > 0 ? t('storesNumber', {count: storesCount}) : t('numberFallback');

/** Returns the distance as in "от 350 м", or the exact distance if there is only one store. */
export const getNearestDistance = ({
  distance,
  storesCount,
}: Pick<RetailerGroup, 'distance' | 'storesCount'>): string | undefined => {
  const amount = getFormattedDistance(distance);
  return amount && storesCount > 1 ? t('minDistance', {amount}) : amount;
};

/** Returns the text below a retailer's name. */
export const describeGroup = (group: RetailerGroup): string => {
  const {storeInfo, storesCount} = group;
  if (storeInfo.isCurrent) return storeInfo.address || t('isCurrent');
  const place = storesCount === 1 && storeInfo.address ? storeInfo.address : getStoresNumber(group);
  return withDistance(place, getNearestDistance(group));
};

type ChoiceHandlers = {
  readonly onPress: (storeId: number) => void;
  readonly onRetailerSelected: (group: RetailerGroup) => void;
};

/** Selects the only store of a retailer at once. If there are several, the customer chooses one first. */
export const chooseRetailer = (group: RetailerGroup, {onPress, onRetailerSelected}: ChoiceHandlers): void => {
  const {storesCount, storeInfo} = group;
  if (storesCount === 1 && storeInfo.storeId !== undefined) onPress(storeInfo.storeId);
  else onRetailerSelected(group);
};
