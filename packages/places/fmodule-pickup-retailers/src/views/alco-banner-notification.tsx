/*
 * Shows a notice that the goods can only be collected and paid for in the store when the filter is
 * one of two alcohol categories, and renders nothing for other codes.
 */
import {IconNames} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ALCOHOL_FILTER_CODE, SALE_ALCOHOL_FILTER_CODE} from '../ids';
import {t} from '../texts';

type Props = {readonly categoryFilterCode?: string | undefined};

export const AlcoBannerNotification = memo(({categoryFilterCode}: Props) =>
  categoryFilterCode === ALCOHOL_FILTER_CODE || categoryFilterCode === SALE_ALCOHOL_FILTER_CODE ? (
    <BannerNotification
      type="attention"
      icon={{name: IconNames.notificationAttention16}}
      description={t('alcoDisclaimer')}
    />
  ) : null,
);
