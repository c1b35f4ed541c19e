import {ProductActionSource} from '@lmco/smodule-analytics';
import {GoodsCarousel} from '@lmco/smodule-product-card/views';
import {useOpenProduct} from '@lmco/smodule-product-operations/views';
import type {BadgesData, Product} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import {memo, useCallback, useEffect} from 'react';
import {ShelfBlock} from './shelf-block';

type Props = {
  readonly title: string;
  readonly goods: readonly Product[];
  /** Badges can load later than the products without moving anything. */
  readonly badges?: BadgesData['data']['productBadges'] | undefined;
  /** Stores that sell the products, if the shelf contains several stores. */
  readonly stores?: readonly Store[];
  readonly markAsVisible?: () => void;
  readonly testID?: string;
};

const source = {source: ProductActionSource.CollectionShelf, sourceIdentifier: {empty: ''}};

/** A row of products. */
export const CollectionShelf = memo(({title, goods, badges, stores, markAsVisible, testID}: Props) => {
  const openProduct = useOpenProduct();
  const open = useCallback(
    (product: Product, index: number) => openProduct(product, {...source, index}),
    [openProduct],
  );
  const getRetailer = useCallback(
    ({storeId}: Product) => stores?.find(({serverId}) => serverId === storeId)?.retailer,
    [stores],
  );
  useEffect(() => markAsVisible?.(), [markAsVisible]);
  return (
    <ShelfBlock title={title} testID={testID}>
      <GoodsCarousel
        goods={goods}
        getRetailer={getRetailer}
        badges={badges}
        hasBadgeLine
        place={source}
        inset={0}
        onPress={open}
      />
    </ShelfBlock>
  );
});
