export {COLLECTION_MULTI_RECS_SCREEN, LIMIT_PAGE, moduleId} from './src/ids';
