import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {itemSwipe} from './measures';

export type PickupSectionStylesProps = PropsWithChildren<{
  readonly isPickupItem: boolean;
  readonly hasTopOffset?: boolean;
  readonly hasBottomOffset?: boolean;
  readonly hasTopBorderRadius?: boolean;
  readonly hasBottomBorderRadius?: boolean;
}>;

/** Puts a row into the grey card of products that are only for pickup. Other rows stay as they are. */
export const WithPickupSectionItemStyles = ({children, ...place}: PickupSectionStylesProps) => {
  const {styles} = useStyles(stylesheet, place);
  if (!place.isPickupItem) return children;
  return (
    <View style={styles.outer}>
      <View style={styles.inner}>{children}</View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  outer: {
    flex: 1,
    paddingHorizontal: itemSwipe.HORIZONTAL_OFFSET,
    variants: {
      hasTopOffset: {true: {marginTop: paddings.x8}},
      hasBottomOffset: {true: {marginBottom: paddings.x8}},
    },
  },
  inner: {
    ...components.hidden,
    flex: 1,
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {
      hasTopBorderRadius: {
        true: {borderTopLeftRadius: roundings.x12, borderTopRightRadius: roundings.x12},
      },
      hasBottomBorderRadius: {
        true: {borderBottomLeftRadius: roundings.x12, borderBottomRightRadius: roundings.x12},
      },
    },
  },
}));
