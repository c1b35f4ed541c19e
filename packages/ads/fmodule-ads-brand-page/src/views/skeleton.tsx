import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

export const PageSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.page} testID="BrandPageSkeleton">
      <Skeleton>
        <View style={styles.header}>
          <Rectangle width={160} height={88} radius={16} backgroundColor={styles.shape.color} />
          <Rectangle width={240} height={32} radius={8} backgroundColor={styles.shape.color} />
          <Rectangle width={200} height={20} radius={8} backgroundColor={styles.shape.color} />
        </View>
        <PageBlock style={styles.block}>
          <Rectangle width={160} height={24} radius={8} />
          <Rectangle height={76} radius={16} />
          <Rectangle height={76} radius={16} />
        </PageBlock>
        <PageBlock style={styles.block}>
          <Rectangle width={120} height={24} radius={8} />
          <Rectangle width={288} height={120} radius={16} />
        </PageBlock>
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  page: {
    flex: 1,
    gap: paddings.x4,
    paddingTop: insets.top + 56,
    backgroundColor: colors.background.backgroundPrimary,
  },
  header: {alignItems: 'center', gap: paddings.x6, marginBottom: paddings.x8},
  shape: {color: colors.surface.surfaceSolidTertiary},
  block: {gap: paddings.x6},
}));
