import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';

export const FlagLabelState = {
  Enabled: 'Enabled',
  Disabled: 'Disabled',
  NoRemote: 'NoRemote',
  Param: 'Param',
  NoAB: 'NoAB',
  Variant: 'Variant',
} as const;
export type FlagLabelVariant = (typeof FlagLabelState)[keyof typeof FlagLabelState];

export type FlagStateProps = PropsWithChildren<{readonly variant?: FlagLabelVariant}>;

/** A label for the state of a flag, with the colour of its kind. */
export const FlagState = ({variant = FlagLabelState.Variant, children}: FlagStateProps) => {
  const {styles} = useStyles(stylesheet, {variant});
  return <Typography.BodyS style={styles.label}>{children}</Typography.BodyS>;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => {
  // The accent colour is too light for light text.
  const onAccent = {backgroundColor: colors.surface.surfaceAccent, color: colors.text.textPrimary};
  return {
    label: {
      color: colors.text.onDarkTextPrimary,
      padding: paddings.x2,
      marginRight: paddings.x3,
      borderRadius: roundings.x4,
      overflow: 'hidden',
      variants: {
        variant: {
          [FlagLabelState.Enabled]: onAccent,
          [FlagLabelState.Disabled]: {backgroundColor: colors.surface.onDarkSurfaceAdditional},
          [FlagLabelState.NoRemote]: {backgroundColor: colors.surface.surfaceBadgePurple},
          [FlagLabelState.Param]: {backgroundColor: colors.surface.surfaceAccentBlue},
          [FlagLabelState.NoAB]: {backgroundColor: colors.surface.onDarkSurfaceSolidTertiary},
          [FlagLabelState.Variant]: onAccent,
          default: {backgroundColor: colors.surface.surfaceBadgeOrange},
        },
      },
    },
  };
});
