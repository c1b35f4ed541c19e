import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** Skeleton of what the product card doesn't know. */
export const DescriptionLines = () => {
  const {x4} = useStyles().theme.roundings;
  return (
    <View>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={16} radius={x4} />
        <Rectangle width="92%" height={16} radius={x4} marginTop={8} />
        <Rectangle width="48%" height={16} radius={x4} marginTop={8} />
      </Skeleton>
    </View>
  );
};

export const DescriptionSkeleton = () => (
  <PageBlock>
    <DescriptionLines />
  </PageBlock>
);

/** Skeleton of a product about which nothing is known yet. */
export const ProductSkeleton = ({photoHeight}: {readonly photoHeight: number}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {Rounded, x4} = theme.roundings;
  return (
    <>
      <View style={styles.page}>
        <View style={[styles.photo, {height: photoHeight}]} />
        <View style={styles.islands}>
          <PageBlock>
            <Skeleton padding={0}>
              <Rectangle width="70%" height={24} radius={x4} />
              <Rectangle width="35%" height={16} radius={x4} marginTop={12} />
              <Rectangle width="60%" height={40} radius={Rounded} marginTop={16} />
            </Skeleton>
          </PageBlock>
          <DescriptionSkeleton />
        </View>
      </View>
      <BottomBar>
        <View style={styles.price}>
          <Skeleton padding={0}>
            <Rectangle width={96} height={24} radius={x4} />
          </Skeleton>
        </View>
        <Skeleton padding={0}>
          <Rectangle width={184} height={56} radius={Rounded} />
        </Skeleton>
      </BottomBar>
    </>
  );
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  page: {flex: 1},
  photo: {backgroundColor: colors.surface.surfaceSolidSecondary},
  price: {flex: 1},
  islands: {gap: paddings.x4, marginTop: -20},
}));
