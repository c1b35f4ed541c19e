import type {AdsFlags} from '@lmco/fmodule-ads';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect, useMemo, useRef} from 'react';
import {useWindowDimensions} from 'react-native';
import {msgs} from '../catalog/messages';

const MIN_VIEW_MS = 100;

/** Reports once that the categories are visible, after the customer has stayed for `minViewMs`. */
export const useCategoryShowedEvent = (
  dispatch: (message: ReturnType<typeof msgs.categoryShowed>) => void,
  isReady: boolean,
  minViewMs = MIN_VIEW_MS,
): void => {
  const isFocused = useIsFocused();
  const wasSent = useRef(false);
  useEffect(() => {
    if (!isFocused || !isReady || wasSent.current) return undefined;
    const reportCategories = () => {
      wasSent.current = true;
      dispatch(msgs.categoryShowed());
    };
    if (minViewMs === 0) {
      reportCategories();
      return undefined;
    }
    const timer = setTimeout(reportCategories, minViewMs);
    return () => clearTimeout(timer);
  }, [isFocused, isReady, dispatch, minViewMs]);
};

const SCROLL_RETRY_MS = 500;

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
    }, SCROLL_RETRY_MS);
    return () => clearInterval(timer);
  }, [index, scrollTo, isEnabled]);

/** Size of a banner until it loads: the window's width without margins, in the most common proportions. */
const BANNER_MARGINS = 24;
const BANNER_ASPECT_RATIO = 3.2;

/** Returns the parameters that select the ads for a category's screen. */
export const useTaxonBanners = (storeId: number, taxonId: number, depth = 0) => {
  const initialHeight = (useWindowDimensions().width - BANNER_MARGINS) / BANNER_ASPECT_RATIO;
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
