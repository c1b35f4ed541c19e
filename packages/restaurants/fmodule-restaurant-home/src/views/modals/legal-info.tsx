import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LabeledValue, Typography} from '@lmco/dsgn-sstm/views';
import type {DaySchedules, Restaurant} from '@lmco/utils-restaurants';
import {mapRestaurantSchedule} from '@lmco/utils-restaurants';
import {ScrollView, View} from 'react-native';
import {t} from '../texts';

type Props = DaySchedules & {readonly legalInfo?: Restaurant['legalInfo']};

/** Opening hours of the restaurant, and the seller of its dishes. */
export const RestaurantLegalInfo = ({legalInfo, ...schedules}: Props) => {
  const {styles} = useStyles(stylesheet);
  const hasHours = Object.values(schedules).some(Boolean);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {hasHours ? (
        <View style={styles.group}>
          <Typography.H5Bold>{t('legalInfo.hours')}</Typography.H5Bold>
          {mapRestaurantSchedule(schedules, true).map(({days, time}) => (
            <View key={days} style={styles.line} accessible>
              <Typography.BodyM style={styles.days}>{days}</Typography.BodyM>
              <Typography.BodyM>{time ?? t('legalInfo.dayOff')}</Typography.BodyM>
            </View>
          ))}
        </View>
      ) : null}
      {legalInfo ? (
        <View>
          <LabeledValue label={t('legalInfo.seller')} value={legalInfo.name} />
          {legalInfo.address ? (
            <LabeledValue label={t('legalInfo.address')} value={legalInfo.address} />
          ) : null}
          {legalInfo.inn ? <LabeledValue label={t('legalInfo.inn')} value={legalInfo.inn} /> : null}
          {legalInfo.ogrn ? <LabeledValue label={t('legalInfo.ogrn')} value={legalInfo.ogrn} /> : null}
        </View>
      ) : null}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  content: {gap: paddings.x8, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  group: {gap: paddings.x4},
  line: {...components.rowSB, gap: paddings.x8},
  days: {flexShrink: 1, color: colors.text.textSecondary},
}));
