import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

type Props = PropsWithChildren<{
  /** Whether the row is the end of the address card. Otherwise it is a separate card. */
  readonly isUpPlace: boolean;
}>;

export const RedesignIsland = ({isUpPlace, children}: Props) => {
  const {styles} = useStyles(stylesheet, {isUpPlace});
  return <View style={styles.island}>{children}</View>;
};

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  island: {
    overflow: 'hidden',
    paddingTop: paddings.x8,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: surface.surfacePrimary,
    variants: {
      isUpPlace: {
        true: {marginBottom: paddings.x4},
        false: {
          marginTop: paddings.x4,
          borderTopLeftRadius: roundings.x10,
          borderTopRightRadius: roundings.x10,
        },
      },
    },
  },
}));
