import type {Product} from '@lmco/smodule-products';
import {useEffect, useMemo} from 'react';

type Told = Pick<Product, 'images' | 'productGroups'>;

/** By the record of the card: a list that is loaded anew brings new ones, of which nothing is known. */
const toldBefore = new WeakMap<Product, Told>();

/**
 * What shows until the page has come: what its card says, and the photos and variants that the page had when it was
 * opened from this card before.
 */
export const useKnown = (card: Product | undefined, loaded: Product | undefined): Product | undefined => {
  useEffect(() => {
    if (card && loaded?.id === card.id)
      toldBefore.set(card, {images: loaded.images, productGroups: loaded.productGroups});
  }, [card, loaded]);
  return useMemo(() => {
    const told = card && toldBefore.get(card);
    return told ? {...card, ...told} : card;
  }, [card]);
};
