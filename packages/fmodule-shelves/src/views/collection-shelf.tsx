import {ShelfRow} from '@lmco/dsgn-sstm/views';
import {ProductActionSource} from '@lmco/smodule-analytics';
import {useOpenProduct} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import {memo, useCallback, useEffect, useMemo} from 'react';
import {GoodsCard, useGoodsCardWidth} from './goods-card';
import {ShelfBlock} from './shelf-block';
import type {ShelfOf, ShelfProps} from './shelf-props';

type Props = {
  readonly title: string;
  readonly goods: readonly Product[];
  /** Whose goods these are, where shops are mixed. */
  readonly stores?: readonly Store[];
  readonly markAsVisible?: () => void;
  readonly testID?: string;
};

const getKey = ({id}: Product) => id;

const source = {source: ProductActionSource.CollectionShelf, sourceIdentifier: {empty: ''}};

/** A row of goods. */
export const CollectionShelf = memo(({title, goods, stores, markAsVisible, testID}: Props) => {
  const width = useGoodsCardWidth();
  const openProduct = useOpenProduct();
  const open = useCallback(
    (product: Product, index: number) => openProduct(product, {...source, index}),
    [openProduct],
  );
  useEffect(() => markAsVisible?.(), [markAsVisible]);
  return (
    <ShelfBlock title={title} testID={testID}>
      <ShelfRow
        data={goods}
        inset={0}
        firstCount={4}
        keyExtractor={getKey}
        renderItem={(item, index) => (
          <GoodsCard
            goods={item}
            index={index}
            width={width}
            onPress={open}
            store={stores?.find(({serverId}) => serverId === item.storeId)}
          />
        )}
      />
    </ShelfBlock>
  );
});

type GoodsShelfProps = ShelfProps<ShelfOf<'product' | 'sku_product'>>;

/** Goods of several shops, as the service picked them. */
export const GoodsShelf = memo(({shelf, stores, markAsVisible, testID}: GoodsShelfProps) => {
  const goods = useMemo(() => shelf.data.map(dto => convertDtoToProduct(dto)), [shelf.data]);
  return (
    <CollectionShelf
      title={shelf.title}
      goods={goods}
      stores={stores}
      markAsVisible={markAsVisible}
      testID={testID}
    />
  );
});
