import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {
  getCancellationReasonListAnalytics,
  getSelectedReasonTitle,
  makeCancellationFeeAnalyticsParams,
} from './rules';
import type {OrderCancellationAnswer} from './server';
import type {Model, ReadyData} from './state';

export const trackOrderCancelScreenShownEvent = (
  {shipmentNumber, analyticsParams, featureFlags}: Model,
  {data: {reasons, details}}: OrderCancellationAnswer,
) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Order Cancel Screen Shown',
    eventData: {
      orderNumber: analyticsParams.orderNumber ?? '',
      shipmentNumber,
      cancellationReasonList: getCancellationReasonListAnalytics(reasons),
      ...makeCancellationFeeAnalyticsParams(
        details ?? undefined,
        featureFlags.isPostorderingOrderCancellationFeeEnabled,
      ),
    },
  });

export const trackOrderCancellationConfirmedEvent = (
  {shipmentNumber, analyticsParams: {orderNumber = '', source}, comment}: Model,
  {selectedReasonId, reasons, details, isPostorderingOrderCancellationFeeEnabled}: ReadyData,
) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Order Cancellation Confirmed',
    eventData: {
      comment,
      reason: getSelectedReasonTitle(selectedReasonId, reasons),
      shipmentNumber,
      source,
      orderNumber,
      ...makeCancellationFeeAnalyticsParams(details, isPostorderingOrderCancellationFeeEnabled),
    },
  });

export const trackOrderCancelConditionsChangedMessageShownEvent = (message: string) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Order Cancel Conditions Changed Message Shown',
    eventData: {message},
  });
