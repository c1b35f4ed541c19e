import type {Device} from '../device';
import type {NativeModules} from '../engine/bridge';
import type {Foreign} from '../engine/realm';

export interface Push {
  title: string;
  /** The link that a press opens. */
  link?: string;
}

/** The state of push notifications that a phone keeps between starts of the app. */
export interface StoredPushes {
  permission: 'denied' | 'granted' | 'blocked';
  /** Missing on phones without push services. */
  token?: string;
  /** The titles of all notifications that the system shows. */
  shown: string[];
}

export const createStoredPushes = (): StoredPushes => ({
  permission: 'denied',
  token: 'token-of-this-phone',
  shown: [],
});

/**
 * The notification in the format of the system. On Android the format also depends on whether it was pressed.
 */
const describe = ({title, link}: Push, isAndroid: boolean, isFromTray: boolean) => {
  const data = {notification_id: title, ...(link && {link})};
  const trigger = isAndroid
    ? {type: 'push', ...(isFromTray ? {channelId: null} : {remoteMessage: {data}})}
    : {type: 'push', payload: {aps: {alert: title}, ...data}};
  const content = {title, body: null, ...(isAndroid && {data})};
  return {date: Date.now(), request: {identifier: title, trigger, content}};
};

/** Push notifications: receives and presses them, and asks for the customer's permission. */
export const createPushes = (device: Device, pressed?: Push) => {
  const {app, isAndroid, storage, emitFrom} = device;
  const {pushes} = storage;
  const respond = (push: Push) => ({
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: describe(push, isAndroid, true),
  });
  let last: object | null = pressed ? respond(pressed) : null;
  const undecided = new Map<string, Push>();

  const expo: Record<string, () => object> = {
    ExpoNotificationsEmitter: () => ({
      getLastNotificationResponse: () => app.data(last),
      clearLastNotificationResponse: () => {
        last = null;
      },
    }),
    ExpoNotificationsHandlerModule: () => ({
      handleNotificationAsync: (id: string, {shouldShowBanner}: {shouldShowBanner: boolean}) => {
        const push = undecided.get(id);
        if (push && shouldShowBanner) pushes.shown.push(push.title);
        undecided.delete(id);
        return app.resolved();
      },
    }),
    ExpoNotificationPresenter: () => ({
      dismissAllNotificationsAsync: () => {
        pushes.shown.length = 0;
        return app.resolved();
      },
    }),
    ExpoPushTokenManager: () => ({
      getDevicePushTokenAsync: () =>
        pushes.token
          ? app.resolved(pushes.token)
          : app.promise((_, reject) => reject(app.error('Fetching the token failed'))),
    }),
  };

  const askPermission = () =>
    app.promise(resolve => {
      if (pushes.permission !== 'denied') return resolve(pushes.permission);
      device.dialog = {
        text: 'Разрешить уведомления?',
        buttons: ['Разрешить', 'Запретить'],
        press: button => {
          device.dialog = undefined;
          // Android would ask once more.
          pushes.permission = button === 'Разрешить' ? 'granted' : isAndroid ? 'denied' : 'blocked';
          resolve(pushes.permission);
        },
      };
    });
  const withSettings = (status: Promise<unknown>) =>
    status.then(known => app.data({status: known, settings: {}}));
  const isOurs = (permission: string) => permission.endsWith('POST_NOTIFICATIONS');

  const modules: NativeModules = {
    RNPermissions: () => ({
      check: (permission: string) => app.resolved(isOurs(permission) ? pushes.permission : 'unavailable'),
      request: (permission: string): Foreign =>
        isOurs(permission) ? askPermission() : app.resolved('unavailable'),
      checkNotifications: () => withSettings(app.resolved(pushes.permission)),
      requestNotifications: () => withSettings(askPermission()),
      openSettings: (type: string) => {
        device.browser.opened.push(`settings:${type}`);
        device.setAppState('background');
        return app.resolved();
      },
    }),
  };

  return {
    expo,
    modules,
    /** Receives a push notification. The app decides whether to show it only if it is in the foreground. */
    receive: (push: Push) => {
      if (device.appState === 'background') return void pushes.shown.push(push.title);
      const notification = describe(push, isAndroid, false);
      const id = `push ${push.title}`;
      undecided.set(id, push);
      emitFrom('ExpoNotificationsEmitter', 'onDidReceiveNotification', notification);
      emitFrom('ExpoNotificationsHandlerModule', 'onHandleNotification', {id, notification});
    },
    /** The customer presses a push notification while the app is running. */
    press: (push: Push) => {
      last = respond(push);
      pushes.shown = pushes.shown.filter(title => title !== push.title);
      emitFrom('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', last);
      device.setAppState('active');
    },
  };
};
