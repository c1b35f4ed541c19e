import {ZivavoVavImage} from '@lmco/utils-images/views';
import type {ComponentType} from 'react';
import type {PictureSource} from './picture.types';

export interface ImageComponentProps {
  /** A component that replaces the picture. */
  imageRenderProp?: ComponentType;
  imageSource?: PictureSource;
}

/** Shows either the given component or a remote picture. */
export const ImageComponent = ({imageRenderProp: Drawing, imageSource}: ImageComponentProps) => {
  if (Drawing) return <Drawing />;
  return imageSource === undefined ? null : <ZivavoVavImage source={imageSource} />;
};
