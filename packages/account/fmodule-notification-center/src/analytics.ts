import type {Effects, Env} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {NotificationCenterFlags, Page} from '@lmco/smodule-notifications';
import type {State} from './state';

type CenterEnv = Env<NotificationCenterFlags>;

export const makeHistoryOpenedAnalyticEffect = (state: State, {flags: {source}}: CenterEnv): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'History Notifications Opened',
    eventData:
      state.type === 'READY'
        ? {
            source,
            type: state.data.selectedTab,
            unread: state.data.tabs.map(({key, unreadCount, totalCount}) => ({
              type: key,
              unreadCount,
              totalCount,
            })),
          }
        : {source},
  });

export const trackLoaded = (type: string, {items}: Page, {flags: {source}}: CenterEnv): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Notifications Loaded',
    eventData: {type, source, promotions: items.map(({data}) => data?.link ?? '')},
  });
