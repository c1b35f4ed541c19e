import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import {UpdatedSmallHeaderSkeleton} from './header/header-skeleton';
import {HorizontalCartProductItemSkeleton} from './items/item-skeleton';

export type TabContentSkeletonProps = {
  /** Set if nothing else keeps the content clear of the status bar. */
  readonly withInsets?: boolean;
};

/** Skeleton of a store's cart. */
export const TabContentSkeleton = ({withInsets = false}: TabContentSkeletonProps) => {
  const {styles} = useStyles(stylesheet, {withInsets});
  return (
    <View style={styles.column}>
      <UpdatedSmallHeaderSkeleton />
      <View style={styles.items}>
        <HorizontalCartProductItemSkeleton />
        <HorizontalCartProductItemSkeleton />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  column: {
    flex: 1,
    // The rounded corners of the tab bar cover the beginning.
    marginTop: paddings.x10,
    variants: {withInsets: {true: {paddingTop: insets.top}}},
  },
  items: {
    flex: 1,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
