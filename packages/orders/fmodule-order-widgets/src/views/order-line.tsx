import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {ORDER_LINE_HEIGHT} from '@lmco/smodule-order-widgets';
import {memo} from 'react';
import {t} from '../texts';
import {useOrderWidgetWidth} from './card-width';
import {describeOrder} from './describe-order';

type Props = {readonly widget: OrderWidget; readonly onPress: (widget: OrderWidget) => void};

/** An order from another retailer, for screens where the customer is interested in something else. */
export const OrderLine = memo(({widget, onPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const width = useOrderWidgetWidth();
  const {retailer, number} = widget;
  const {title, time, logo} = describeOrder(widget);
  return (
    <PressArea
      style={({pressed}) => [styles.line, {width}, pressed && styles.pressed]}
      accessibilityLabel={`${t('accessibility.status', {status: title})} ${time}`}
      accessibilityHint={t('accessibility.activeOrderHint', {retailer: retailer.name, order: number})}
      onPress={() => onPress(widget)}
      testID={`OrderLine-${number}`}
    >
      <ShopEmblem uri={logo} color={retailer.appearance?.backgroundColor} size={28} />
      <Typography.BodyM numberOfLines={1} maxFontSizeMultiplier={1.3} style={styles.title}>
        {title}
      </Typography.BodyM>
      <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.3} style={styles.time}>
        {widget.deliveryInfo?.timeText}
      </Typography.BodyS>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  line: {
    ...components.rowAI,
    gap: paddings.x4,
    height: ORDER_LINE_HEIGHT,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  pressed: {opacity: 0.6},
  title: {flex: 1},
  time: {color: colors.text.textTertiary},
}));
