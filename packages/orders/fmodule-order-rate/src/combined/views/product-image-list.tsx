import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, Rectangle, Skeleton, usePicture} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {Product} from '@lmco/smodule-products';
import {getShownImages} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const MAX_PHOTOS = 5;
const PHOTO_SIZE = 56;
const PHOTO_RADIUS = 12;

const ProductPhoto = memo(({product}: {readonly product: Product}) => {
  const isMasked = useCheckAdult();
  const uri = getShownImages(product, !isMasked)[0]?.smallUrl;
  const source = usePicture(uri);
  return <Photo source={source} width={PHOTO_SIZE} radius={PHOTO_RADIUS} />;
});

/** Reserves the space for the products while they load. */
const PhotosSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Skeleton padding={0}>
        {Array.from({length: MAX_PHOTOS}, (_, index) => (
          <Rectangle key={index} width={PHOTO_SIZE} height={PHOTO_SIZE} radius={PHOTO_RADIUS} />
        ))}
      </Skeleton>
    </View>
  );
};

type Props = {
  /** `undefined` while the order is loading, or if it couldn't be loaded. */
  readonly products: readonly Product[] | undefined;
  readonly isLoading: boolean;
  readonly onPress: () => void;
};

/** A few products, so that the customer remembers the order. */
export const ProductImageList = memo(({products, isLoading, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (!products?.length) return isLoading ? <PhotosSkeleton /> : null;
  return (
    <PressArea onPress={onPress} accessibilityLabel={t('goods')} style={styles.row} testID="RatedGoods">
      {products.slice(0, MAX_PHOTOS).map((product, index) => (
        <ProductPhoto key={index} product={product} />
      ))}
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, justifyContent: 'center', gap: paddings.x4},
}));
