import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';

/** Replaces a missing logo with the first letter of the name. */
export const RetailerFakeLogo = memo(
  ({name, style}: {readonly name: string; readonly style?: StyleProp<ViewStyle>}) => {
    const {styles} = useStyles(stylesheet);
    const [letter = ''] = name;
    return (
      <View style={[styles.letter, style]}>
        <Typography.H3Bold style={styles.quiet}>{letter}</Typography.H3Bold>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors}) => ({
  letter: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  quiet: {color: colors.text.textSecondary},
}));
