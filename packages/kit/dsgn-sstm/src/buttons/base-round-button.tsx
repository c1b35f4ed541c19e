import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {type AccessibilityProps, Pressable} from 'react-native';

const DIAMETER = 40;

export interface BaseRoundButtonProps
  extends PropsWithChildren,
    Pick<
      AccessibilityProps,
      | 'accessible'
      | 'accessibilityRole'
      | 'accessibilityLabel'
      | 'importantForAccessibility'
      | 'accessibilityElementsHidden'
    > {
  testID?: string;
}

/** A round surface that answers a touch with a ripple and no more: what stands on it takes the presses. */
export const BaseRoundButton = ({
  testID,
  children,
  accessible,
  accessibilityRole = 'button',
  ...accessibility
}: BaseRoundButtonProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <Pressable
      {...accessibility}
      testID={testID}
      accessible={accessible}
      // A button around a button would make a browser's reader miss the inner one.
      accessibilityRole={accessible === false ? undefined : accessibilityRole}
      tabIndex={-1}
      android_ripple={{color: theme.colors.text.textSecondary, borderless: true, radius: DIAMETER / 2}}
      style={styles.circle}
    >
      {children}
    </Pressable>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  circle: {
    width: DIAMETER,
    height: DIAMETER,
    borderRadius: DIAMETER / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
    // The line of `ButtonRound`, beside which it stands.
    borderWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
  },
}));
