import type {ProductImage} from '@lmco/smodule-products';
import {memo, useCallback, useMemo, useState} from 'react';
import {View} from 'react-native';
import {ImagesPaginatorView} from '../photos/images-paginator-view';
import {ProductImagesCarousel} from './product-images-carousel';

export type ProductImagesProps = {
  /** For adult products: the photos that this customer may see. */
  readonly images: readonly Pick<ProductImage, 'originalUrl'>[];
  /** Called when a photo became visible. */
  readonly onImageRendered?: (index: number) => void;
  readonly testID?: string;
};

/**
 * The photos of a gift, with their number. Screen readers skip them, because they say nothing that the name
 * doesn't.
 */
export const ProductImages = memo(({images, onImageRendered, testID}: ProductImagesProps) => {
  const [index, setIndex] = useState(0);
  const items = useMemo(() => images.map(({originalUrl}) => originalUrl), [images]);
  const showPhoto = useCallback(
    (next: number) => {
      setIndex(next);
      onImageRendered?.(next);
    },
    [onImageRendered],
  );
  return (
    <View accessible={false} accessibilityElementsHidden importantForAccessibility="no-hide-descendants">
      <ProductImagesCarousel items={items} onChangeVisibleImageIdx={showPhoto} testID={testID} />
      {items.length > 1 ? <ImagesPaginatorView currentIndex={index} maxAmount={items.length} /> : null}
    </View>
  );
});
