export {addDaasAvailabilityListener, isDaasEnabledFromEnv, showDaasFx} from './src/api';
