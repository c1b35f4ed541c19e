export {makeSharedSurveysModule} from './src/api';
