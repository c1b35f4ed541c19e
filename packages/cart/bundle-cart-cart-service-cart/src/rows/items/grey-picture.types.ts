import type {ComponentType} from 'react';

export type GreyPictureProps = {readonly uri: string; readonly size: number; readonly onError: () => void};

/** A square picture without its colours. */
export type GreyPicture = ComponentType<GreyPictureProps>;
