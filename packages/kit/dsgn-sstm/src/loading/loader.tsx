import {EPaddings, ESurfaceLightColor} from '@lmco/core-theme';
import {memo} from 'react';
import {Spinner} from './spinner';

export type LoaderSize = 'xs' | 's' | 'm' | 'l';
export type LoaderStyle = 'primary' | 'secondary' | 'white' | 'tertiary';

const sizes: Record<string, number> = {
  xs: EPaddings.x8,
  s: EPaddings.x12,
  m: EPaddings.x16,
  l: EPaddings.x24,
};

const colors: Record<string, string> = {
  primary: ESurfaceLightColor.surfaceAccentBlack,
  secondary: ESurfaceLightColor.surfaceAccent,
  white: ESurfaceLightColor.surfacePrimary,
  tertiary: ESurfaceLightColor.surfaceAdditional,
};

export const LoaderSizesMapper = (size?: string) => sizes[size ?? ''] ?? EPaddings.x12;
export const LoaderColorsMapper = (style?: string) =>
  colors[style ?? ''] ?? ESurfaceLightColor.surfaceAccentBlack;

export interface LoaderProps {
  size?: LoaderSize;
  loaderStyle?: LoaderStyle;
}

/** An animated loader without a progress value. */
export const Loader = memo<LoaderProps>(({size, loaderStyle}) => (
  <Spinner side={LoaderSizesMapper(size)} color={LoaderColorsMapper(loaderStyle)} />
));
