import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

const PHOTO_SIZE = 56;
const BAR_WIDTHS = [226, 164, 96];
const BAR_HEIGHT = 18;
const RADIUS = 8;

/** Skeleton of an item. */
export const HorizontalCartProductItemSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <Skeleton padding={0} borderRadius={RADIUS}>
          <Square width={PHOTO_SIZE} radius={RADIUS} />
          <View style={styles.bars}>
            {BAR_WIDTHS.map(maxWidth => (
              <View key={maxWidth} style={{maxWidth}}>
                <Rectangle width="100%" height={BAR_HEIGHT} radius={RADIUS} />
              </View>
            ))}
          </View>
        </Skeleton>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  box: {paddingTop: paddings.x8, paddingHorizontal: paddings.x8},
  row: {...components.row, gap: paddings.x6},
  bars: {flex: 1, gap: paddings.x2},
}));
