import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {EImageType, getProductImage} from '@lmco/utils-views';
import {useCallback} from 'react';
import {instanceModuleId} from './src/ids';
import type {Requirement} from './src/requirements';
import {getRestrictedItemByStoreId, type RestrictionEntity} from './src/restrictions';

const isCheckNeeded = createMemo(
  () => stateProvider.getStateForId(instanceModuleId)?.get().isAgeConfirmed !== true,
);

/**
 * Whether the customer still has to confirm their age. Until then, pictures of adult products are blurred.
 */
export const useCheckAdult = (): boolean => useSignal(isCheckNeeded).state;

/** Selects the picture of a product or a category: blurred for adult products until the age is confirmed. */
export const useImageAdultAlco = () => {
  const isCheckNeeded = useCheckAdult();
  return useCallback(
    (isAdult: boolean, image?: string | null, blurredImage?: string | null, type = EImageType.PRODUCTS) =>
      getProductImage(isAdult, !isCheckNeeded, image, blurredImage, type),
    [isCheckNeeded],
  );
};

const restrictions = createMemo(() => stateProvider.getStateForId(instanceModuleId)?.get().restrictionsInfo);

/**
 * Returns a function that says whether a store may show or sell something only after the age is confirmed.
 */
export const useIsItemRestricted = () => {
  const {state: info} = useSignal(restrictions);
  return useCallback(
    (storeId: number | string, requirements: readonly Requirement[], entity: RestrictionEntity): boolean =>
      getRestrictedItemByStoreId(info, storeId, entity, requirements) !== undefined,
    [info],
  );
};
