import {useFavoriteIsLiked} from '@lmco/smodule-favorites/views';
import {memo} from 'react';
import {GoodsCard, type GoodsCardProps} from './goods-card';

/** The same card, whose heart knows by itself whether it is full. */
export const HeartGoodsCard = memo((props: Omit<GoodsCardProps, 'isFavorite'>) => (
  <GoodsCard {...props} isFavorite={useFavoriteIsLiked(props.product.sku)} />
));
