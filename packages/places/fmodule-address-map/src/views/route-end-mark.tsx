import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import type {Direction} from '../ids';

/**
 * A ring for the start of a route, or a dot for its end. If they are above each other, a line connects them.
 */
export const RouteEndMark = ({direction}: {readonly direction: Direction}) => {
  const {styles} = useStyles(stylesheet, {direction});
  return (
    <View style={styles.rail}>
      <View style={styles.line} />
      <View style={styles.ring} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  rail: {width: 12, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  line: {
    position: 'absolute',
    width: 2,
    height: '50%',
    backgroundColor: colors.surface.surfaceAdditional,
    variants: {direction: {from: {bottom: 0}, to: {top: 0}}},
  },
  ring: {
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 3,
    borderColor: colors.text.textPrimary,
    variants: {
      direction: {
        from: {backgroundColor: colors.surface.surfaceSolidSecondary},
        to: {backgroundColor: colors.text.textPrimary},
      },
    },
  },
}));
