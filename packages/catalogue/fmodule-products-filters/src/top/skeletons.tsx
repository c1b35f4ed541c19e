import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const HEIGHT = 40;
const ROUND = HEIGHT / 2;

/** While the kinds of shops to search in are on their way. */
export const VerticalFiltersSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.row, styles.ground]} testID="VerticalsFiltersWrapper">
      <Skeleton padding={0}>
        <Rectangle width={56} height={HEIGHT} borderRadius={ROUND} />
        <View style={styles.rest}>
          <Rectangle width="100%" height={HEIGHT} borderRadius={ROUND} />
        </View>
        <View style={styles.rest}>
          <Rectangle width="100%" height={HEIGHT} borderRadius={ROUND} />
        </View>
      </Skeleton>
    </View>
  );
};

/** While a row of fast filters is on its way. */
export const FastFiltersSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Skeleton padding={0}>
        <Circle radius={ROUND} />
        <Rectangle width={142} height={HEIGHT} borderRadius={ROUND} />
        <Rectangle width={142} height={HEIGHT} borderRadius={ROUND} />
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.row, gap: paddings.x4, overflow: 'hidden'},
  ground: {width: '100%', backgroundColor: colors.surface.surfacePrimary},
  rest: {flex: 1},
}));
