import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {BottomSlot, findBottomSlot} from './bottom-slot';
import {useOrderWidgetWidth} from './card-width';
import {describeOrder} from './describe-order';
import {ProgressBar} from './progress-bar';
import {NotificationDelayCard} from './slots';

const EMBLEM_SIZE = 44;

type Props = {
  readonly widget: OrderWidget;
  readonly widgetSource: string;
  readonly arrivalSource?: string | undefined;
  readonly hasBorder?: boolean | undefined;
  readonly onPress: (widget: OrderWidget) => void;
};

/** An active order: its state, its progress, and the most important action. */
export const ActiveOrderWidget = memo((props: Props) => {
  const {widget, widgetSource, arrivalSource, hasBorder = false, onPress} = props;
  const {styles, theme} = useStyles(stylesheet, {hasBorder});
  const width = useOrderWidgetWidth();
  const {retailer, stateDescription, deliveryInfo, shipmentStatus, number, storeAddress} = widget;
  const {title, time, logo: uri} = describeOrder(widget);
  const slot = findBottomSlot(widget);
  // A customer who picks up the order needs the address, because there is no time to wait for.
  const about = (slot === 'here-i-come' && storeAddress) || time;
  return (
    <View style={[styles.card, {width}]} testID={`ActiveOrderWidget-${number}`}>
      <PressArea
        style={({pressed}) => [styles.about, pressed && styles.pressed]}
        accessibilityLabel={`${t('accessibility.status', {status: title})} ${about}`}
        accessibilityHint={t('accessibility.activeOrderHint', {retailer: retailer.name, order: number})}
        onPress={() => onPress(widget)}
      >
        <View style={styles.header}>
          <ShopEmblem uri={uri} color={retailer.appearance?.backgroundColor} size={EMBLEM_SIZE} />
          <View style={styles.texts}>
            <Typography.BodyLBold numberOfLines={2}>{title}</Typography.BodyLBold>
            <Typography.BodyM style={styles.quiet} numberOfLines={3}>
              {about}
            </Typography.BodyM>
          </View>
          <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
        </View>
        {storeAddress ? null : <ProgressBar shipmentState={shipmentStatus} />}
        <NotificationDelayCard text={deliveryInfo?.warningText} />
        {stateDescription ? (
          <Typography.BodyM style={styles.quiet}>{stateDescription}</Typography.BodyM>
        ) : null}
      </PressArea>
      {slot === 'none' ? null : (
        <BottomSlot widget={widget} widgetSource={widgetSource} arrivalSource={arrivalSource} />
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {hasBorder: {true: {borderWidth: 1, borderColor: colors.surface.surfaceSolidTertiary}}},
  },
  about: {gap: paddings.x6},
  pressed: {opacity: 0.6},
  header: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1},
  quiet: {color: colors.text.textTertiary},
}));
