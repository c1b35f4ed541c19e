import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect, useLayoutEffect, useMemo, useState} from 'react';
import {hereICome} from '../ids';
import {getPressRules} from '../press-rules';
import type {PickupShipment} from '../shipment-rules';
import {checkDriveIn, getHereIComeParams} from '../shipment-rules';
import {buttonItemParamsSelector, initialState} from '../state';

const CHECK_MS = 5000;

/** Whether a shipment's customer can say that they have come, and where the order is handed out. */
export const useHereIComeParams = (
  shipment: PickupShipment | undefined,
  second?: Pick<PickupShipment, 'requirements'>,
) => {
  const requirements = second?.requirements;
  const withDriveIn = useMemo(() => checkDriveIn(shipment, {requirements}), [shipment, requirements]);
  return {...getHereIComeParams(shipment), withDriveIn};
};

/** Follows the rules in time while the screen is in front. */
export const useShouldAbleToPress = (hereIComeAt: number) => {
  const [rules, setRules] = useState(() => getPressRules(hereIComeAt, Date.now()));
  const isFocused = useIsFocused();
  const check = useCallback(() => {
    const now = getPressRules(hereIComeAt, Date.now());
    setRules(before =>
      before.isAbleToPress === now.isAbleToPress && before.isPressedLongTimeAgo === now.isPressedLongTimeAgo
        ? before
        : now,
    );
    return now;
  }, [hereIComeAt]);
  const checkWidgetState = useCallback((): void => void check(), [check]);
  // Before anybody sees what a press has just made untrue.
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    check();
    const timer = setInterval(() => {
      // From then on nothing can change.
      if (check().isPressedLongTimeAgo) clearInterval(timer);
    }, CHECK_MS);
    return () => clearInterval(timer);
  }, [isFocused, check]);
  return {...rules, checkWidgetState};
};

/** The button of a shipment as it is now. */
export const useIAmHereState = (shipmentNumber: string | undefined) => {
  // It remembers the presses of before the app's last end.
  useEffect(() => void hereICome.spawn(), []);
  const params = useComputed(
    () => buttonItemParamsSelector(hereICome.read(stateProvider) ?? initialState, shipmentNumber),
    [shipmentNumber],
  );
  return {...params, ...useShouldAbleToPress(params.hereIComeAt)};
};
