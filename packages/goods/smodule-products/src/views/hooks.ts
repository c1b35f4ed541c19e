import {usePicture} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {useCallback, useMemo} from 'react';
import {getProductCardData, type ProductCardInput} from '../card-data';
import {EPriceType} from '../codes';
import {type AdditionalInfo, getAdditionalInfo} from '../line';
import type {Product} from '../product';
import {getReadyFoodQuantityLabel} from '../quantity';
import {getShownImages} from '../screen';

/** The photo for a row or a card, as this customer may see it. */
export const useShownPhoto = (product: Parameters<typeof getShownImages>[0], width: number) => {
  const isMasked = useCheckAdult();
  const address = getShownImages(product, !isMasked)[0]?.smallUrl;
  return usePicture(address, width);
};

/** Like `getAdditionalInfo`, but weighed products always show the price of a kilogram. */
export const useGetProductAdditionalInfo = (product: Product, packs: number): AdditionalInfo =>
  useMemo(() => {
    const info = getAdditionalInfo(product, packs);
    return product.priceType === EPriceType.PER_KILO ? {...info, countTwoOrMore: true} : info;
  }, [product, packs]);

export const useFormatQuantityLabel = (product: Product | undefined, packs: number | undefined) => ({
  quantityLabel: getReadyFoodQuantityLabel(product, packs),
});

/** For older lists, which create the data of their cards while they render. */
export const useDeprecatedFormatProductData = () =>
  useCallback((input: ProductCardInput) => getProductCardData(input), []);
