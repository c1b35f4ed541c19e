/*
 * Draws a pressable pill whose background is a horizontal gradient lying behind the title. The
 * gradient is an absolutely filled first child, so the title is painted over it and alone
 * determines the height. Props that the component doesn't name itself are collected and passed
 * through getReaderProps to the press area.
 */
import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {PressArea} from '../pressing/press-area';
import {getReaderProps, type ReaderProps} from '../pressing/reader-props';
import {Typography} from '../text/typography';
import {HEIGHT_BY_SIZE} from './button-default';

/**
 * Start and end are fractions of the gradient's box. With the same y and x going from 0 to 1, the
 * colours change only from left to right.
 */
const START = {x: 0, y: 0};
const END = {x: 1, y: 0};

export interface GradientButtonProps extends ReaderProps {
  title: string;
  onPress?: () => void;
  /** From left to right. By default the kit's two greens. */
  colors?: readonly [string, string, ...string[]];
  isDisabled?: boolean;
  prefixTestID?: string;
}

/** A main button that stands out from other buttons. */
export const GradientButton = memo<GradientButtonProps>(
  ({title, onPress, colors, isDisabled = false, prefixTestID, ...readerProps}) => {
    // The theme is needed beside the styles because the gradient takes its colours as a prop, not
    // from a style.
    const {styles, theme} = useStyles(stylesheet);
    const {surface, banner} = theme.colors;
    return (
      <PressArea
        {...testProps(prefixTestID, 'gradientButton')}
        {...getReaderProps(readerProps)}
        onPress={() => onPress?.()}
        isDisabled={isDisabled}
        style={({pressed}) => [styles.box, pressed && styles.pressed, isDisabled && styles.disabled]}
      >
        <LinearGradient
          colors={colors ?? [banner.bannersDefaultBannerMalachite, surface.surfaceAccent]}
          start={START}
          end={END}
          style={StyleSheet.absoluteFill}
        />
        <Typography.BodyLBold style={styles.title} numberOfLines={2}>
          {title}
        </Typography.BodyLBold>
      </PressArea>
    );
  },
);

/**
 * Clipping the overflow gives the gradient the box's round corners, without which it would stay
 * rectangular. The height is only a minimum, so a title of two lines can grow.
 */
const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  box: {
    ...components.rowAI,
    justifyContent: 'center',
    overflow: 'hidden',
    minHeight: HEIGHT_BY_SIZE.l,
    paddingVertical: paddings.x2,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.Rounded,
  },
  title: {textAlign: 'center'},
  pressed: {opacity: 0.8},
  disabled: {opacity: DISABLED_OPACITY},
}));
