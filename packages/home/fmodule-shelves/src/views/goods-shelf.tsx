import {useBadges} from '@lmco/smodule-badges/views';
import {convertDtoToProduct} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import {CollectionShelf} from './collection-shelf';
import type {ShelfOf, ShelfProps} from './shelf-props';

type GoodsShelfProps = ShelfProps<ShelfOf<'product' | 'sku_product'>>;

/** Products of several stores, selected by the server. */
export const GoodsShelf = memo(({shelf, stores, markAsVisible, testID}: GoodsShelfProps) => {
  const goods = useMemo(() => shelf.data.map(dto => convertDtoToProduct(dto)), [shelf.data]);
  return (
    <CollectionShelf
      title={shelf.title}
      goods={goods}
      badges={useBadges(goods)}
      stores={stores}
      markAsVisible={markAsVisible}
      testID={testID}
    />
  );
});
