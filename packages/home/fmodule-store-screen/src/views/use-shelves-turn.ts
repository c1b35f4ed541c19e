import {useIsOrdersRoomUncertain} from '@lmco/smodule-order-widgets/views';
import {useIsLate} from '@lmco/utils-views';
import {useState} from 'react';

/** Orders mostly come as soon as the shelves. */
const PATIENCE_MS = 400;

/**
 * Whether shelves that are there may show. On a new phone nobody knows whether orders stand above them: what is known a
 * moment later needn't move them then.
 */
export const useShelvesTurn = (areThere: boolean): boolean => {
  const isUncertain = useIsOrdersRoomUncertain();
  const isLate = useIsLate(PATIENCE_MS, areThere && isUncertain);
  const [haveBegun, setBegun] = useState(false);
  const isTurn = areThere && (haveBegun || isLate || !isUncertain);
  if (isTurn && !haveBegun) setBegun(true);
  return isTurn;
};
