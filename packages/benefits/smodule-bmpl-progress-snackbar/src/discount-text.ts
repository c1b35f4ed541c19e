import {EPriceType} from '@lmco/smodule-products';
import type {BmplInfo} from './progress';
import {t} from './texts';

/**
 * Returns a text like "-10% за 3 шт" for the first step of a quantity discount, or an empty text if there is
 * none.
 */
export const getBmplDiscountText = (bmplInfo: BmplInfo, priceType: string): string => {
  const targetQuantity = Math.min(
    ...Object.keys(bmplInfo ?? {})
      .map(Number)
      .filter(target => target > 1),
  );
  const unit = Object.values(EPriceType).find(type => type === priceType) ?? EPriceType.PER_ITEM;
  const discountPercent = bmplInfo?.[String(targetQuantity)];
  return discountPercent
    ? t('discountInfoText', {
        discountPercent,
        targetQuantity,
        unitName: t(`priceTypeUnitShortName.${unit}`),
      })
    : '';
};
