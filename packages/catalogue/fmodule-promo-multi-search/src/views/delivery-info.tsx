import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {RowDeliveryInfo} from '@lmco/fmodule-store-filtered-screen';
import {View} from 'react-native';
import {t} from '../texts';

const capitalizeWords = (text: string) => text.replace(/(^|\s)\S/g, letter => letter.toUpperCase());

/** Delivery time of the store: "30–45 мин", "Сегодня с 15:00". */
export const DeliveryInfo = ({deliveryInfo}: {readonly deliveryInfo: RowDeliveryInfo}) => {
  const {styles, theme} = useStyles(stylesheet);
  if (deliveryInfo.type === 'Unavailable')
    return (
      <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.quiet}>
        {t('deliveryUnavailable')}
      </Typography.BodyXs>
    );
  const {data} = deliveryInfo;
  return (
    <View style={styles.row}>
      {'label' in data ? (
        <Typography.BodyXs maxFontSizeMultiplier={1.1}>{capitalizeWords(data.label)}</Typography.BodyXs>
      ) : (
        <Icon name={IconNames.deliveryCourier16} size={16} color={theme.colors.text.textPrimary} />
      )}
      <Typography.BodyXsBold numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.time}>
        {data.time}
      </Typography.BodyXsBold>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x2},
  time: {flexShrink: 1},
  quiet: {color: colors.text.textTertiary},
}));
