import type {PictureSource} from '@lmco/dsgn-sstm';
import {RestrictionEntity} from '@lmco/smodule-adult';
import {useImageAdultAlco, useIsItemRestricted} from '@lmco/smodule-adult/views';
import {EImageType} from '@lmco/utils-views';
import {useCallback} from 'react';
import type {ListedTaxon} from '../taxon';

type TaxonWithPicture = Pick<ListedTaxon, 'icon' | 'requirements' | 'isAdult' | 'blurredIcon'>;

/**
 * Returns a function for a category's picture. It is blurred if the store may not show it before the age is
 * confirmed.
 */
export const useTaxonPicture = (storeId: number | undefined, type = EImageType.CATEGORY) => {
  const isRestricted = useIsItemRestricted();
  const chooseImage = useImageAdultAlco();
  return useCallback(
    ({isAdult, icon, blurredIcon, requirements = []}: TaxonWithPicture): PictureSource => {
      const isHidden =
        storeId !== undefined && isRestricted(storeId, requirements, RestrictionEntity.CATEGORY);
      const blurred = isHidden ? blurredIcon?.normalUrl : undefined;
      return chooseImage(isAdult, icon.normalUrl, blurred, type);
    },
    [storeId, isRestricted, chooseImage, type],
  );
};
