import type {PaymentsStateType} from '@lmco/smodule-payments';
import {EPaymentsState} from '@lmco/smodule-payments';
import {useEffect, useRef} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Loading = {
  readonly stateType: PaymentsStateType;
  readonly isPaymentToolsAvailabilityInfoLoading?: boolean;
  readonly isSlotsLoading?: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** Reports once that the block has loaded, and again each time that its tools are reloaded. */
export const usePaymentToolsLoadedAnalytics = ({
  stateType,
  isPaymentToolsAvailabilityInfoLoading = false,
  isSlotsLoading = false,
  dispatch,
}: Loading): void => {
  const isLoading = stateType === EPaymentsState.LOADING;
  const shouldReport = useRef(true);
  const wasLoading = useRef(isLoading);
  if (wasLoading.current && !isLoading && stateType !== EPaymentsState.FAILURE) shouldReport.current = true;
  wasLoading.current = isLoading;

  const isSettled = !isLoading && !isPaymentToolsAvailabilityInfoLoading && !isSlotsLoading;
  useEffect(() => {
    if (!isSettled || !shouldReport.current) return;
    shouldReport.current = false;
    dispatch(msgs.paymentToolsInfoLoaded());
  }, [isSettled, dispatch]);
};
