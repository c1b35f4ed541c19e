import type {Product} from '@lmco/smodule-products';
import {useEffect, useMemo} from 'react';

type LoadedDetails = Pick<Product, 'images' | 'productGroups'>;

/**
 * The key is the product object of the card. A reloaded list has new objects, so nothing is remembered for
 * them.
 */
const detailsByCard = new WeakMap<Product, LoadedDetails>();

/**
 * What is shown until the product has loaded: the data of its card, and the photos and variants from the last
 * time it was opened from this card.
 */
export const useKnownProduct = (
  card: Product | undefined,
  loaded: Product | undefined,
): Product | undefined => {
  useEffect(() => {
    if (card && loaded?.id === card.id)
      detailsByCard.set(card, {images: loaded.images, productGroups: loaded.productGroups});
  }, [card, loaded]);
  return useMemo(() => {
    const details = card && detailsByCard.get(card);
    return details ? {...card, ...details} : card;
  }, [card]);
};
