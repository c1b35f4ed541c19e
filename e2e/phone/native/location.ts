import type {Device} from '../device';
import type {NativeModules} from '../engine/bridge';

/** The searches for the phone's position. The journey ends them. */
export const createPositionSearches = (device: Device) => {
  const {app} = device;
  return {
    getForegroundPermissionsAsync: () => app.resolved({granted: device.positionSearches !== undefined}),
    getProviderStatusAsync: () => app.resolved({locationServicesEnabled: true, networkAvailable: true}),
    getCurrentPositionAsync: () =>
      app.promise((resolve, reject) =>
        device.positionSearches?.push(position =>
          position
            ? resolve(app.data({coords: {...position, accuracy: 10}}))
            : reject(app.error('Current location is unavailable')),
        ),
      ),
  };
};

/** The permission for the phone's location. If the journey hasn't allowed it, the customer always refuses. */
export const createLocationAccess = (device: Device, others: NativeModules): NativeModules => {
  const {app, isAndroid} = device;
  const maxDialogs = isAndroid ? 2 : 1;
  let refusals = 0;
  // Android returns "blocked" only as the result of a request.
  const getStatus = () => (refusals < maxDialogs ? 'denied' : 'blocked');
  const request = () =>
    app.promise(resolve => {
      if (refusals === maxDialogs) return resolve('blocked');
      device.dialog = {
        text: 'Разрешить доступ к местоположению?',
        buttons: ['Запретить'],
        press: () => {
          device.dialog = undefined;
          refusals += 1;
          resolve(getStatus());
        },
      };
    });

  const permissions = others.RNPermissions?.();
  const isOurs = (permission: string) => permission.includes('LOCATION');
  const toRecord = (names: string[], status: unknown) =>
    app.data(Object.fromEntries(names.map(name => [name, status])));
  return {
    RNPermissions: () => ({
      ...permissions,
      check: (name: string) => (isOurs(name) ? app.resolved(getStatus()) : permissions.check(name)),
      request: (name: string) => (isOurs(name) ? request() : permissions.request(name)),
      checkMultiple: (names: string[]) => app.resolved(toRecord(names, 'denied')),
      requestMultiple: (names: string[]) => request().then(status => toRecord(names, status)),
    }),
    PermissionsAndroid: () =>
      isAndroid ? {shouldShowRequestPermissionRationale: () => app.resolved(refusals === 1)} : null,
  };
};
