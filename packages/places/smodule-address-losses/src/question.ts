import type {ShipLoss} from '@lmco/cart-service';
import {service} from '@lmco/smodule-navigation';
import type {LossesAnswer} from './effects';
import {ADDRESS_LOSSES_MODAL} from './ids';

let tell: ((answer: LossesAnswer) => void) | undefined;

/** The first answer counts: leaving the sheet after a "yes" is no "no". */
export const answerQuestion = (answer: LossesAnswer): void => {
  tell?.(answer);
  tell = undefined;
};

export const askAboutLosses = (losses: readonly ShipLoss[]): Promise<LossesAnswer> =>
  new Promise(resolve => {
    answerQuestion('cancelled');
    tell = resolve;
    service.navigate({name: ADDRESS_LOSSES_MODAL, params: {losses}});
  });
