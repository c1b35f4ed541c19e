import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ReactNode} from 'react';
import {View} from 'react-native';

export const WRAPPER_PADDING_HORIZONTAL = 16;

type Props = {readonly paddingTop?: number | undefined; readonly children?: ReactNode};

/** The white card of a block, with the gap to the card above it. */
export const WrapperContainer = ({paddingTop, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return <View style={[styles.card, paddingTop !== undefined && {paddingTop}]}>{children}</View>;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    marginTop: paddings.x4,
    paddingTop: paddings.x8,
    paddingBottom: paddings.x8,
    paddingHorizontal: WRAPPER_PADDING_HORIZONTAL,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.onLightSurfacePrimary,
  },
}));
