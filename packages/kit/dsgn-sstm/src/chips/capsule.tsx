import {
  buttonContentSheet,
  createStyleSheet,
  DISABLED_OPACITY,
  modifyLight,
  useStyles,
} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import {CHIP_HEIGHT, CHIP_PADDING_HORIZONTAL, CHIP_PADDING_VERTICAL, type ChipSize} from './sizes';

export type ChipType = 'primary' | 'secondaryFill';

export interface CapsuleProps extends Omit<PressAreaProps, 'style' | 'drawnHeight' | 'aria-selected'> {
  size?: ChipSize;
  type?: ChipType;
  isActive?: boolean;
  /** Whether the chip has an icon or a counter at one end. */
  hasAddition?: boolean;
  maxWidth?: number;
}

/** The background of all chips. Its children are in a row. */
export const Capsule = ({
  size = 'm',
  type = 'secondaryFill',
  isActive = false,
  hasAddition = false,
  maxWidth,
  ...props
}: CapsuleProps) => {
  const {styles} = useStyles(stylesheet, {look: isActive ? `${type}Active` : type});
  return (
    <PressArea
      {...props}
      aria-selected={isActive}
      drawnHeight={CHIP_HEIGHT[size]}
      style={({pressed}) => [
        styles.pill,
        {
          minHeight: CHIP_HEIGHT[size],
          paddingVertical: CHIP_PADDING_VERTICAL[size],
          paddingHorizontal: CHIP_PADDING_HORIZONTAL[size][`${hasAddition}`],
          maxWidth,
        },
        pressed && styles.pressed,
        props.isDisabled && styles.disabled,
      ]}
    />
  );
};

interface IconWrapperProps extends PropsWithChildren {
  iconPosition: 'left' | 'right';
  isNeedMargin?: boolean;
}

export const IconWrapper = ({iconPosition, isNeedMargin = false, children}: IconWrapperProps) => {
  const {styles} = useStyles(buttonContentSheet, {
    iconPositionLeftWithMargin: isNeedMargin && iconPosition === 'left',
    iconPositionRightWithMargin: isNeedMargin && iconPosition === 'right',
  });
  return <View style={styles.iconWrapper}>{children}</View>;
};

export const CounterWrapper = ({usePadding, children}: PropsWithChildren<{usePadding?: boolean}>) => (
  <View style={useStyles(buttonContentSheet, {usePadding}).styles.counterWrapper}>{children}</View>
);

export const TextWrapper = ({isNeedCenter, children}: PropsWithChildren<{isNeedCenter?: boolean}>) => {
  const {styles} = useStyles(buttonContentSheet, {isNeedCenter});
  return <View style={[styles.textWrapper, shrinkable]}>{children}</View>;
};

/** Truncates a long caption instead of pushing the icon out. */
const shrinkable = {flexShrink: 1} as const;

export const stylesheet = createStyleSheet(({components, roundings, colors: {surface}}) => ({
  pill: {
    ...components.rowAI,
    justifyContent: 'center',
    flexShrink: 0,
    borderRadius: roundings.Rounded,
    variants: {
      look: {
        primary: {backgroundColor: surface.surfacePrimary},
        primaryActive: {backgroundColor: surface.surfaceAccent},
        secondaryFill: {backgroundColor: surface.surfaceSolidSecondary},
        secondaryFillActive: {backgroundColor: surface.surfaceAccentBlack},
      },
    },
  },
  pressed: {
    variants: {
      look: {
        primary: {backgroundColor: modifyLight(surface.surfacePrimary, -8)},
        primaryActive: {backgroundColor: modifyLight(surface.surfaceAccent, -8)},
        secondaryFill: {backgroundColor: modifyLight(surface.surfaceSolidSecondary, -8)},
        secondaryFillActive: {backgroundColor: modifyLight(surface.surfaceAccentBlack, 8)},
      },
    },
  },
  disabled: {opacity: DISABLED_OPACITY},
}));
