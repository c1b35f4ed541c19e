import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {type ComponentType, memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import type {CartNode} from '../nodes/node';
import {rowsOnBackground} from '../nodes/node';
import type {RowProps} from './row';
import {rowViews} from './row-views';

export type CartRowProps = Omit<RowProps, 'node'> & {readonly node: CartNode};

type FrameProps = PropsWithChildren<{readonly node: Pick<CartNode, 'corners' | 'length' | 'type'>}>;

/** Gives a row the height that the list expects, and the corners of its white card. */
export const RowFrame = ({node: {corners, length, type}, children}: FrameProps) => {
  const {styles} = useStyles(stylesheet, {corners, isOnGround: rowsOnBackground.has(type)});
  return <View style={[styles.row, {height: length}]}>{children}</View>;
};

/** A row of any type in a store's cart. */
export const CartRow = memo((props: CartRowProps) => {
  const Row = rowViews[props.node.type] as ComponentType<CartRowProps> | undefined;
  return <RowFrame node={props.node}>{Row ? <Row {...props} /> : null}</RowFrame>;
});

const stylesheet = createStyleSheet(({components, roundings, colors}) => {
  const top = {borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10};
  const bottom = {borderBottomLeftRadius: roundings.x10, borderBottomRightRadius: roundings.x10};
  return {
    row: {
      variants: {
        corners: {
          none: {},
          top: {...components.hidden, ...top},
          bottom: {...components.hidden, ...bottom},
          both: {...components.hidden, ...top, ...bottom},
        },
        isOnGround: {false: {backgroundColor: colors.surface.surfacePrimary}},
      },
    },
  };
});
