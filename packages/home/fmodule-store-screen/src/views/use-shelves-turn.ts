import {useIsOrdersHeightUncertain} from '@lmco/smodule-order-widgets/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {useState} from 'react';

/** The customer's orders usually load as fast as the shelves. */
const PATIENCE_MS = 400;

/**
 * Whether shelves that have loaded may be shown. On a new device it isn't known yet whether orders will
 * appear above them, so the shelves wait a moment instead of being pushed down.
 */
export const useShelvesTurn = (areThere: boolean): boolean => {
  const isUncertain = useIsOrdersHeightUncertain();
  const isLate = useIsTakingLong(PATIENCE_MS, areThere && isUncertain);
  const [haveBegun, setBegun] = useState(false);
  const isTurn = areThere && (haveBegun || isLate || !isUncertain);
  if (isTurn && !haveBegun) setBegun(true);
  return isTurn;
};
