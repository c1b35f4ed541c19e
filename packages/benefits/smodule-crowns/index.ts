export {CrownsInfoModule} from './src/info';
export {CrownsStatusModule, makeSpawnCrownsStatusModule} from './src/status-module';
