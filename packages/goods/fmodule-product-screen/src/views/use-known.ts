import type {Product} from '@lmco/smodule-products';
import {useEffect, useMemo} from 'react';

type Told = Pick<Product, 'images' | 'productGroups'>;

/**
 * The key is the product object of the card. A reloaded list has new objects, so nothing is remembered for
 * them.
 */
const toldBefore = new WeakMap<Product, Told>();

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
      toldBefore.set(card, {images: loaded.images, productGroups: loaded.productGroups});
  }, [card, loaded]);
  return useMemo(() => {
    const told = card && toldBefore.get(card);
    return told ? {...card, ...told} : card;
  }, [card]);
};
