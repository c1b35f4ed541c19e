import type {AdsFlags} from '@lmco/fmodule-ads';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect, useMemo, useRef} from 'react';
import {useWindowDimensions} from 'react-native';
import {msgs} from '../catalog/messages';

const SETTLED_MS = 100;

/** Reports once that the categories are visible, after the customer has stayed for `settledMs`. */
export const useCategoryShowedEvent = (
  dispatch: (message: ReturnType<typeof msgs.categoryShowed>) => void,
  isReady: boolean,
  settledMs = SETTLED_MS,
): void => {
  const isFocused = useIsFocused();
  const wasSent = useRef(false);
  useEffect(() => {
    if (!isFocused || !isReady || wasSent.current) return undefined;
    const tell = () => {
      wasSent.current = true;
      dispatch(msgs.categoryShowed());
    };
    if (settledMs === 0) {
      tell();
      return undefined;
    }
    const timer = setTimeout(tell, settledMs);
    return () => clearTimeout(timer);
  }, [isFocused, isReady, dispatch, settledMs]);
};

const ATTEMPTS_MS = 500;

/** Scrolls a list to one of its categories as soon as the list is laid out that far. */
export const useScrollToInitialTaxon = (
  index: number | undefined,
  scrollTo: (index: number) => boolean,
  isEnabled: boolean,
): void =>
  useEffect(() => {
    if (!isEnabled || index === undefined || index === -1) return undefined;
    const timer = setInterval(() => {
      if (scrollTo(index)) clearInterval(timer);
    }, ATTEMPTS_MS);
    return () => clearInterval(timer);
  }, [index, scrollTo, isEnabled]);

/** Size of a banner until it loads: the window's width without margins, in the most common proportions. */
const BANNER_MARGINS = 24;
const BANNER_ASPECT = 3.2;

/** Returns the parameters that select the ads for a category's screen. */
export const useTaxonBanners = (storeId: number, taxonId: number, depth = 0) => {
  const initialHeight = (useWindowDimensions().width - BANNER_MARGINS) / BANNER_ASPECT;
  return useMemo(
    (): AdsFlags => ({
      placement: depth === 0 ? 'BANNERS_CATALOG_SUBLEVEL1' : 'BANNERS_CATALOG_SUBLEVEL2',
      initialHeight,
      storeId,
      categoryId: taxonId,
    }),
    [initialHeight, storeId, taxonId, depth],
  );
};
