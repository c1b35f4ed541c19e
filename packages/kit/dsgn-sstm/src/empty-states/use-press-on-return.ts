import {watchReconnection} from '@lmco/core-utils';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {t} from '../texts';

/** Once the internet is back, a button that says "Обновить" presses itself: whoever lost it has waited enough. */
export const usePressOnReturn = (title: string | undefined, press: (() => void) | undefined): void => {
  const latest = useAutoUpdatedRef(press);
  const isRetry = press !== undefined && title === t('blockNotice.retry');
  useEffect(() => (isRetry ? watchReconnection(() => latest.current?.()) : undefined), [isRetry, latest]);
};
