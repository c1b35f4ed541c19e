import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';

export interface SpacerNode {
  data: {height: number; isSecondaryColor?: boolean};
}

/** An empty row of a list, or an empty square of the given size. */
export type SpacerProps = {node: SpacerNode; size?: never} | {size: number; node?: never};

export const Spacer = memo<SpacerProps>(({node, size}) => {
  const {styles} = useStyles(stylesheet, {isSecondaryColor: node?.data.isSecondaryColor ?? false});
  return <View style={node ? [styles.row, {height: node.data.height}] : {width: size, height: size}} />;
});

const stylesheet = createStyleSheet(({colors}) => ({
  row: {
    variants: {
      isSecondaryColor: {
        true: {backgroundColor: colors.surface.surfacePrimary},
        false: {backgroundColor: colors.background.backgroundPrimary},
      },
    },
  },
}));
