import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import type {EProductCustomInputTooltipPlace} from './place';
import {ProductCustomInputTooltip} from './tooltip';

/** Whoever is still pressing plus mustn't meet a bubble. */
const SETTLE_MS = 1500;

/** Whether the product came into the cart under the customer's eyes, and nobody presses any more. */
const useIsJustAdded = (packs: number): boolean => {
  const [wasMissing, setWasMissing] = useState(packs === 0);
  const [isSettled, setSettled] = useState(false);
  if (packs === 0 && !wasMissing) setWasMissing(true);
  useEffect(() => {
    if (!wasMissing || packs === 0) return undefined;
    const timer = setTimeout(() => setSettled(true), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [wasMissing, packs]);
  return isSettled && packs > 0;
};

type Props = {
  readonly packs: number;
  readonly place: EProductCustomInputTooltipPlace;
  /** Of the counter that it points at. */
  readonly height?: number;
};

/** Lies over a counter at the lower edge of its parent, unseen, until the first product has been added there. */
export const AmountHint = memo(({packs, place, height = 40}: Props) =>
  useIsJustAdded(packs) ? (
    <View style={{position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none'}}>
      <ProductCustomInputTooltip place={place} isReadyToShow>
        <View style={{height}} />
      </ProductCustomInputTooltip>
    </View>
  ) : null,
);
