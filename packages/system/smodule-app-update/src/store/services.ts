import {NativePackagesPlatform} from '@lmco/core-device';
import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type ServiceAvailability = {readonly isRemoteNotificationServiceAvailable: boolean};

export const storeServicesEffects = e.effects(
  {CHECK_SERVICE_AVAILABILITY_EFFECT: e.payload<{readonly resultMsg: AnswerType<ServiceAvailability>}>()},
  'effects-playstore-services',
);

/** Checks whether the phone has the store's services, which deliver push notifications. */
export const makeCheckServiceAvailabilityEffect = storeServicesEffects.CHECK_SERVICE_AVAILABILITY_EFFECT;

export const areStoreServicesAvailable = async (): Promise<boolean> => {
  const services = NativePackagesPlatform.playStoreServicesModule?.module;
  // The caller waits for the result. If the check itself fails, the services won't deliver anything either.
  return services ? services.isAvailable().catch(() => false) : true;
};
