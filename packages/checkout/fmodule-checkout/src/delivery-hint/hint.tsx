import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {Tooltip} from '@lmco/dsgn-sstm/views';
import {useDeliveryForVaraZizirTooltip} from '@lmco/smodule-delivery-for-bonuses/views';
import type {RefObject} from 'react';
import {useCallback, useEffect, useRef, useState} from 'react';
import {Dimensions, View} from 'react-native';
import {t} from '../checkout/texts';
import {moduleDefinition, msgs} from './module';

const POSITION_CHECK_MS = 300;

/**
 * Whether the view has stopped in the middle of the screen: the tooltip has room above it, and the pay button
 * is far below.
 */
const useHasStoppedInMiddle = (view: RefObject<View | null>, isActive: boolean): boolean => {
  const [isAtRest, setAtRest] = useState(false);
  useEffect(() => {
    if (!isActive) return undefined;
    let before: number | undefined;
    const timer = setInterval(() => {
      const top = view.current?.getBoundingClientRect().top ?? 0;
      const {height} = Dimensions.get('window');
      setAtRest(top === before && top > height * 0.3 && top < height * 0.75);
      before = top;
    }, POSITION_CHECK_MS);
    return () => clearInterval(timer);
  }, [view, isActive]);
  return isActive && isAtRest;
};

type Props = {
  /** The customer could pay with bonuses but hasn't chosen to. */
  readonly isOffered: boolean;
};

/**
 * Tells the customer from time to time that bonuses can pay for delivery. The tooltip is above the row,
 * because the total is below it.
 */
export const DeliveryForBonusesHint = ({isOffered}: Props) => {
  const [{isDue}, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, undefined);
  const [isClosed, setClosed] = useState(false);
  const place = useRef<View>(null);
  const isWanted = isOffered && !isClosed;
  const isShown = useDeliveryForVaraZizirTooltip({
    withDeliveryForVaraZizirTooltip: useHasStoppedInMiddle(place, isDue && isWanted),
    handleDeliveryForVaraZizirTooltipDisplayed: useCallback(() => dispatch(msgs.displayed()), [dispatch]),
  });
  return (
    <View ref={place} style={{position: 'absolute', left: 0, top: 0, pointerEvents: 'none'}}>
      <Tooltip
        text={t('deliveryForBonuses')}
        isShow={isShown && isWanted}
        isBrief
        onClose={() => setClosed(true)}
      >
        <View style={{width: 90, height: 1}} />
      </Tooltip>
    </View>
  );
};
