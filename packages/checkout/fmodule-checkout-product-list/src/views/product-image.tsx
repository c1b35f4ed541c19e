import {Photo} from '@lmco/dsgn-sstm/views';
import {ProductCountShield} from '@lmco/smodule-prereplacements/views';
import {memo, useMemo} from 'react';

export type ProductImageProps = {
  readonly product: {
    readonly imageUri?: string | undefined;
    /** Pieces: one of them needs no word. */
    readonly count: number;
    /** Weighed goods always tell how much. */
    readonly countText?: string | undefined;
  };
};

const SIZE = 48;

export const ProductImage = memo(({product: {imageUri, count, countText}}: ProductImageProps) => {
  const source = useMemo(() => (imageUri ? {uri: imageUri} : undefined), [imageUri]);
  return (
    <Photo source={source} width={SIZE} radius={8}>
      {count > 1 || countText ? <ProductCountShield count={count} countText={countText} /> : null}
    </Photo>
  );
});
