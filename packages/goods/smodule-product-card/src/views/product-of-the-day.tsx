import {differenceInMinutes} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {getTimeLeftToday} from '../remain-time';
import {tVertical as t} from '../texts';

/** The time until midnight, for example "03:24:59". */
export const useProductOfTheDayRemainsTime = (): string => {
  const [left, setLeft] = useState(() => getTimeLeftToday(new Date()));
  useEffect(() => {
    const timer = setInterval(() => setLeft(getTimeLeftToday(new Date())), 1000);
    return () => clearInterval(timer);
  }, []);
  return left;
};

type Props = {readonly endsAt?: string | null | undefined};

/** The price is valid until midnight. Renders nothing if the offer has already ended. */
export const ProductOfTheDayBlock = memo(({endsAt}: Props) => {
  const {styles} = useStyles(stylesheet);
  const left = useProductOfTheDayRemainsTime();
  if (endsAt && differenceInMinutes(new Date(), endsAt) > 0) return null;
  return (
    <View style={styles.row}>
      <Typography.BodySBold numberOfLines={1} allowFontScaling={false}>
        {t('labels.productOfTheDay')}
      </Typography.BodySBold>
      <View style={styles.time}>
        <Typography.BodyXsBold numberOfLines={1} allowFontScaling={false}>
          {left}
        </Typography.BodyXsBold>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {...components.rowAISB, paddingVertical: paddings.x4},
  time: {
    justifyContent: 'center',
    paddingHorizontal: paddings.x2,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceAccent,
  },
}));
