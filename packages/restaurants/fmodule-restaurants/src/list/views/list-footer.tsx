import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {RestaurantFetchingMoreListSkeleton} from './skeletons';

/** Room below the last restaurant, which the button of the cart doesn't cover then. */
const ROOM = 42;

export const RestaurantsListFooterComponent = ({isLoading}: {readonly isLoading: boolean}) =>
  isLoading ? (
    <>
      <RestaurantFetchingMoreListSkeleton />
      <View style={{height: EPaddings.x12}} />
    </>
  ) : (
    <View style={{height: ROOM + EPaddings.x12}} />
  );

type Props = {
  readonly isLoading: boolean;
  /** The next page didn't come. */
  readonly isLost: boolean;
  readonly onRetryPress: () => void;
};

/** The same below a list that asks for a lost page only when the customer wants it. */
export const RestaurantsListFooterWithRetry = memo(({isLoading, isLost, onRetryPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return isLost ? (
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
