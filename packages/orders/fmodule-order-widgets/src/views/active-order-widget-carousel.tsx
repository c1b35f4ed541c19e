import {getAppState} from '@lmco/core-device';
import {noop} from '@lmco/core-utils';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {OrderWidget, WidgetCard, WidgetSource} from '@lmco/smodule-order-widgets';
import {
  orderWidgets,
  orderWidgetsMsgs,
  publicOrderWidgetsDeprecatedApi,
  savedOrdersHeight,
  saveHeight,
  selectorActiveOrderWidgetCarousel,
} from '@lmco/smodule-order-widgets';
import {useOrderWidgetsState, useReservedOrdersHeight} from '@lmco/smodule-order-widgets/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {useCallback, useEffect, useRef} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {ActiveOrderWidget} from './active-order-widget';
import {useOrderWidgetWidth} from './card-width';
import {CardsRow} from './cards-row';
import {LateClaimCard} from './late-claim-card';
import {OrderLine} from './order-line';
import {OrderShippedWidget} from './order-shipped-widget';
import {OrdersPlaceholder, SkeletonActiveOrderWidget} from './reserved-space';

/** In milliseconds. An order changes every few minutes. */
const REFRESH_INTERVAL_MS = 30_000;

export type CarouselProps = {
  readonly widgetSource: WidgetSource;
  /** Set on the screen of a retailer. Orders from other retailers are only a line there. */
  readonly retailerId?: string | number | undefined;
  /** Where the customer reports their arrival, for analytics. */
  readonly source?: string;
  /** Analytics source for the products of an order that was opened here. */
  readonly analyticSource?: ProductActionSource;
  readonly cancelButtonClickedSource?: string;
  readonly showClaims?: boolean;
  readonly isShowSkeleton?: boolean;
  /** The orders are being loaded, and their space is reserved. */
  readonly isAwaited?: boolean;
  /**
   * False if the screen was visible before the orders were loaded. Then they take no more space than was
   * reserved for them, until the customer comes back.
   */
  readonly hasSpaceForCards?: boolean;
  readonly isNeedSkipFetchOnMount?: boolean;
  readonly isNeedSkipRefresh?: boolean;
  readonly hasBorder?: boolean;
  /** Has no effect, because the cards have no shadows. */
  readonly hideShadow?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly listStyle?: StyleProp<ViewStyle>;
  readonly shippedWidgetStyle?: StyleProp<ViewStyle>;
  readonly shippedOrderButtonStyle?: ButtonDefaultProps['buttonStyle'];
  readonly testID?: string;
};

const isOrder = (card: WidgetCard): card is OrderWidget => 'shipmentStatus' in card;

const isFromOtherRetailer = (card: WidgetCard, retailerId: CarouselProps['retailerId']): boolean =>
  retailerId !== undefined && isOrder(card) && String(card.retailer.id) !== String(retailerId);

