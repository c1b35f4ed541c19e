import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export interface SectionProps extends PropsWithChildren {
  title: string;
  /** The background behind the components. */
  on?: 'white' | 'page' | 'dark';
  isRow?: boolean;
}

/** A component in one of its variants or states, under a title. */
export const Section = ({title, on = 'white', isRow, children}: SectionProps) => {
  const {styles} = useStyles(stylesheet, {on, isRow});
  return (
    <View style={styles.section}>
      <Typography.BodySBold style={styles.title} accessibilityRole="header">
        {title}
      </Typography.BodySBold>
      <View style={styles.content}>{children}</View>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  section: {gap: paddings.x4},
  title: {color: colors.text.textSecondary, paddingHorizontal: paddings.x8},
  content: {
    padding: paddings.x8,
    gap: paddings.x6,
    borderRadius: roundings.x10,
    variants: {
      on: {
        white: {backgroundColor: colors.surface.surfacePrimary},
        page: {},
        dark: {backgroundColor: colors.surface.onDarkSurfacePrimary},
      },
      isRow: {true: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center'}},
    },
  },
}));
