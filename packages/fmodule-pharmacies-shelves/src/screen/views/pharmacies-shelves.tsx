/*
 * Shows the shelves of pharmacies once the screen is ready and a carousel skeleton until then,
 * handing the connected view its flags: the shelves, and the message that goes back to the
 * screen's instance when a pharmacy is picked.
 */
import type {SharedValue} from '@lmco/core-animation/views';
import {GoodsCarouselSkeleton} from '@lmco/smodule-product-card/views';
import {memo, useMemo} from 'react';
import type {ProductsShelf} from '../../shelves/state';
import {PharmaciesShelvesConnected} from '../../shelves/views/pharmacies-shelves';
import {msgs} from '../messages';

type Props = {
  /**
   * Undefined counts as an empty list, so it is isReady alone that decides between goods and
   * skeleton.
   */
  readonly productsShelves: readonly ProductsShelf[] | undefined;
  readonly isReady: boolean;
  readonly scrollY: SharedValue<number>;
  /** The screen's own, which opens a pharmacy. */
  readonly instanceId: string;
};

/** Goods of pharmacies, or their places while they come. */
export const PharmaciesShelves = memo(({productsShelves = [], isReady, scrollY, instanceId}: Props) => {
  const flags = useMemo(
    () => ({
      shelves: productsShelves,
      selectPharmacy: {moduleId: instanceId, resultMsg: msgs.SELECT_PHARMACY_PRESSED.type},
    }),
    [productsShelves, instanceId],
  );
  return isReady ? <PharmaciesShelvesConnected flags={flags} scrollY={scrollY} /> : <GoodsCarouselSkeleton />;
});
