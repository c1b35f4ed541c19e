import {useCheckAdult} from '@lmco/smodule-adult/views';
import {SmallCard} from '@lmco/smodule-product-card/views';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {getProductPrice, getProductSubtitle, hasToBeChosen} from '@lmco/smodule-recommendations';
import {memo} from 'react';

type OnProduct = (product: Product) => void;

export type RecommendationCardProps = {
  readonly product: Product & {readonly productBadges?: ProductBadgeSet | null | undefined};
  /** Packs in the cart, and what they cost there. */
  readonly count: number;
  readonly total?: number | undefined;
  /** In place of what the card itself says under the name. */
  readonly subtitle?: string | undefined;
  readonly isAgeConfirmed: boolean;
  /** A third of the shelf by itself. */
  readonly width?: number | undefined;
  readonly addOne: OnProduct;
  readonly removeOne: OnProduct;
  readonly onCardPress: OnProduct;
};

/** Drawn again only when something of it has changed: pass the same callbacks to all cards of a row. */
export const RecommendationCard = memo((props: RecommendationCardProps) => {
  const {product} = props;
  return (
    <SmallCard
      product={product}
      productBadges={product.productBadges}
      packs={props.count}
      total={props.total}
      subtitle={props.subtitle}
      isAgeConfirmed={props.isAgeConfirmed}
      width={props.width}
      onPress={props.onCardPress}
      onPlusPress={props.addOne}
      onMinusPress={props.removeOne}
      testID={`Recommendation.${product.id}`}
    />
  );
});

type LiveProps = Pick<RecommendationCardProps, 'product' | 'width' | 'onCardPress'> & {
  /** What analytics say of where the card stands. */
  readonly place?: Parameters<typeof useCartActions>[1];
};

/** The same for places without a module of their own: it follows the cart by itself, from the press on. */
export const LiveRecommendationCard = memo(({product, width, place, onCardPress}: LiveProps) => {
  const {addOne, removeOne} = useCartActions(product, place);
  const count = useCartPacks(product);
  return (
    <RecommendationCard
      product={product}
      count={count}
      total={getProductPrice(product, count).fullPrice}
      // While there is one at most, its size says more.
      subtitle={count > 1 ? getProductSubtitle(product, count) : undefined}
      isAgeConfirmed={!useCheckAdult()}
      width={width}
      addOne={hasToBeChosen(product) ? onCardPress : addOne}
      removeOne={removeOne}
      onCardPress={onCardPress}
    />
  );
});
