import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** A banner that offers notifications to customers who wait for an order. */
export const moduleDefinition = defineModule({id: 'push-onboarding', init, update});
