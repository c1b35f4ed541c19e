import {EPriceType} from '@lmco/smodule-products';
import type {BmplInfo} from './progress';
import {t} from './texts';

/** "-10% за 3 шт": what the first step of a quantity discount gives; nothing for a product that never gets cheaper. */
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
