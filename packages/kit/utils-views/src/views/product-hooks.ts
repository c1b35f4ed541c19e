import {runWhenReconnected} from '@lmco/core-utils';
import type {PictureSource} from '@lmco/dsgn-sstm';
import {NumberFormatter} from '@lmco/utils-formatters';
import {useEffect, useState} from 'react';
import {Image} from 'react-native';

const formatRating = (score?: number | null): string | undefined =>
  score ? NumberFormatter.formatWithOneFractionDigit(score) : undefined;

export const useFormatProductRating = () => formatRating;

/** Aspect ratios (width / height) of the measured logos, by URL. */
const proportions = new Map<string, number>();

const getKnownProportion = (source?: PictureSource): number | undefined => {
  const {width, height, uri} =
    typeof source === 'number' ? Image.resolveAssetSource(source) : (source ?? {uri: undefined});
  return width && height ? width / height : proportions.get(uri ?? '');
};

/**
 * Returns the width of a logo for the given height. Until the logo has been measured, it counts as a square.
 */
export const useCalculateLogoWidth = (height: number, source?: PictureSource): number => {
  const [, redraw] = useState(0);
  const proportion = getKnownProportion(source);
  const uri = proportion === undefined && typeof source === 'object' ? source.uri : undefined;
  useEffect(() => {
    if (!uri) return undefined;
    let isShown = true;
    let cancelRetry = () => {};
    const measure = () =>
      Image.getSize(
        uri,
        (width, naturalHeight) => {
          proportions.set(uri, width / naturalHeight);
          if (isShown) redraw(count => count + 1);
        },
        () => {
          if (isShown) cancelRetry = runWhenReconnected(measure);
        },
      );
    measure();
    return () => {
      isShown = false;
      cancelRetry();
    };
  }, [uri]);
  return Math.round(height * (proportion ?? 1));
};
