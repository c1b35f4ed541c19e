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

/** A round surface with only a ripple effect. The element inside it handles the presses. */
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
      // With a button inside a button, screen readers in browsers would skip the inner one.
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
    // The same border as `ButtonRound`, which is shown next to it.
    borderWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
  },
}));
