import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {hasOrderAction, orderWidgets, orderWidgetsMsgs} from '@lmco/smodule-order-widgets';
import {NumberFormatter} from '@lmco/utils-formatters';
import {memo, useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {t} from '../texts';
import {useOrderWidgetWidth} from './card-width';

type Props = {
  readonly widget: OrderWidget;
  readonly widgetSource: string;
  readonly buttonStyle?: ButtonDefaultProps['buttonStyle'] | undefined;
  readonly style?: StyleProp<ViewStyle>;
};

/** An order that was brought and waits for what the customer thinks of it. */
export const OrderShippedWidget = memo(({widget, widgetSource, buttonStyle = 'secondary', style}: Props) => {
  const {styles} = useStyles(stylesheet);
  const width = useOrderWidgetWidth();
  const {retailer, deliveryInfo, total, number, orderNumber} = widget;
  const {miniLogoImage, logoImage, backgroundColor} = retailer.appearance ?? {};
  const uri = miniLogoImage ?? logoImage;
  const logo = useMemo(() => (uri ? {uri} : undefined), [uri]);
  const act = (kind: 'rate' | 'tips') =>
    orderWidgets.dispatch(
      orderWidgetsMsgs.ACTION_PRESSED({
        kind,
        shipmentNumber: number,
        orderNumber,
        source: widgetSource,
        item: widget,
      }),
    );
  return (
    <View style={[styles.card, {width}, style]} testID={`OrderShippedWidget-${number}`}>
      <View style={styles.header}>
        <ShopEmblem
          source={logo}
          color={backgroundColor}
          accessibilityLabel={t('accessibility.retailerLogoLabel', {retailerName: retailer.name})}
        />
        <View style={styles.texts}>
          <Typography.H5Bold>{t('orderShippedRateWidget.title')}</Typography.H5Bold>
          <Typography.BodyS>
            {t('orderShippedRateWidget.description', {
              time: deliveryInfo?.timeText ?? '',
              total: NumberFormatter.format(total ?? 0),
            })}
          </Typography.BodyS>
        </View>
      </View>
      <View style={styles.buttons}>
        {hasOrderAction('rate') ? (
          <ButtonDefault
            size="m"
            buttonStyle={buttonStyle}
            title={t('orderShippedRateWidget.buttons.rate')}
            accessibilityLabel={t('accessibility.rateButtonDetailed', {
              retailer: retailer.name,
              order: number,
            })}
            onPress={() => act('rate')}
          />
        ) : null}
        {hasOrderAction('tips') ? (
          <ButtonDefault
            size="m"
            buttonStyle="secondary"
            title={t('orderShippedRateWidget.buttons.tips')}
            onPress={() => act('tips')}
          />
        ) : null}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x8,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  header: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1},
  buttons: {flexDirection: 'row', gap: paddings.x4},
}));
