import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

const id = z.optional(z.union([z.string(), z.number()]));

const Push = z.object({
  notification_id: id,
  data: z.optional(
    z.object({
      notification_id: id,
      /** The link that the push opens. */
      link: z.optional(z.string()),
      'CIO-Delivery-Token': z.optional(z.string()),
      'CIO-Delivery-ID': z.optional(z.string()),
      isContentLoaded: z.unknown(),
    }),
  ),
});
export type PushNotification = z.infer<typeof Push>;

export const readPush = (value: unknown): PushNotification | undefined => z.safeParseAnswer(Push, value).data;

/** Returns the analytics event for an opened push, if its sender has requested it. */
export const getTrackNotificationEffects = ({notification_id, data = {}}: PushNotification): Effects => {
  const notificationId = notification_id ?? data.notification_id;
  const pushDeviceId = data['CIO-Delivery-Token'];
  if (!pushDeviceId) return none();
  return publicAnalyticsApi.trackEvent({
    eventName: 'Push Opened',
    eventData: {
      pushDeliveryId: data['CIO-Delivery-ID'] ?? '',
      pushDeviceId,
      ...('isContentLoaded' in data && {contentLoaded: data.isContentLoaded}),
      ...(notificationId !== undefined && {notificationId}),
    },
  });
};
