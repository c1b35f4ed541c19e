import {getFormattedDistance, withDistance} from '@lmco/utils-formatters';
import type {RetailerGroup} from '../state';
import {t} from '../texts';

export const getStoresNumber = ({storesCount}: Pick<RetailerGroup, 'storesCount'>): string =>
  storesCount > 0 ? t('storesNumber', {count: storesCount}) : t('numberFallback');

/** "от 350 м", or the distance itself where there is only one place. */
export const getNearestDistance = ({
  distance,
  storesCount,
}: Pick<RetailerGroup, 'distance' | 'storesCount'>): string | undefined => {
  const amount = getFormattedDistance(distance);
  return amount && storesCount > 1 ? t('minDistance', {amount}) : amount;
};

/** What stands under a retailer's name. */
export const describeGroup = (group: RetailerGroup): string => {
  const {storeInfo, storesCount} = group;
  if (storeInfo.isCurrent) return storeInfo.address || t('isCurrent');
  const place = storesCount === 1 && storeInfo.address ? storeInfo.address : getStoresNumber(group);
  return withDistance(place, getNearestDistance(group));
};

type Choice = {
  readonly onPress: (storeId: number) => void;
  readonly onRetailerSelected: (group: RetailerGroup) => void;
};

/** An only store is chosen at once; among several the customer chooses first. */
export const chooseRetailer = (group: RetailerGroup, {onPress, onRetailerSelected}: Choice): void => {
  const {storesCount, storeInfo} = group;
  if (storesCount === 1 && storeInfo.storeId !== undefined) onPress(storeInfo.storeId);
  else onRetailerSelected(group);
};
