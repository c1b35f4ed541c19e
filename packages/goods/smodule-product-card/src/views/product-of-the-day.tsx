import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {getSecondsLeftToday, writeRemainTime} from '../remain-time';
import {tVertical as t} from '../texts';

/** What is left of the day, as "03:24:59". */
export const useProductOfTheDayRemainsTime = (): string => {
  const [left, setLeft] = useState(() => getSecondsLeftToday(new Date()));
  useEffect(() => {
    const timer = setInterval(() => setLeft(getSecondsLeftToday(new Date())), 1000);
    return () => clearInterval(timer);
  }, []);
  return writeRemainTime(left);
};

/** The price holds until midnight. */
export const ProductOfTheDayBlock = memo(() => {
  const {styles} = useStyles(stylesheet);
  const left = useProductOfTheDayRemainsTime();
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
