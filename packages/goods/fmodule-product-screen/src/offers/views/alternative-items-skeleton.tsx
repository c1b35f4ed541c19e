import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const ROW_KEYS = [1, 2, 3];
const BAR_WIDTHS = [175, 144, 108];
const BAR_HEIGHT = 16;

/** Skeleton of the list of other stores. */
export const AlternativeItemsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {roundings} = theme;
  return ROW_KEYS.map(row => (
    <Skeleton key={row} padding={0}>
      <View style={styles.row}>
        <Rectangle width={56} height={56} radius={roundings.x6} />
        <View style={styles.texts}>
          {BAR_WIDTHS.map(width => (
            <Rectangle key={width} width={width} height={BAR_HEIGHT} radius={roundings.Rounded} />
          ))}
        </View>
        <Rectangle width={92} height={32} radius={roundings.Rounded} />
      </View>
    </Skeleton>
  ));
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', alignItems: 'flex-end', marginTop: paddings.x6},
  texts: {flex: 1, gap: paddings.x2, marginLeft: paddings.x5, overflow: 'hidden'},
}));
