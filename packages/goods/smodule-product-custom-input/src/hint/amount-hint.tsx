import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import type {EProductCustomInputTooltipPlace} from './place';
import {ProductCustomInputTooltip} from './tooltip';

/** The tooltip waits until the customer has stopped pressing the plus. */
const HINT_DELAY_MS = 1500;

/** Whether the product was added to the cart while it was visible, and the customer has stopped pressing. */
const useIsJustAdded = (packs: number): boolean => {
  const [wasMissing, setWasMissing] = useState(packs === 0);
  const [isSettled, setSettled] = useState(false);
  if (packs === 0 && !wasMissing) setWasMissing(true);
  useEffect(() => {
    if (!wasMissing || packs === 0) return undefined;
    const timer = setTimeout(() => setSettled(true), HINT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [wasMissing, packs]);
  return isSettled && packs > 0;
};

type Props = {
  readonly packs: number;
  readonly place: EProductCustomInputTooltipPlace;
  /** The height of the counter that the tooltip points at. */
  readonly height?: number;
};

/**
 * An invisible view over the counter at the lower edge of its parent. Shows the tooltip after the first
 * product was added there.
 */
export const AmountHint = memo(({packs, place, height = 40}: Props) =>
  useIsJustAdded(packs) ? (
    <View style={{position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none'}}>
      <ProductCustomInputTooltip place={place} isReadyToShow>
        <View style={{height}} />
      </ProductCustomInputTooltip>
    </View>
  ) : null,
);
