import '../handlers';
import {onboardingStories} from '../ids';
import {init, update} from './update';

export const moduleDefinition = onboardingStories.define({init, update});
