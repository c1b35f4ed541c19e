import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ScrollView, type ScrollViewProps} from 'react-native';

export type PageBlocksProps = Omit<ScrollViewProps, 'contentContainerStyle'>;

/** Scrolls the white cards of a screen (`PageBlock`), with the usual space around them. */
export const PageBlocks = (props: PageBlocksProps) => (
  <ScrollView {...props} contentContainerStyle={useStyles(stylesheet).styles.blocks} />
);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  blocks: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: paddings.x8 + insets.bottom},
}));
