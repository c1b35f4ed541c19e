import {usePicture} from '@lmco/dsgn-sstm/views';
import {CountedPhoto} from '@lmco/smodule-prereplacements/views';
import {memo} from 'react';
import type {ListItem} from '../state';

export type ProductImageProps = {
  readonly product: Pick<ListItem, 'imageUri' | 'count' | 'countText' | 'isWeighed'>;
};

/** A single piece has no label. Weighed goods always show their weight. */
export const ProductImage = memo(({product}: ProductImageProps) => {
  const {imageUri, count, countText, isWeighed} = product;
  const source = usePicture(imageUri);
  return (
    <CountedPhoto source={source} isCounted={count > 1 || isWeighed} count={count} countText={countText} />
  );
});
