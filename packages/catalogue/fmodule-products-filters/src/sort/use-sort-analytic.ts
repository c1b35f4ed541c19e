import {getAnalyticsServices} from '@lmco/smodule-analytics';

/** Analytics for lists that handle sorting in their own views. */
export const useSortAnalytic = () => {
  const {modalSortStarted, productSorted} = getAnalyticsServices().analyticsService;
  return {handlerProductSortInitiated: modalSortStarted, handlerProductSorted: productSorted};
};
