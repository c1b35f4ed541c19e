export {ClaimProgressView} from './src/views/claim-progress-view';
