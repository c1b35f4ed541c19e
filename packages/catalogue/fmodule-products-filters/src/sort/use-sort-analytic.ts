import {getAnalyticsServices} from '@lmco/smodule-analytics';

/** For lists whose views sort by themselves. */
export const useSortAnalytic = () => {
  const {modalSortStarted, productSorted} = getAnalyticsServices().analyticsService;
  return {handlerProductSortInitiated: modalSortStarted, handlerProductSorted: productSorted};
};
