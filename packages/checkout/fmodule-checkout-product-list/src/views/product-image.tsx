import {usePicture} from '@lmco/dsgn-sstm/views';
import {CountedPhoto} from '@lmco/smodule-prereplacements/views';
import {memo} from 'react';

export type ProductImageProps = {
  readonly product: {
    readonly imageUri?: string | undefined;
    /** The number of pieces, shown if there is more than one. */
    readonly count: number;
    /** Always shown for weighed goods. */
    readonly countText?: string | undefined;
  };
};

export const ProductImage = memo(({product: {imageUri, count, countText}}: ProductImageProps) => {
  const source = usePicture(imageUri);
  return (
    <CountedPhoto
      source={source}
      isCounted={count > 1 || Boolean(countText)}
      count={count}
      countText={countText}
    />
  );
});
