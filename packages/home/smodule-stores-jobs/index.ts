export {envPicker, makeSharedStoreJobs, selectShownTabsFromEnv, spawnStoresJobs} from './src/api';
export {instanceModuleId, JOBS_MODAL, moduleId} from './src/ids';
export type {Job, JobItem} from './src/jobs';
export {convertJobsToList, getJobsRows, splitJobs, splitJobsRedesign} from './src/jobs';
export {msgs, msgTypes} from './src/messages';
