export {envPicker, makeSharedStoreJobs, selectShownTabsFromEnv, spawnStoresJobs} from './src/api';
export {hasServices} from './src/has-services';
export {instanceModuleId, moduleId} from './src/ids';
export type {Job} from './src/jobs';
export {
  convertJobsToList,
  getJobsRows,
  MAX_ITEMS_WITHOUT_ROW_BREAK,
  splitJobs,
  splitJobsRedesign,
} from './src/jobs';
export {msgs, msgTypes} from './src/messages';
