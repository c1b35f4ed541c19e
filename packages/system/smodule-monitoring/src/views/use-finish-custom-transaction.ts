import {useEffect} from 'react';
import {PerformanceMonitor} from '../performance';

/** Ends the transaction when the view shows its content. */
export const useFinishCustomTransaction = ({
  transactionName,
  isReady,
}: {
  readonly transactionName: string;
  readonly isReady: boolean;
}): void => {
  useEffect(() => {
    if (isReady) PerformanceMonitor.finishCustomTransaction({transactionName});
  }, [transactionName, isReady]);
};
