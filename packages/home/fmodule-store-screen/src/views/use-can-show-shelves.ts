import {useIsOrdersHeightUncertain} from '@lmco/smodule-order-widgets/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {useState} from 'react';

/** The customer's orders usually load as fast as the shelves. */
const MAX_WAIT_FOR_ORDERS_MS = 400;

/**
 * Whether shelves that have loaded may be shown. On a new device it isn't known yet whether orders will
 * appear above them, so the shelves wait a moment instead of being pushed down.
 */
export const useCanShowShelves = (haveLoaded: boolean): boolean => {
  const isOrdersHeightUnknown = useIsOrdersHeightUncertain();
  const hasWaitedLong = useIsTakingLong(MAX_WAIT_FOR_ORDERS_MS, haveLoaded && isOrdersHeightUnknown);
  const [wereShown, setWereShown] = useState(false);
  const canShow = haveLoaded && (wereShown || hasWaitedLong || !isOrdersHeightUnknown);
  if (canShow && !wereShown) setWereShown(true);
  return canShow;
};
