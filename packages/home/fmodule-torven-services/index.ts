export type {Flags as TorvenServicesFlags} from './src/ids';
export {definitionId, TORVEN_SERVICES} from './src/ids';
export type {ScheduleRow} from './src/schedule';
export {makeSchedule} from './src/schedule';
