import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {CatalogBlockSkeleton} from './catalog-block';

/** Skeleton of the page, shown until its store is known. */
export const ShopSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="ShopSkeleton">
      <View style={styles.top}>
        <Skeleton padding={0}>
          <View style={styles.row}>
            <Rectangle width={40} height={40} borderRadius={20} />
            <Rectangle width={40} height={40} borderRadius={12} />
            <View style={styles.texts}>
              <Rectangle width={140} height={18} borderRadius={6} />
              <Rectangle width={110} height={12} borderRadius={4} />
            </View>
          </View>
          <Rectangle width="100%" height={48} borderRadius={24} />
        </Skeleton>
      </View>
      <PageBlock>
        <CatalogBlockSkeleton />
      </PageBlock>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}, {insets}) => ({
  screen: {flex: 1, gap: paddings.x4, backgroundColor: colors.background.backgroundPrimary},
  top: {
    paddingTop: insets.top,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x6,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  row: {...components.rowAI, gap: paddings.x6, height: 60},
  texts: {gap: paddings.x3},
}));
