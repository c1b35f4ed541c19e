import type {OlderTheme, SurfaceColorToken} from '@lmco/core-theme';
import {useMemo} from 'react';

export interface CheckState {
  isDisabled?: boolean;
  localValue?: boolean;
  isIndeterminate?: boolean;
  isError?: boolean;
}

export interface CheckColors {
  containerColor: Extract<SurfaceColorToken, 'surfaceAdditional' | 'surfaceAccentBlack' | 'surfacePrimary'>;
  borderColor: Extract<
    SurfaceColorToken,
    'surfaceAdditional' | 'surfaceAccentBlack' | 'surfaceSolidTertiary' | 'surfaceNegative'
  >;
}

const getOwnColors = ({isDisabled, localValue, isIndeterminate}: CheckState): CheckColors => {
  if (isDisabled) return {containerColor: 'surfaceAdditional', borderColor: 'surfaceAdditional'};
  if (localValue || isIndeterminate) {
    return {containerColor: 'surfaceAccentBlack', borderColor: 'surfaceAccentBlack'};
  }
  return {containerColor: 'surfacePrimary', borderColor: 'surfaceSolidTertiary'};
};

/** Returns the colour tokens of a checkbox in this state. An error always changes the border. */
export const useColors = ({isDisabled, localValue, isIndeterminate, isError}: CheckState) =>
  useMemo((): CheckColors => {
    const colors = getOwnColors({isDisabled, localValue, isIndeterminate});
    return isError ? {...colors, borderColor: 'surfaceNegative'} : colors;
  }, [isDisabled, localValue, isIndeterminate, isError]);

export interface RadioState {
  isDisabled?: boolean;
  localValue?: boolean;
  surfaceColors: OlderTheme['surfaceColors'];
}

/** Returns the background colour of a radio button. */
export const getContainerColor = ({isDisabled, localValue, surfaceColors}: RadioState) => {
  if (isDisabled) return surfaceColors.surfaceAdditional;
  return localValue ? surfaceColors.surfaceAccentBlack : surfaceColors.surfaceSolidTertiary;
};
