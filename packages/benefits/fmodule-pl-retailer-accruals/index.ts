export {publicPLRetailerAccrualsApi} from './src/api';
