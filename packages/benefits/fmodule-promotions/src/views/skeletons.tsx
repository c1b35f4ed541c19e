import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import {useBannerSizes} from '../banners';
import {SIDE_PADDING} from '../sizes';

type Props = {readonly marginHorizontal?: number};

/** The skeleton of a banner. */
export const PromotionsItemSkeleton = ({marginHorizontal = SIDE_PADDING}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {L: width, height} = useBannerSizes();
  return (
    <View style={[styles.item, {marginHorizontal, maxWidth: width}]}>
      <Skeleton padding={0}>
        {/* The skeleton is white, because the page is already grey. */}
        <Rectangle width="100%" height={height} backgroundColor={theme.colors.surface.surfacePrimary} />
      </Skeleton>
    </View>
  );
};

const ITEM_KEYS = [1, 2, 3, 4];

export const PromotionsListSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScrollView scrollEnabled={false} style={styles.list}>
      {ITEM_KEYS.map(item => (
        <PromotionsItemSkeleton key={item} />
      ))}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  item: {...components.hidden, marginBottom: paddings.x8, borderRadius: roundings.x10},
  list: {paddingTop: paddings.x4},
}));
