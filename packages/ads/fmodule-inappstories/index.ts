export {moduleId, STORY_READER} from './src/ids';
