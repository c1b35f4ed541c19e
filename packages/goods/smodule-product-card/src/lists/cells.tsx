import {EPaddings} from '@lmco/dsgn-sstm';
import type {BadgesData, Product, ProductBadgeSet} from '@lmco/smodule-products';
import {EBadgesStateType} from '@lmco/smodule-products';
import {useCallback} from 'react';
import {View, type ViewStyle} from 'react-native';
import {CartGoodsCard, type CartGoodsCardProps} from '../views/cart-goods-card';

/** The badges of one product, once they are there. */
export const getProductsBadges = (
  badgesState: BadgesData | null | undefined,
  sku: string,
): ProductBadgeSet | null =>
  badgesState?.type === EBadgesStateType.LOADED ? (badgesState.data.productBadges[sku] ?? null) : null;

const left: ViewStyle = {flex: 0.5, paddingRight: EPaddings.x2};
const right: ViewStyle = {flex: 0.5, paddingLeft: EPaddings.x2};

/** Two cards share a row, 8 points apart. */
export const getProductCardV2BlockStyle = (index: number): ViewStyle => (index % 2 === 0 ? left : right);

type Cells = Pick<CartGoodsCardProps, 'place' | 'onPress' | 'onAmountPress'> & {
  readonly badgesState?: BadgesData | null;
};

/** Draws a product of a list with two columns. */
export const useRenderListProduct = ({badgesState, place, onPress, onAmountPress}: Cells) =>
  useCallback(
    ({item, index}: {readonly item: Product; readonly index: number}) => (
      <View style={getProductCardV2BlockStyle(index)}>
        <CartGoodsCard
          product={item}
          // They stay while those of the next page are on their way.
          productBadges={badgesState?.data.productBadges[item.sku]}
          place={place}
          onPress={onPress}
          onAmountPress={onAmountPress}
        />
      </View>
    ),
    [badgesState, place, onPress, onAmountPress],
  );
