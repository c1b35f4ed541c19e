import type {PictureSource} from '@lmco/dsgn-sstm';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {NumberFormatter} from '@lmco/utils-formatters';
import {useCallback, useEffect, useMemo, useState} from 'react';
import {Image} from 'react-native';
import {EImageType, getProductImage} from '../product-image';

/** Chooses the picture of a product or a category: blurred for adult goods until the age is confirmed. */
export const useImageAdultAlco = () => {
  const isCheckNeeded = useCheckAdult();
  return useCallback(
    (isAdult: boolean, image?: string | null, blurredImage?: string | null, type = EImageType.PRODUCTS) =>
      getProductImage(isAdult, !isCheckNeeded, image, blurredImage, type),
    [isCheckNeeded],
  );
};

const formatRating = (score?: number | null): string | undefined =>
  score ? NumberFormatter.formatWithOneFractionDigit(score) : undefined;

export const useFormatProductRating = () => formatRating;

/** The state of a feature flag as it was when the view first showed. */
export const useDeprecatedFeatureState = (flag: {readonly name: string}): {readonly enabled: boolean} =>
  useMemo(() => FeatureFlagServiceInstance.getFeatureState({name: flag.name}), [flag.name]);

/** Width by height of the logos that were measured. */
const proportions = new Map<string, number>();

const getKnownProportion = (source?: PictureSource): number | undefined => {
  const {width, height, uri} =
    typeof source === 'number' ? Image.resolveAssetSource(source) : (source ?? {uri: undefined});
  return width && height ? width / height : proportions.get(uri ?? '');
};

/** How wide a logo is drawn at a height. Until it is measured it counts as a square. */
export const useCalculateLogoWidth = (height: number, source?: PictureSource): number => {
  const [, redraw] = useState(0);
  const proportion = getKnownProportion(source);
  const uri = proportion === undefined && typeof source === 'object' ? source.uri : undefined;
  useEffect(() => {
    if (!uri) return undefined;
    let isShown = true;
    Image.getSize(
      uri,
      (width, naturalHeight) => {
        proportions.set(uri, width / naturalHeight);
        if (isShown) redraw(count => count + 1);
      },
      () => {},
    );
    return () => {
      isShown = false;
    };
  }, [uri]);
  return Math.round(height * (proportion ?? 1));
};
