import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type BoxProps = {readonly isError: boolean; readonly children: ReactNode};

/** Looks like the text fields around it. */
export const FieldBox = ({isError, children}: BoxProps) => {
  const {styles} = useStyles(stylesheet, {isError});
  return <View style={styles.box}>{children}</View>;
};

export const FieldLabel = ({children}: {readonly children: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.BodyXs aria-hidden numberOfLines={1} style={styles.label}>
      {children}
    </Typography.BodyXs>
  );
};

type Props = {
  readonly label: string;
  readonly value: string | undefined;
  readonly isError: boolean;
  readonly onPress: () => void;
  readonly testID: string;
};

/** Shows the chosen option. A press opens the list. */
export const ChoiceField = ({label, value, isError, onPress, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      aria-label={value ? `${label}, ${value}` : label}
      onPress={onPress}
      style={({pressed}) => pressed && styles.pressed}
      testID={testID}
    >
      <FieldBox isError={isError}>
        <View style={styles.texts}>
          {value ? <FieldLabel>{label}</FieldLabel> : null}
          <Typography.BodyM numberOfLines={1} style={value ? undefined : styles.label}>
            {value || label}
          </Typography.BodyM>
        </View>
        <Icon name={IconNames.chevronsChevronDown16} size={16} color={theme.colors.text.textSecondary} />
      </FieldBox>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  box: {
    ...components.rowAI,
    gap: paddings.x4,
    minHeight: 48,
    paddingHorizontal: paddings.x6,
    borderWidth: 1,
    borderRadius: paddings.x6,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isError: {
        true: {borderColor: colors.surface.surfaceNegative},
        false: {borderColor: colors.surface.surfaceAdditional},
      },
    },
  },
  texts: {flex: 1},
  label: {color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
