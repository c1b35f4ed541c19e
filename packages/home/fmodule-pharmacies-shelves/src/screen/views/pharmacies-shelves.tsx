import type {SharedValue} from '@lmco/core-animation/views';
import {ProductShelfSkeleton} from '@lmco/fmodule-shelves/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import {memo, useMemo} from 'react';
import type {ProductsShelf} from '../../shelves/state';
import {PharmaciesShelvesConnected} from '../../shelves/views/pharmacies-shelves';
import {msgs} from '../messages';

type ShelvesProps = {
  readonly productsShelves: readonly ProductsShelf[];
  readonly scrollY: SharedValue<number>;
  /** The screen's own, which opens a pharmacy. */
  readonly instanceId: string;
};

const Shelves = ({productsShelves, scrollY, instanceId}: ShelvesProps) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  const flags = useMemo(
    () => ({
      shelves: productsShelves,
      selectPharmacy: {moduleId: instanceId, resultMsg: msgs.SELECT_PHARMACY_PRESSED.type},
    }),
    [productsShelves, instanceId],
  );
  return (
    <PharmaciesShelvesConnected flags={flags} scrollY={scrollY} addOnDisposeCallback={addOnDisposeCallback} />
  );
};

type Props = Omit<ShelvesProps, 'productsShelves'> & {
  readonly productsShelves: readonly ProductsShelf[] | undefined;
  readonly isReady: boolean;
  /** When they came: the instance behind the shelves keeps the goods that it began with. */
  readonly loadTime: number | undefined;
};

/** Goods of pharmacies, or their places while they come. */
export const PharmaciesShelves = memo(({productsShelves = [], isReady, loadTime, ...props}: Props) =>
  isReady ? (
    <Shelves key={loadTime} productsShelves={productsShelves} {...props} />
  ) : (
    <>
      <ProductShelfSkeleton />
      <ProductShelfSkeleton />
      <ProductShelfSkeleton />
    </>
  ),
);
