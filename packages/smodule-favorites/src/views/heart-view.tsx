import type {AnimatedHeartButtonProps} from '@lmco/dsgn-sstm/views';
import {AnimatedHeartButton} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {Toggle} from '../messages';
import {useFavoriteIsLiked, useToggleFavorites} from './hooks';

export type HeartViewProps = Pick<Toggle, 'product' | 'analyticParams' | 'badgeAnalytics'> &
  Pick<
    AnimatedHeartButtonProps,
    'activeIcon' | 'inactiveIcon' | 'backgroundIcon' | 'isBackgroundIconVisible'
  > & {readonly testID?: string};

/** The heart of a product, which knows by itself whether it is liked. */
export const HeartView = ({product, analyticParams, badgeAnalytics, testID, ...icons}: HeartViewProps) => (
  <AnimatedHeartButton
    {...icons}
    isLiked={useFavoriteIsLiked(product.sku)}
    onPress={useToggleFavorites({product, analyticParams, badgeAnalytics})}
    prefixTestID={combineTestID(testID, 'LikeButton')}
  />
);
