import '../handlers';
import {adsOnboardingStories} from '../ids';
import {init, update} from './update';

export const moduleDefinition = adsOnboardingStories.define({init, update});
