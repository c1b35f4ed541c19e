import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {motion} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export type PhotoDotsProps = {readonly count: number; readonly index: number};

/** With more photos, the row shows the dots around the open one. */
const MAX_DOTS = 7;

/** Shows which of the photos is open. */
export const PhotoDots = memo(({count, index}: PhotoDotsProps) => {
  const {styles} = useStyles(stylesheet);
  const first = Math.min(Math.max(index - Math.floor(MAX_DOTS / 2), 0), Math.max(count - MAX_DOTS, 0));
  return (
    <View style={styles.row} testID="PhotoDots">
      {Array.from({length: Math.min(count, MAX_DOTS)}, (_, place) => (
        <Dot key={place} style={[styles.dot, first + place === index && styles.open]} />
      ))}
    </View>
  );
});

const Dot = motion.withStyleTransition(View, ['width', 'backgroundColor'], 200);

const DOT_SIZE = 6;

const stylesheet = createStyleSheet(({components, paddings, colors: {surface}}) => ({
  row: {...components.rowAI, justifyContent: 'center', gap: paddings.x3},
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: surface.surfaceAdditional,
  },
  open: {width: DOT_SIZE * 3, backgroundColor: surface.surfaceAccentBlack},
}));
