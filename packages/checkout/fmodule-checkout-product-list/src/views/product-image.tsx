import {usePicture} from '@lmco/dsgn-sstm/views';
import {CountedPhoto} from '@lmco/smodule-prereplacements/views';
import {memo} from 'react';

export type ProductImageProps = {
  readonly product: {
    readonly imageUri?: string | undefined;
    /** Pieces: one of them needs no word. */
    readonly count: number;
    /** Weighed goods always tell how much. */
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
