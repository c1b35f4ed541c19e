import {useFavoriteIsLiked} from '@lmco/smodule-favorites/views';
import {useChosenTotal} from '@lmco/smodule-product-operations/views';
import {memo} from 'react';
import {shouldShowQuantityDiscount} from '../tiers';
import {GoodsCard, type GoodsCardProps} from './goods-card';

/** The price of the packs depends on their options. */
const DishCard = (props: GoodsCardProps) => {
  const total = useChosenTotal(props.product);
  return <GoodsCard {...props} total={props.total ?? total} />;
};

/** The same card, but it reads by itself whether the product is liked. */
export const HeartGoodsCard = memo(
  (props: Omit<GoodsCardProps, 'isFavorite' | 'isQuantityDiscountShown'>) => {
    const Card = props.product.options.length > 0 ? DishCard : GoodsCard;
    return (
      <Card
        {...props}
        isFavorite={useFavoriteIsLiked(props.product.sku)}
        isQuantityDiscountShown={shouldShowQuantityDiscount()}
      />
    );
  },
);
