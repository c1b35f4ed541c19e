import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect, useLayoutEffect, useMemo, useState} from 'react';
import {hereICome} from '../ids';
import {getPressRules} from '../press-rules';
import type {PickupShipment} from '../shipment-rules';
import {checkDriveIn, getHereIComeParams} from '../shipment-rules';
import {buttonItemParamsSelector, initialState} from '../state';

const CHECK_INTERVAL_MS = 5000;

/** Returns whether the customer can report that they have arrived, and where the order is handed out. */
export const useHereIComeParams = (
  shipment: PickupShipment | undefined,
  second?: Pick<PickupShipment, 'requirements'>,
) => {
  const requirements = second?.requirements;
  const withDriveIn = useMemo(() => checkDriveIn(shipment, {requirements}), [shipment, requirements]);
  return {...getHereIComeParams(shipment), withDriveIn};
};

/** Updates what is allowed as time passes, while the screen has focus. */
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
  // Runs before the paint, so that the customer never sees a state that a press has just changed.
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    check();
    const timer = setInterval(() => {
      // After this, nothing can change any more.
      if (check().isPressedLongTimeAgo) clearInterval(timer);
    }, CHECK_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [isFocused, check]);
  return {...rules, checkWidgetState};
};

/** Returns the current state of a shipment's button. */
export const useIAmHereState = (shipmentNumber: string | undefined) => {
  // The module knows the presses from before the last app start.
  useEffect(() => void hereICome.spawn(), []);
  const params = useComputed(
    () => buttonItemParamsSelector(hereICome.read(stateProvider) ?? initialState, shipmentNumber),
    [shipmentNumber],
  );
  return {...params, ...useShouldAbleToPress(params.hereIComeAt)};
};
