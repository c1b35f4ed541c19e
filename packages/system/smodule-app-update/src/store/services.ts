import {NativePackagesPlatform} from '@lmco/core-device';
import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type ServiceAvailability = {readonly isRemoteNotificationServiceAvailable: boolean};

export const storeServicesEffects = e.effects(
  {CHECK_SERVICE_AVAILABILITY_EFFECT: e.payload<{readonly resultMsg: AnswerType<ServiceAvailability>}>()},
  'effects-playstore-services',
);

/** Asks whether the phone has the store's services, which bring push notifications. */
export const makeCheckServiceAvailabilityEffect = storeServicesEffects.CHECK_SERVICE_AVAILABILITY_EFFECT;

export const areStoreServicesAvailable = async (): Promise<boolean> => {
  const services = NativePackagesPlatform.playStoreServicesModule?.module;
  // Whoever asks waits for the answer: services that can't even be asked won't bring anything.
  return services ? services.isAvailable().catch(() => false) : true;
};
