import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';

export interface IconCircleProps extends PropsWithChildren {
  /** The diameter in points. */
  size?: number;
}

/**
 * The background of an icon in a pressable row. For an icon that can be pressed on its own, use
 * `ButtonRound`.
 */
export const IconCircle = memo<IconCircleProps>(({size = 32, children}) => {
  const {styles} = useStyles(stylesheet);
  return <View style={[styles.circle, {width: size, height: size}]}>{children}</View>;
});

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
