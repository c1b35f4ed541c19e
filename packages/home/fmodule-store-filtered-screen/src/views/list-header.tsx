import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ReactNode} from 'react';
import {View} from 'react-native';

/** Lower part of a list's header, with the search and the filters. */
export const ListHeader = ({children}: {readonly children: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return <View style={styles.header}>{children}</View>;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  header: {
    gap: paddings.x6,
    paddingTop: paddings.x2,
    paddingBottom: paddings.x8,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
