import type {ComponentType} from 'react';

export type GreyPictureProps = {
  readonly uri: string;
  readonly size: number;
  readonly onError: (uri: string) => void;
};

/** A square image without colours. */
export type GreyPicture = ComponentType<GreyPictureProps>;
