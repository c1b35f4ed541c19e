import {retryOnReconnection} from '@lmco/core-utils';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {t} from '../texts';

/**
 * Presses an "Обновить" button automatically when the connection is back, so that the customer doesn't have
 * to wait longer.
 */
export const useRetryOnReconnect = (title: string | undefined, press: (() => void) | undefined): void => {
  const latest = useAutoUpdatedRef(press);
  const isRetry = press !== undefined && title === t('blockNotice.retry');
  useEffect(() => (isRetry ? retryOnReconnection(() => latest.current?.()) : undefined), [isRetry, latest]);
};
