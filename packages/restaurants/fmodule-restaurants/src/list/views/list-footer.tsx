import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {RestaurantFetchingMoreListSkeleton} from './skeletons';

/** Room below the last restaurant, so that the cart button doesn't cover it. */
const CART_BUTTON_SPACE = 42;

export const RestaurantsListFooterComponent = ({isLoading}: {readonly isLoading: boolean}) =>
  isLoading ? (
    <>
      <RestaurantFetchingMoreListSkeleton />
      <View style={{height: EPaddings.x12}} />
    </>
  ) : (
    <View style={{height: CART_BUTTON_SPACE + EPaddings.x12}} />
  );

type Props = {
  readonly isLoading: boolean;
  /** Whether the next page couldn't be loaded. */
  readonly hasFailed: boolean;
  readonly onRetryPress: () => void;
};

/** The same for a list that repeats a failed page only when the customer presses a button. */
export const RestaurantsListFooterWithRetry = memo(({isLoading, hasFailed, onRetryPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return hasFailed ? (
    <View style={styles.notice}>
      <BlockNotice
        text={t('moreLost.text')}
        buttonText={t('moreLost.buttonText')}
        onPress={onRetryPress}
        testID="RestaurantsMoreLost"
      />
    </View>
  ) : (
    <RestaurantsListFooterComponent isLoading={isLoading} />
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({notice: {padding: paddings.x8}}));
