import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Size} from '../measures';
import {getShelfHeight} from '../measures';

/**
 * Reserves the place of the shelf until it is known whether there are lunches, so that nothing below moves.
 */
export const LunchesPlaceholder = memo(({size}: {readonly size: Size}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {x2, x8} = theme.roundings;
  return (
    <View style={[styles.place, {height: getShelfHeight(size)}]} testID="BusinessLunchPlace">
      <Skeleton padding={0}>
        <Rectangle width={120} height={24} radius={x2} marginTop={4} marginBottom={16} />
        {size === 'small' ? (
          <View style={styles.line}>
            <Rectangle width={112} height={76} radius={x8} />
            <View>
              <Rectangle width={132} height={16} radius={x2} marginTop={4} />
              <Rectangle width={96} height={16} radius={x2} marginTop={10} />
            </View>
          </View>
        ) : (
          <>
            <Rectangle width="100%" height={160} radius={x8} />
            <Rectangle width="60%" height={20} radius={x2} marginTop={10} />
          </>
        )}
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  place: {
    ...components.hidden,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  line: {...components.row, gap: paddings.x6},
}));
