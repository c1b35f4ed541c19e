export {envPicker, makeSharedStoreJobs, selectShownTabsFromEnv, spawnStoresJobs} from './src/api';
export {hasServices} from './src/has-services';
export {instanceModuleId, moduleId} from './src/ids';
export type {Job} from './src/jobs';
export {convertJobsToList, getJobsRows, splitJobs, splitJobsRedesign} from './src/jobs';
export {MAX_ITEMS_WITHOUT_ROW_BREAK} from './src/limits';
export {msgs, msgTypes} from './src/messages';
