import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {BlockHeader, type BlockHeaderProps} from './block-header';

export interface PageBlockProps
  extends Pick<BlockHeaderProps, 'subtitle' | 'isShelf' | 'side' | 'link' | 'onMorePress'> {
  title?: string;
  /** For the first block of a screen without a header. The block then extends to the top of the screen. */
  isTop?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** The white card that screens are made of. Screens leave 8 points of grey background between two blocks. */
export const PageBlock = memo<PageBlockProps>(
  ({title, isTop = false, style, testID, children, ...header}) => {
    const {styles} = useStyles(stylesheet, {isTop});
    return (
      <View style={[styles.block, style]} testID={testID}>
        {title ? <BlockHeader {...header} title={title} /> : null}
        {children}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  block: {
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isTop: {
        true: {paddingTop: insets.top + paddings.x4, borderTopLeftRadius: 0, borderTopRightRadius: 0},
      },
    },
  },
}));
