import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaFrame} from 'react-native-safe-area-context';
import {CARD_HEIGHT, CARD_MARGIN, CARD_RADIUS, MIN_CARD_WIDTH} from './measures';

/** Returns how many cards at most fit on this number of screens. */
export const countCards = (screenWidth: number, screens = 1): number =>
  Math.ceil((screens * screenWidth) / (MIN_CARD_WIDTH + CARD_MARGIN));

export const PaymentEntityCarouselSkeleton = memo<{readonly cardsCount?: number}>(({cardsCount}) => {
  const {width} = useSafeAreaFrame();
  return (
    <View style={styles.row}>
      {Array.from({length: cardsCount ?? countCards(width, 1.5)}, (_, index) => (
        <View key={index} style={styles.card}>
          <Skeleton padding={0}>
            <Rectangle width={MIN_CARD_WIDTH} height={CARD_HEIGHT} radius={CARD_RADIUS} />
          </Skeleton>
        </View>
      ))}
    </View>
  );
});
PaymentEntityCarouselSkeleton.displayName = 'PaymentCarouselSkeleton';

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: CARD_MARGIN, overflow: 'hidden'},
  card: {width: MIN_CARD_WIDTH, height: CARD_HEIGHT},
});
