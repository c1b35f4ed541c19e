import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {dateFormatter, lowerFirst} from '@lmco/utils-formatters';
import {memo} from 'react';
import type {DeliverySlot} from '../state';
import {t} from '../texts';

export const describeSlot = ({
  isExpressDelivery,
  dateFull,
  time,
  price,
  startsAt,
  endsAt,
}: Omit<DeliverySlot, 'dateFull'> & {readonly dateFull?: string | undefined}): string => {
  const day = lowerFirst(dateFull);
  return isExpressDelivery
    ? t('optionsCarousel.onDemandDescription', {day, forecast: time, price})
    : t('optionsCarousel.plannedDescription', {
        day,
        hour1: dateFormatter.getTime(startsAt),
        hour2: dateFormatter.getTime(endsAt),
        price,
      });
};

/** The chosen time slot in one line. */
export const SlotDescription = memo<{readonly slot: DeliverySlot}>(({slot}) => {
  const {styles} = useStyles(stylesheet);
  return <Typography.BodyM style={styles.text}>{describeSlot(slot)}</Typography.BodyM>;
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  text: {marginTop: paddings.x1, color: colors.text.textTertiary},
}));
