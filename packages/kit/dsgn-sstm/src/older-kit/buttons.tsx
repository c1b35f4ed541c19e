import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {ComponentType, PropsWithChildren} from 'react';
import {type TextProps, View} from 'react-native';
import {PressArea} from '../pressing/press-area';
import {Colors, ERounding, ESpacings} from '../tokens/older-kit';
import {OlderTypography} from './typography';

export interface SecondButtonProps {
  title: string;
  testID?: string;
  onPress?: () => void;
}

/** A small button next to a message, as wide as its title. */
export const SecondButton = ({title, testID, onPress}: SecondButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.start}>
      <View testID={testID} style={styles.second}>
        <PressArea
          android_ripple={{color: Colors.black300, foreground: true}}
          drawnHeight={40}
          onPress={() => onPress?.()}
          style={({pressed}) => [styles.secondContent, pressed && styles.pressed]}
        >
          <OlderTypography.BodySemibold>{title}</OlderTypography.BodySemibold>
        </PressArea>
      </View>
    </View>
  );
};

export interface SecondarySmallButtonProps extends PropsWithChildren {
  backgroundColor?: string;
  labelColor?: string;
  onPress?: () => void;
}

export const SecondarySmallButton = ({
  backgroundColor = Colors.black500,
  labelColor,
  onPress,
  children,
}: SecondarySmallButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      drawnHeight={32}
      onPress={() => onPress?.()}
      style={({pressed}) => [styles.small, {backgroundColor}, pressed && styles.pressed]}
    >
      <OlderTypography.BodyXsBold color={labelColor}>{children}</OlderTypography.BodyXsBold>
    </PressArea>
  );
};

export interface TextButtonProps {
  label: string;
  onPress?: () => void;
  /** The text component for the label. */
  ButtonFont?: ComponentType<TextProps>;
}

export const TextButton = ({label, onPress, ButtonFont = OlderTypography.BodySemibold}: TextButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      drawnHeight={20}
      onPress={() => onPress?.()}
      style={({pressed}) => [styles.start, pressed && styles.pressed]}
    >
      <ButtonFont>{label}</ButtonFont>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({components}) => ({
  start: {alignSelf: 'flex-start'},
  second: {borderRadius: ERounding.r8, backgroundColor: Colors.black500, overflow: 'hidden'},
  secondContent: {
    ...components.aic,
    paddingVertical: ESpacings.s10,
    paddingHorizontal: ESpacings.s16,
  },
  small: {
    ...components.aic,
    justifyContent: 'center',
    alignSelf: 'flex-start',
    minHeight: 32,
    paddingHorizontal: ESpacings.s12,
    borderRadius: ERounding.r8,
  },
  pressed: {opacity: 0.6},
}));