/** Loads the orders when the screen gets focus, and at intervals while one may be active. */
const useFreshWidgets = (isWaiting: boolean, isNeedSkipFetchOnMount: boolean, isNeedSkipRefresh: boolean) => {
  const isFirst = useRef(true);
  useFocusedEffect(() => {
    if (isFirst.current ? !isNeedSkipFetchOnMount : !isNeedSkipRefresh)
      publicOrderWidgetsDeprecatedApi.fetchOrderWidgets();
  }, [isNeedSkipFetchOnMount, isNeedSkipRefresh]);
  // A screen that was mounted below another one becomes visible much later, and its orders have changed by
  // then.
  useEffect(() => {
    isFirst.current = false;
  }, []);
  useFocusedEffect(() => {
    if (!isWaiting || isNeedSkipRefresh) return undefined;
    const timer = setInterval(() => {
      if (getAppState() === 'active') publicOrderWidgetsDeprecatedApi.fetchOrderWidgets();
    }, REFRESH_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [isWaiting, isNeedSkipRefresh]);
};

const saveMeasuredHeight = (height: number) => savedOrdersHeight.dispatch(saveHeight(height));

/** The customer's active orders, side by side. Takes no space if there are none. */
export const ActiveOrderWidgetCarousel = ({
  widgetSource,
  retailerId,
  source,
  analyticSource: productSource,
  cancelButtonClickedSource,
  showClaims = false,
  isShowSkeleton = false,
  isAwaited = false,
  hasSpaceForCards = true,
  isNeedSkipFetchOnMount = false,
  isNeedSkipRefresh = false,
  hasBorder,
  style,
  listStyle,
  shippedWidgetStyle,
  shippedOrderButtonStyle,
  testID,
}: CarouselProps) => {
  const state = useOrderWidgetsState();
  const {cardData, isEmpty, isLoading, orderRateType} = selectorActiveOrderWidgetCarousel(state, showClaims);
  const width = useOrderWidgetWidth();
  useFreshWidgets(!isEmpty || state.data.hasFailed === true, isNeedSkipFetchOnMount, isNeedSkipRefresh);

  const open = useCallback(
    (widget: OrderWidget) =>
      orderWidgets.dispatch(
        orderWidgetsMsgs.WIDGET_PRESSED({
          widget,
          source: widgetSource,
          cancelButtonClickedSource,
          productSource,
        }),
      ),
    [widgetSource, cancelButtonClickedSource, productSource],
  );
  // A card counts as new again when the state of its order has changed.
  const seen = useRef(new Set<string>());
  const trackSeen = (item: WidgetCard) => {
    if (!isOrder(item)) return;
    const mark = `${item.id} ${item.shipmentStatus}`;
    if (seen.current.has(mark)) return;
    seen.current.add(mark);
    orderWidgets.dispatch(orderWidgetsMsgs.WIDGETS_SEEN({changed: [{item, isViewable: true}], widgetSource}));
  };

  // On the screen of a retailer, only the space of a line is reserved, because it isn't known yet whose
  // orders will arrive.
  const isLine = (card: WidgetCard) =>
    isFromOtherRetailer(card, retailerId) || (!hasSpaceForCards && isOrder(card));
  const reservedHeight = useReservedOrdersHeight(retailerId, hasSpaceForCards);
  if (!hasSpaceForCards && reservedHeight === 0) return null;
  if (isEmpty) {
    if (isAwaited)
      return <OrdersPlaceholder retailerId={retailerId} hasSpaceForCards={hasSpaceForCards} style={style} />;
    return isShowSkeleton && isLoading ? (
      <View style={style}>
        <SkeletonActiveOrderWidget />
      </View>
    ) : null;
  }
  return (
    <View style={style} testID={testID}>
      <View style={listStyle}>
        <CardsRow
          cards={[...cardData].sort((one, other) => Number(isLine(one)) - Number(isLine(other)))}
          keyOf={card => (isLine(card) ? `${card.id} line` : String(card.id))}
          width={width}
          onCardShown={trackSeen}
          reservedHeight={reservedHeight}
          onMeasured={retailerId === undefined ? saveMeasuredHeight : noop}
          renderCard={card =>
            !isOrder(card) ? (
              <LateClaimCard claim={card} width={width} source={widgetSource} hasBorder={hasBorder} />
            ) : isLine(card) ? (
              <OrderLine widget={card} onPress={open} />
            ) : card.shipmentStatus === 'shipped' ? (
              <OrderShippedWidget
                widget={card}
                widgetSource={widgetSource}
                orderRateType={orderRateType}
                buttonStyle={shippedOrderButtonStyle}
                style={shippedWidgetStyle}
              />
            ) : (
              <ActiveOrderWidget
                widget={card}
                widgetSource={widgetSource}
                arrivalSource={source}
                hasBorder={hasBorder}
                onPress={open}
              />
            )
          }
        />
      </View>
    </View>
  );
};
