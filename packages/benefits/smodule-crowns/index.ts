export {CrownsInfoModule} from './src/info';
