import {ShelfRow, type ShelfRowProps} from '@lmco/dsgn-sstm/views';
import type {BadgesData, Product} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import type {CardRetailer} from './card-parts';
import {CartSmallGoodsCard, type CartSmallGoodsCardProps} from './cart-small-goods-card';
import {useSmallCardWidth} from './use-small-card-width';

type OnPress = (product: Product, index: number) => void;

export type GoodsCarouselProps = Pick<ShelfRowProps<Product>, 'inset' | 'footer' | 'onSeen' | 'testID'> & {
  readonly goods: readonly Product[];
  /** Whose goods these are, where shops are mixed. */
  readonly getRetailer?: (product: Product) => CardRetailer | undefined;
  /** By the goods' articles. Those under the names have their line from the start: nothing moves when they come. */
  readonly badges?: BadgesData['data']['productBadges'] | undefined;
  readonly hasBadgeLine?: boolean;
  readonly onPress: OnPress;
  /** What analytics say of the whole row. */
  readonly place?: CartSmallGoodsCardProps['place'];
};

type CellProps = Omit<CartSmallGoodsCardProps, 'onPress'> & {
  readonly index: number;
  readonly onPress: OnPress;
};

const Cell = memo(({index, place, onPress, ...card}: CellProps) => {
  const ownPlace = useMemo(() => ({...place, position: index + 1}), [place, index]);
  return (
    <CartSmallGoodsCard
      {...card}
      place={ownPlace}
      onPress={product => onPress(product, index)}
      testID={`Goods.${card.product.id}`}
    />
  );
});

const getKey = ({id}: Product) => id;

/** A row of goods that the customer puts into the cart right here. */
export const GoodsCarousel = memo((props: GoodsCarouselProps) => {
  const {goods, getRetailer, badges, hasBadgeLine = false, onPress, place, ...row} = props;
  const width = useSmallCardWidth();
  return (
    <ShelfRow
      {...row}
      data={goods}
      firstCount={4}
      keyExtractor={getKey}
      renderItem={(product, index) => (
        <Cell
          product={product}
          productBadges={badges?.[product.sku]}
          hasBadgeLine={hasBadgeLine}
          retailer={getRetailer?.(product)}
          index={index}
          width={width}
          place={place}
          onPress={onPress}
        />
      )}
    />
  );
});
