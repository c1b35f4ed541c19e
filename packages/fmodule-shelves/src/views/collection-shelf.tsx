import {ShelfRow} from '@lmco/dsgn-sstm/views';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import {memo, useEffect, useMemo} from 'react';
import {GoodsCard, type ShelfGoods, useGoodsCardWidth} from './goods-card';
import {ShelfBlock} from './shelf-block';
import type {ShelfOf, ShelfProps} from './shelf-props';
import {useSelectStore} from './use-select-store';

type Props = {
  readonly title: string;
  readonly goods: readonly ShelfGoods[];
  /** Whose goods these are, where shops are mixed. */
  readonly stores?: readonly Store[];
  readonly onStorePress?: (store: Store) => void;
  readonly markAsVisible?: () => void;
  readonly testID?: string;
};

const getKey = ({id}: ShelfGoods) => id;

/** A row of goods. */
export const CollectionShelf = memo(({title, goods, stores, onStorePress, markAsVisible, testID}: Props) => {
  const width = useGoodsCardWidth();
  useEffect(() => markAsVisible?.(), [markAsVisible]);
  return (
    <ShelfBlock title={title} testID={testID}>
      <ShelfRow
        data={goods}
        inset={0}
        firstCount={4}
        keyExtractor={getKey}
        renderItem={item => (
          <GoodsCard
            goods={item}
            width={width}
            onPress={onStorePress}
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
  const select = useSelectStore(shelf, stores);
  return (
    <CollectionShelf
      title={shelf.title}
      goods={goods}
      stores={stores}
      onStorePress={select}
      markAsVisible={markAsVisible}
      testID={testID}
    />
  );
});
