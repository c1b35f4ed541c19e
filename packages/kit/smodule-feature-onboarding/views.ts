export {Onboarding} from './src/views/onboarding';
