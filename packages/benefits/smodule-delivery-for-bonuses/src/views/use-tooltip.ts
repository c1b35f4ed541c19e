import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {useEffect, useState} from 'react';

const DELIVERY_COST_TOOLTIP_TIMEOUT = 500;

type Tooltip = {
  readonly withDeliveryForVaraZizirTooltip: boolean;
  readonly handleDeliveryForVaraZizirTooltipDisplayed: () => void;
};

/** Whether to show the tooltip at the delivery price. It appears a moment after the page has come to rest. */
export const useDeliveryForVaraZizirTooltip = ({
  withDeliveryForVaraZizirTooltip: isWanted,
  handleDeliveryForVaraZizirTooltipDisplayed: tellDisplayed,
}: Tooltip): boolean => {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (!isWanted) return undefined;
    const timer = setTimeout(() => {
      setShown(true);
      try {
        tellDisplayed();
      } catch (error) {
        ErrorMonitor.captureException(error);
      }
    }, DELIVERY_COST_TOOLTIP_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isWanted, tellDisplayed]);
  return isShown;
};
