import {Photo, usePicture} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {Product} from '@lmco/smodule-products';
import {getShownImages} from '@lmco/smodule-products';
import type {ReactNode} from 'react';
import {GIFT_BLOCK_IMAGE_HEIGHT, GIFT_BLOCK_IMAGE_WIDTH} from '../measures';

export type GiftImageProps = {
  readonly product: Product;
  readonly isActive?: boolean;
  readonly children?: ReactNode;
};

/** The picture of a product for adults is blurred until the customer has confirmed their age. */
export const GiftImage = ({product, isActive = true, children}: GiftImageProps) => {
  const address = getShownImages(product, !useCheckAdult())[0]?.smallUrl;
  const source = usePicture(address, GIFT_BLOCK_IMAGE_WIDTH);
  return (
    <Photo
      source={source}
      width={GIFT_BLOCK_IMAGE_WIDTH}
      height={GIFT_BLOCK_IMAGE_HEIGHT}
      isFaded={!isActive}
    >
      {children}
    </Photo>
  );
};
