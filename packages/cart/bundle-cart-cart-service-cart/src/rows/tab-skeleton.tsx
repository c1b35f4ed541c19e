import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BannerSkeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {UpdatedSmallHeaderSkeleton} from './header/header-skeleton';
import {HorizontalCartProductItemSkeleton} from './items/item-skeleton';

export type TabContentSkeletonProps = {
  /** Nothing else keeps it clear of the status bar. */
  readonly withInsets?: boolean;
};

/** In place of a store's cart. */
export const TabContentSkeleton = ({withInsets = false}: TabContentSkeletonProps) => {
  const {styles} = useStyles(stylesheet, {withInsets});
  return (
    <View style={styles.column}>
      <BannerSkeleton />
      <UpdatedSmallHeaderSkeleton />
      <HorizontalCartProductItemSkeleton />
      <HorizontalCartProductItemSkeleton />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  column: {
    flex: 1,
    // The round corners of the bar of tabs lie over the beginning.
    marginTop: paddings.x14,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {withInsets: {true: {paddingTop: insets.top}}},
  },
}));
