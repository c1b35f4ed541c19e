import {ZivavoVavImage} from '@lmco/utils-images/views';
import type {ComponentType} from 'react';
import type {PictureSource} from './picture.types';

export interface ImageComponentProps {
  /** A drawing of the caller's own. */
  imageRenderProp?: ComponentType;
  imageSource?: PictureSource;
}

/** The place of a picture, for a drawing or for a remote one. */
export const ImageComponent = ({imageRenderProp: Drawing, imageSource}: ImageComponentProps) => {
  if (Drawing) return <Drawing />;
  return imageSource === undefined ? null : <ZivavoVavImage source={imageSource} />;
};
