import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {isDefined} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {
  selectLikedShipmentNumsFromStateProvider,
  selectLikeLoadingShipmentNumsFromStateProvider,
  selectRatedShipmentNumsFromStateProvider,
} from '@lmco/fmodule-order-rate';
import type {OrderActionKind, OrderRateType, OrderWidget} from '@lmco/smodule-order-widgets';
import {
  hasOrderAction,
  orderWidgets,
  orderWidgetsMsgs,
  prepareOrderAction,
} from '@lmco/smodule-order-widgets';
import {capFirst, NumberFormatter} from '@lmco/utils-formatters';
import {memo, useEffect} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {t} from '../texts';
import {useOrderWidgetWidth} from './card-width';

type Props = {
  readonly widget: OrderWidget;
  readonly widgetSource: string;
  /** Customers who rate with stars can also like the whole order with one press. */
  readonly orderRateType?: OrderRateType;
  readonly buttonStyle?: ButtonDefaultProps['buttonStyle'] | undefined;
  readonly style?: StyleProp<ViewStyle>;
};

const RESTAURANT = 'restaurant';
const PICKUP = 'pickup';

const likes = createMemo(() => ({
  saved: selectLikedShipmentNumsFromStateProvider(stateProvider),
  rated: selectRatedShipmentNumsFromStateProvider(stateProvider),
  saving: selectLikeLoadingShipmentNumsFromStateProvider(stateProvider),
}));

/** Formats a total as on the order screen: kopecks have two digits, and whole amounts have none. */
const formatSum = (total: number): string =>
  NumberFormatter.format(total, {minimumFractionDigits: Number.isInteger(total) ? 0 : 2});

type Button = ButtonDefaultProps & {readonly kind: OrderActionKind; readonly id: string};

/** A delivered order that waits for a rating, or already has one. */
export const OrderShippedWidget = memo(
  ({widget, widgetSource, orderRateType = 'default', buttonStyle = 'secondary', style}: Props) => {
    const {styles} = useStyles(stylesheet);
    const width = useOrderWidgetWidth();
    const {retailer, deliveryInfo, total, number, orderNumber, review, deliveryKind} = widget;
    const {miniLogoImage, logoImage, backgroundColor} = retailer.appearance ?? {};
    const uri = miniLogoImage ?? logoImage;
    const {saved, rated, saving} = useSignal(likes).state;
    const isLiked = saved.includes(number);
    const isLiking = saving.includes(number);
    const isRated = isLiked || rated.includes(number) || review?.possible === false;
    // Preloaded, so that a press opens the next screen at once.
    useEffect(() => {
      prepareOrderAction('rate');
      prepareOrderAction('tips');
    }, []);
    const isFromRestaurant = retailer.vertical === RESTAURANT;
    const about = {retailer: retailer.name, order: number};

    // A customer who picks up an order doesn't meet a person to tip.
    const tips: readonly Button[] =
      deliveryKind === PICKUP
        ? []
        : [{id: 'tips', kind: 'tips', title: t('orderShippedRateWidget.buttons.tips')}];
    const listButtons = (): readonly Button[] => {
      if (isRated) {
        const more: Button = {
          id: 'more',
          kind: 'rate',
          title: t('orderShippedRateWidget.buttons.addingRate'),
          accessibilityLabel: t('accessibility.addingRateDetailed', about),
        };
        return isLiked ? [more, ...tips] : tips;
      }
      if (orderRateType === 'default') {
        const accessibilityLabel = t('accessibility.rateButtonDetailed', about);
        return [
          {id: 'rate', kind: 'rate', title: t('orderShippedRateWidget.buttons.rate'), accessibilityLabel},
          ...tips,
        ];
      }
      return [
        {
          id: 'like',
          kind: 'like',
          icon: {name: IconNames.profileLike24},
          isLoading: isLiking,
          accessibilityLabel: isLiking
            ? t('accessibility.saveLikeHint')
            : t('accessibility.likeButtonDetailed', about),
          ...(isFromRestaurant && {accessibilityHint: t('accessibility.likeHint')}),
        },
        {
          id: 'dislike',
          kind: 'rate',
          icon: {name: IconNames.profileDislikeCompensated24},
          isDisabled: isLiking,
          accessibilityLabel: t('accessibility.dislikeButton'),
        },
      ];
    };
    const act = (kind: OrderActionKind) =>
      orderWidgets.dispatch(
        orderWidgetsMsgs.ACTION_PRESSED({
          kind,
          shipmentNumber: number,
          orderNumber,
          source: widgetSource,
          item: widget,
        }),
      );
    const time = capFirst(deliveryInfo?.timeText ?? '');
    const order = isDefined(total)
      ? t('orderShippedRateWidget.description', {time, total: formatSum(total)})
      : time;
    const listTexts = (): readonly [title: string, description: string] => {
      if (!isRated) return [t('orderShippedRateWidget.title'), order];
      // The customer is thanked only once.
      return isLiked && isFromRestaurant
        ? [t('orderShippedRateWidget.thankYou.title'), t('orderShippedRateWidget.thankYou.descriptionLike')]
        : [t('orderShippedRateWidget.thankYou.description'), order];
    };
    const [title, description] = listTexts();
    return (
      <View style={[styles.card, {width}, style]} testID={`OrderShippedWidget-${number}`}>
        <View style={styles.header}>
          <ShopEmblem
            uri={uri}
            color={backgroundColor}
            accessibilityLabel={t('accessibility.retailerLogoLabel', {retailerName: retailer.name})}
          />
          <View style={styles.texts}>
            <Typography.H5Bold>{title}</Typography.H5Bold>
            <Typography.BodyS>{description}</Typography.BodyS>
          </View>
        </View>
        <View style={styles.buttons}>
          {listButtons()
            .filter(({kind}) => hasOrderAction(kind))
            .map(({id, kind, ...button}) => (
              <View key={id} style={styles.button}>
                <ButtonDefault
                  size="m"
                  buttonStyle={buttonStyle}
                  {...button}
                  onPress={() => act(kind)}
                  prefixTestID={`OrderShipped-${id}`}
                />
              </View>
            ))}
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x8,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  header: {...components.rowAI, gap: paddings.x6},
  // A third line may be higher than the logo. The content below must not move.
  texts: {flex: 1, marginVertical: -paddings.x2},
  buttons: {flexDirection: 'row', gap: paddings.x4},
  button: {flexGrow: 1},
}));
