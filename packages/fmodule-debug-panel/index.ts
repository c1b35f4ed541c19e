export {eventTrackerPublicApi} from './src/event-tracker';
export {SessionDebugger} from './src/session-debugger';
