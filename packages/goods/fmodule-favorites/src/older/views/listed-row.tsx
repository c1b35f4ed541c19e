import {SwipeToDelete} from '@lmco/dsgn-sstm/views';
import type {Favorite, FavoritesLineItem} from '@lmco/smodule-favorites';
import {useFavoriteIsLiked} from '@lmco/smodule-favorites/views';
import {useCartPacks} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';
import type {ReactNode} from 'react';
import {memo, useMemo} from 'react';
import type {RowControls} from '../../views/favorite-row';
import {FavoriteRow} from '../../views/favorite-row';
import {t} from '../texts';
import {useDeleteFavoriteBySwipe} from './hooks';
import {UnavailableProductRow} from './unavailable-product-row';

type PlaceProps = {
  readonly storeId: number;
  readonly appearance: FavoritesLineItem['retailerAppearance'];
  readonly isAgeConfirmed: boolean;
  readonly isFirst: boolean;
  readonly isLast: boolean;
  readonly controls: RowControls;
};

const AvailableProductRow = ({
  product,
  storeId,
  appearance,
  ...props
}: PlaceProps & {readonly product: Product}) => {
  const isLiked = useFavoriteIsLiked(product.sku);
  const count = useCartPacks(product);
  const item = useMemo(
    (): FavoritesLineItem => ({
      uniqId: product.id,
      product,
      isInStock: product.active,
      isInOtherRetailers: false,
      isLiked,
      storeId,
      count,
      retailerAppearance: appearance,
      quantityLabel: getQuantityLabel(product, count),
      vertical: product.vertical === 'restaurant' ? 'restaurant' : 'grocery',
    }),
    [product, isLiked, storeId, count, appearance],
  );
  return <FavoriteRow {...props} item={item} />;
};

const SwipeToUnlike = ({
  favorite: {sku, name},
  children,
}: {
  readonly favorite: Favorite;
  readonly children: ReactNode;
}) => (
  <SwipeToDelete
    {...useDeleteFavoriteBySwipe({sku, accessibilityLabel: t('remove', {name}), testID: `Remove.${sku}`})}
  >
    {children}
  </SwipeToDelete>
);

type Props = PlaceProps & {readonly favorite: Favorite; readonly isRemovable: boolean};

/** A product row of the older lists. Only liked products can be swiped away. */
export const ListedRow = memo(({favorite, isRemovable, ...place}: Props) => {
  const row = favorite.product ? (
    <AvailableProductRow {...place} product={favorite.product} />
  ) : (
    <UnavailableProductRow favorite={favorite} storeId={place.storeId} isLast={place.isLast} />
  );
  return isRemovable ? <SwipeToUnlike favorite={favorite}>{row}</SwipeToUnlike> : row;
});
