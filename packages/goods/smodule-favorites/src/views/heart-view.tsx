import type {AnimatedHeartButtonProps} from '@lmco/dsgn-sstm/views';
import {AnimatedHeartButton} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {LikeToggle} from '../messages';
import {useFavoriteIsLiked, useToggleFavorites} from './hooks';

export type HeartViewProps = Pick<LikeToggle, 'product' | 'analyticParams' | 'badgeAnalytics'> &
  Pick<
    AnimatedHeartButtonProps,
    'goodsName' | 'activeIcon' | 'inactiveIcon' | 'backgroundIcon' | 'isBackgroundIconVisible'
  > & {
    /** Replaces the default action, if the caller handles the press itself. */
    readonly onPress?: (() => void) | undefined;
    readonly testID?: string;
  };

/** The like button of a product, which reads by itself whether the product is liked. */
export const HeartView = (props: HeartViewProps) => {
  const {product, analyticParams, badgeAnalytics, onPress, testID, ...icons} = props;
  const toggle = useToggleFavorites({product, analyticParams, badgeAnalytics});
  return (
    <AnimatedHeartButton
      {...icons}
      isLiked={useFavoriteIsLiked(product.sku)}
      onPress={onPress ?? toggle}
      prefixTestID={combineTestID(testID, 'LikeButton')}
    />
  );
};
