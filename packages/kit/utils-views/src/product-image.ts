import {EIllustrations, NO_CATEGORY_PHOTO_IMG_WATERFALL, type PictureSource} from '@lmco/dsgn-sstm';

export enum EImageType {
  CATEGORY = 'CATEGORY',
  PRODUCTS = 'PRODUCTS',
  CATEGORY_WATERFALL = 'CATEGORY_WATERFALL',
}

const placeholders: Record<EImageType, PictureSource> = {
  [EImageType.CATEGORY]: EIllustrations.IllustrationNoImageCategoryList,
  [EImageType.PRODUCTS]: EIllustrations.IllustrationNoImageGroceryCard,
  [EImageType.CATEGORY_WATERFALL]: NO_CATEGORY_PHOTO_IMG_WATERFALL,
};

type Address = string | null | undefined;

/**
 * Returns a product's picture. Products for adults show a blurred one, if there is any, until the customer
 * has confirmed their age.
 */
export const getProductImage = (
  isAdult: boolean,
  isAgeConfirmed: boolean,
  image: Address,
  blurredImage?: Address,
  type = EImageType.PRODUCTS,
): PictureSource => {
  const address = isAdult && !isAgeConfirmed && blurredImage ? blurredImage : image;
  return address ? {uri: address} : placeholders[type];
};
